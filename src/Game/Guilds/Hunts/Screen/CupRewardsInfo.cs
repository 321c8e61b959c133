/*
 * Shows the guild's progress through the cup rewards of the current hunt, with the members who won
 * the cups. SetUp does all the filling when the popup opens, and nothing here refreshes it
 * afterwards.
 */
namespace Vorniks;

/// <summary>Shows how many cups the guild needs to make its next hunt start earlier and take lives off the boss.</summary>
public sealed class CupRewardsInfo : BaseGuildPopup
{
    const int Slots = 6;

    Row steps = null!;
    Bar cupsProgress = null!;
    PriceTag currentCups = null!;
    TopContributors contributors = null!;

    public static CupRewardsInfo Spawn() => Open<CupRewardsInfo>();

    /// <summary>
    /// Returns how full the progress bar is, from 0 to 1. Every step is an equal part of the bar, however many cups it takes.
    /// </summary>
    public static float Fill(IEnumerable<AccelerateBossRewardInfo> steps, int cups)
    {
        // The steps must come in ascending order, because before holds the previous step's
        // requirement, where the current step begins.
        var (fill, before) = (0f, 0);
        foreach (var step in steps)
        {
            // With steps at 10 and 30 and later ones above that, 20 cups fill the first step, half
            // of the second and none of the rest: 1.5 / 6 = 0.25. Two steps with equal
            // requirements cannot divide by zero, as cups above the one have also reached the
            // other.
            fill += cups >= step.cupsRequired ? 1 : cups > before ? (float)(cups - before) / (step.cupsRequired - before) : 0;
            before = step.cupsRequired;
        }
        return fill / Slots;
    }

    protected override void SetUp()
    {
        var hunt = Hunts.currentBossHunt;
        contributors.Show(hunt?.currentCupContributions ?? []);
        currentCups.Value = hunt?.currentCups ?? 0;
        // The bar has six fixed segments, so any other number of rewards leaves the steps and the
        // bar unfilled. The cup count and contributors are already set by then.
        if (hunt?.accelerateBossRewards is not { Count: Slots } rewards) return;
        foreach (var step in rewards) steps.Add(Slot(step, isReached: hunt.currentCups >= step.cupsRequired));
        cupsProgress.Value = Fill(rewards, hunt.currentCups);
    }

    /// <summary>
    /// Hours and lives are negated for display: a step with hours of -2 reads as 120 minutes.
    /// </summary>
    static Panel Slot(AccelerateBossRewardInfo step, bool isReached) => new(isReached ? Theme.SelectedRow : Theme.LockedRow)
    {
        Grow = 1, Gap = 6, Padding = (10, Theme.Gap),
        Children =
        [
            new Picture(isReached ? "hud/check" : "hud/lock", Theme.Icon) { Anchor = Anchor.Centre },
            new PriceTag("hud/cup", Theme.Price, NumberLabel.Whole) { Value = step.cupsRequired },
            new Label(Theme.SmallLabel) { Text = Locale.GetString("DURATION_MIN", 0 - step.hours * 60), Opacity = isReached ? 1 : .5f },
            new Label(Theme.SmallLabel) { Text = Locale.GetString("LIVES_TEXT", -step.lives), Opacity = isReached ? 1 : .5f },
        ],
    };

    [Template("Hud/Guilds/Challenge/CupRewardsInfo")]
    static Widget Layout(CupRewardsInfo popup) => new Window("HUNT_CUPS_TITLE")
    {
        Panel = { Width = Theme.ScreenWidth },
        Content =
        [
            new Paragraph("HUNT_CUPS_TEXT"),
            popup.currentCups = new PriceTag("hud/cup", Theme.BigNumber, NumberLabel.Whole),
            popup.cupsProgress = new Bar(Hue.Gold, 64) { Segments = Slots },
            popup.steps = new Row { Gap = 6 },
            popup.contributors = new TopContributors("GUILD_MEMBER_CUPS", ofCups: true),
        ],
    };
}
