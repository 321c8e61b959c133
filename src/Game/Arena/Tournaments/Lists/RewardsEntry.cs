/*
 * Shows one reward tier as a rank text, an optional prize item and four amounts. The constructor
 * fixes the layout for the large or small form, and SetRewardsTier fills it and can be called
 * again for another tier. Amounts are copied as text at that moment, so later changes in the
 * reward values or bonuses appear only after another call.
 */
namespace Vorniks;

/// <summary>A row with the rewards for one range of ranks. Tapping a small row opens the list of all rewards.</summary>
public sealed class RewardsEntry : ListRow
{
    const float AmountWidth = 164;

    /// <summary>Must be set before <see cref="SetRewardsTier"/>.</summary>
    public bool isCurrentReward;

    readonly bool bigEntry;
    readonly Label rankLabel, chestNumberLabel, arenaPointsLabel, creditsLabel, shardsLabel;
    readonly Picture chest;
    readonly TierFrame prize;

    public RewardsEntry(bool bigEntry)
    {
        // Set before the Amount calls below, which read the field to choose sizes and direction.
        this.bigEntry = bigEntry;
        Height = bigEntry ? 176 : 96;
        MinHeight = 0;
        Padding = (24, 0, 12, 4);
        Gap = 0;
        if (!bigEntry) Clicked = _ => OnTap();
        rankLabel = Add(new Label(Theme.Label) { Grow = 1, Align = TextAlign.Left, Upper = bigEntry, Wraps = bigEntry });
        prize = Add(new TierFrame(size: bigEntry ? 132 : 96) { Margin = (6, 0, 18, 0) });
        // Amount adds its widget to this row, so the order of these four calls is the order of the
        // columns.
        chestNumberLabel = Amount(chest = new Picture());
        arenaPointsLabel = Amount(new Picture("hud/cup"));
        creditsLabel = Amount(new Picture(Theme.Credit));
        shardsLabel = Amount(new Picture(Theme.Shard));
    }

    public void SetRewardsTier(int rewardsTier)
    {
        // A tier outside the reward list leaves the row's previous contents in place.
        if (Arena.GetArenaRewardAtTier(rewardsTier) is not { } reward) return;
        // Tiers 0 and 1 both start at rank 1, won alone or shared. Later tiers start after the
        // previous one ends: if tier 1 ends at 1 and tier 2 at 3, tier 2 covers ranks 2 to 3.
        var firstRank = rewardsTier < 2 ? 1 : Arena.GetArenaRewardAtTier(rewardsTier - 1)!.maxRank + 1;
        rankLabel.Compose(() => RanksText(firstRank, reward.maxRank));
        rankLabel.Colour = rewardsTier == 0 ? Theme.Highlight : Colour.White;

        chest.Sprite = reward.chestNumber == 0 ? null : Graphics.GetArenaChestSprite(reward.chestType);
        // Tests the sprite rather than the count, so no number stands without a picture.
        chestNumberLabel.Text = chest.Sprite == null ? "" : $"{reward.chestNumber}";
        arenaPointsLabel.Text = $"{reward.arenaPoints}";
        creditsLabel.Text = $"{reward.credits}";
        shardsLabel.Text = $"{reward.shards}";

        // Only the sole winner's tier carries an item, the one that the next win in the current
        // world gives. Other tiers get null, which hides the frame.
        var item = rewardsTier == 0 ? Inventory.GetInventoryItem(Arena.CurrentTier.currentExclusiveItem) : null;
        prize.Active = item != null;
        prize.Icon = Graphics.GetItemSprite(item);
        prize.Tier = item?.tier ?? 1;
        Selected = isCurrentReward;
    }

    public void OnTap()
    {
        Sound.PlayInterfaceTapSound();
        Scene.tournamentRewardsWindow.Show();
    }

    Label Amount(Picture icon)
    {
        icon.Width = icon.Height = bigEntry ? 100 : 68;
        icon.Anchor = Anchor.Centre;
        var label = new Label(Theme.Price);
        Add<Widget>(bigEntry
            ? new Column { Width = 140, Justify = Justify.Centre, Children = [icon, label] }
            : new Row { Width = AmountWidth, Gap = 4, Children = [icon, label] });
        return label;
    }

    /// <summary>
    /// A maxRank of 0 marks the sole winner and 1 a shared first place. A range of a single rank,
    /// such as 4 to 4, is written as one rank.
    /// </summary>
    string RanksText(int first, int last) => last switch
    {
        0 when bigEntry => $"{Locale.GetString("RANK_TEXT", 1)} - {Locale.GetString("SOLE_WINNER")}",
        0 => Locale.GetString("SOLE_WINNER"),
        1 => Locale.GetString("WITH_NOTE", Locale.GetString("RANK_TEXT", 1), Locale.GetString("SHARED")),
        _ => last > first ? Locale.GetString("RANKS_TEXT", first, last) : Locale.GetString("RANK_TEXT", last),
    };
}
