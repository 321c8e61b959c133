using static Vorniks.BonusType;

namespace Vorniks;

/// <summary>Any reward in a frame, with its amount at the bottom. Tapping it shows its name, unless it has another handler.</summary>
public class RewardCell : ItemCell
{
    public RewardCell(BonusObject? reward = null, float size = Theme.CellSize) : base(size: size)
    {
        Pressed = Explain;
        if (reward != null) Show(reward);
    }

    public BonusObject? Reward { get; private set; }

    public void Show(BonusObject reward)
    {
        Reward = reward;
        var item = reward.bonusType is BonusType.Object or LegendaryObject or BonusType.Artefact
            ? Inventory.GetInventoryItem(reward.inventoryItemId)
            : null;
        Frame.Icon = Graphics.GetBonusSprite(reward);
        (Frame.Tier, Frame.Legendary) = (item?.tier ?? 1, reward.bonusType == LegendaryObject);
        Corner = item is UpgradableObject ? Graphics.GetElementSprite(item.itemElement) : null;
        Label.Text = item == null ? AmountOf(reward) : "";
    }

    static string AmountOf(BonusObject reward)
    {
        var amount = CommonUtils.FormatNumber(reward.bonusNumber, roundSmallNumbers: true);
        return reward.bonusType switch
        {
            GoldBoost or GoldBoost4 or AutoTapBoost => CommonUtils.StringFromTimeInterval(TimeSpan.FromMinutes(reward.bonusNumber)),
            >= GoldBoostTimed and <= MonsterGoldTimed => Locale.PercentText(amount),
            Gold or GoldBig => amount,
            // Written in full, like prices in these currencies.
            Credits or Energy or Shards or VipPoints or ArenaPoints => Locale.NumberText(reward.bonusNumber),
            _ => reward.bonusNumber > 1 ? $"x{amount}" : "",
        };
    }

    void Explain()
    {
        if (Reward != null && CommonUtils.GetBonusObjectNameLocalized(Reward, includeNumber: true) is { Length: > 0 } name)
            Tooltip.Show(this, name);
    }
}
