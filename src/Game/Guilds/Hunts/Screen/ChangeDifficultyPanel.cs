/*
 * Lists the hunt tiers in a popup, either to choose from or only to read. SetUp marks the current
 * hunt's tier and fills the rows from Hunts.rewardTiers. If that list is empty, it first fetches
 * the tiers, and shows a note if there are still none. Tapping a row only changes selectedTier;
 * nothing is sent until OnSubmitButton. Spawn sets the mode on the opened panel, and
 * UpdateAllRewardsMode then adapts the title, the button and the rows to it.
 */
namespace Vorniks;

/// <summary>Shows the difficulty and the rewards of each tier of the boss hunt. Officers choose the tier of the next hunt here.</summary>
public sealed class ChangeDifficultyPanel : BaseGuildPopup
{
    const int Tiers = 5;

    /// <summary>
    /// The rows exist before Layout runs, which places them in the column, and their tiers count
    /// from 1.
    /// </summary>
    readonly HuntTierRow[] rows = [.. Enumerable.Range(1, Tiers).Select(tier => new HuntTierRow(tier))];
    Widget contentParent = null!, loading = null!, noAnswer = null!, changeDifficultyParent = null!;
    Label details = null!;
    int selectedTier;
    bool allRewardsMode;

    static List<TierRewardInfo> RewardTiers => Hunts.rewardTiers;

    /// <param name="allRewardsMode">True to show the tiers without letting the player choose.</param>
    public static ChangeDifficultyPanel Spawn(bool allRewardsMode)
    {
        var panel = Open<ChangeDifficultyPanel>();
        panel.allRewardsMode = allRewardsMode;
        panel.UpdateAllRewardsMode();
        return panel;
    }

    public void OnSelectTier(int tier)
    {
        if (allRewardsMode) return;
        Sound.PlayInterfaceTapSound();
        Select(tier);
    }

    public void OnSubmitButton()
    {
        if (window.IsAnimating) return;
        // Runs on Guilds and not on this panel, because the panel closes at once and does not wait
        // for the result.
        if (!allRewardsMode) Guilds.StartRoutine(Guilds.ChangeDifficulty(selectedTier));
        Close();
    }

    protected override void SetUp()
    {
        foreach (var row in rows) row.Pressed = () => OnSelectTier(row.Tier);
        // Submitting without tapping a row sends this tier, which is 1 if there is no hunt.
        Select(Hunts.currentBossHunt?.tier ?? 1);
        if (RewardTiers.Count > 0) Populate();
        else StartRoutine(FetchDifficultyTiers());
    }

    void UpdateAllRewardsMode()
    {
        window.Title.Key = allRewardsMode ? "HUNT_ALL_REWARDS_TITLE" : "HUNT_TIER_TITLE";
        changeDifficultyParent.Active = !allRewardsMode;
        foreach (var row in rows) row.IgnoresPointer = allRewardsMode;
    }

    IEnumerator<Wait> FetchDifficultyTiers()
    {
        // The routine returns no result here, so the list itself is checked afterwards to see
        // whether tiers have come.
        yield return Wait.For(Guilds.GetBossHuntRewardTiers());
        if (RewardTiers.Count > 0) Populate();
        else
        {
            Log.Warning("[ChangeDifficultyPanel] No reward tiers present.");
            (loading.Active, noAnswer.Active) = (false, true);
        }
    }

    // Hides the tiers that the back end does not list, so that nobody can choose them.
    void Populate()
    {
        // Tier 1 is at index 0. If the list has three entries, rows 4 and 5 get null and hide
        // themselves.
        foreach (var row in rows) row.Show(RewardTiers.ElementAtOrDefault(row.Tier - 1));
        // Needs at least one tier, which both callers check first. The first tier's time stands
        // for all of them, turned from minutes into hours: 2880 gives 48.
        details.Bind("GUILD_REWARD_DETAILS", RewardTiers[0].timeToCompleteMinutes / 60);
        (contentParent.Active, loading.Active) = (true, false);
    }

    void Select(int tier)
    {
        selectedTier = tier;
        foreach (var row in rows) row.Selected = row.Tier == tier;
    }

    [Template("Hud/Guilds/Challenge/ChangeDifficultyPanel")]
    static Widget Layout(ChangeDifficultyPanel panel) => new Window("HUNT_TIER_TITLE")
    {
        Panel = { Width = Theme.ScreenWidth },
        Content =
        [
            panel.loading = new BusyMarker { Height = 400 },
            panel.noAnswer = new Paragraph("GUILD_NO_ANSWER", Theme.Message) { Active = false },
            panel.contentParent = new Column
            {
                Active = false, Gap = Theme.Gap,
                Children =
                [
                    panel.details = new Paragraph(),
                    new Column { Gap = 12, Children = [.. panel.rows] },
                    panel.changeDifficultyParent = new Column
                    {
                        Gap = Theme.Gap,
                        Children =
                        [
                            new Paragraph("HUNT_TIER_TEXT", Theme.Caption),
                            new Button("HUNT_TIER_COMMIT", Hue.Green) { Width = 520, Pressed = panel.OnSubmitButton },
                        ],
                    },
                ],
            },
        ],
    };
}
