/*
 * Draws one tier as a row that can be pressed. The constructor sets what depends only on the tier
 * number, and Show adds the figures from the back end or hides the row. The press lands on this
 * object, while the ListRow inside it shows the selection and the pressed state.
 */
namespace Vorniks;

/// <summary>One tier of the boss hunt: its chest, how many lives the boss has, and what a win pays.</summary>
public sealed class HuntTierRow : Pressable
{
    readonly ListRow row;
    readonly Label details = new(Theme.Caption) { Align = TextAlign.Left };
    readonly Label bonus = new(Theme.Label) { Upper = true, Align = TextAlign.Right, Colour = Theme.Good };
    readonly Label shards = new(Theme.SmallLabel) { Align = TextAlign.Right, Colour = Theme.Neon };

    public HuntTierRow(int tier)
    {
        (Tier, Height) = (tier, Theme.RowHeight);
        var name = new Label(Theme.Heading) { Upper = true, Align = TextAlign.Left, Colour = Theme.TierColour(tier) };
        name.Bind("TIER_PARAMETER", tier);
        var chest = new Label(Theme.SmallLabel) { Upper = true, Align = TextAlign.Right };
        chest.Bind("GUILD_CHEST_OF_TIER", tier);
        row = Add(new ListRow
        {
            Padding = (24, 0, 32, 6),
            Children =
            [
                new Picture($"chests/chest_guild_{tier}_icon", Theme.CellSize),
                new Column { Grow = 1, Justify = Justify.Centre, Gap = 6, Children = [name, details] },
                new Column { Grow = 1, Justify = Justify.Centre, Gap = 6, Children = [bonus, chest, shards] },
            ],
        });
    }

    /// <summary>
    /// Counts from 1. ChangeDifficultyPanel subtracts 1 to find the matching reward entry.
    /// </summary>
    public int Tier { get; }

    public bool Selected
    {
        set => row.Selected = value;
    }

    public void Show(TierRewardInfo? info)
    {
        // Null means that the tier is not on offer. The old texts then stay as they are, out of
        // sight, until a later call brings data.
        Active = info != null;
        if (info == null) return;
        details.Bind("GUILD_TIER_DETAILS", Tier, info.totalLife);
        bonus.Text = Locale.GetString(
            "HUNT_REWARD", info.rewardPercentage, GuildManager.RewardStringFromItemType(info.rewardType));
        shards.Compose(() => Locale.GetString("SHARDS_SHARED", Locale.NumberText(info.shardsPool)));
    }

    /// <summary>
    /// Passes each change of state on to the inner row, which would otherwise not react to a press.
    /// </summary>
    protected override void OnStateChanged() => row.Follow(this);
}
