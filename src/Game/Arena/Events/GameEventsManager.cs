namespace Vorniks;

/// <summary>Follows one live event from its announcement until its prizes are collected, and remembers the previous one.</summary>
public sealed partial class GameEventsManager : OnlineService<GameEventsManager>
{
    public const int NoEvent = -1;

    /// <summary>Only the ids are saved. The events are fetched again when the game starts.</summary>
    public int cachedEventId = NoEvent, previousEventId = NoEvent;
    public GameEvent? currentEvent, previousEvent;

    /// <summary>In how many events the player has collected a prize.</summary>
    public int eventsPlayed;

    /// <summary>The kinds of chest that events give. After collecting, the player opens the first kind that is in stock.</summary>
    static ReadOnlySpan<BonusType> ChestKinds =>
    [
        BonusType.LegendaryChest, BonusType.MysteryChest, BonusType.ArenaGoldChest, BonusType.ArenaSilverChest, BonusType.ArenaBronzeChest,
    ];

    public void OnEventsPressed()
    {
        Sound.PlayInterfaceTapSound();
        if (Login.versionUnsupported) Scene.ShowInfo("VERSION_NOT_SUPPORTED", "UPDATE_VERSION");
        else if (currentEvent?.CouldDisplay() != true && previousEvent?.CouldDisplay() != true)
            Scene.ShowInfo("EVENT_NOT_AVAILABLE", "EVENT_NOT_AVAILABLE_LONG");
        else if (!Scene.RefusesWithoutNetwork()) EventView.Instance.Show();
    }

    /// <summary>Pays the player's prizes if the current event is final, and then opens chests.</summary>
    public void OnCollectRewards()
    {
        if (currentEvent is not { HasPrize: true } ended) return;
        var tier = ended.GetCurrentTier();
        var exclusive = ended.WonExclusiveRewards;
        foreach (var prize in exclusive.Concat(tier?.rewards ?? [])) Bonuses.Collect(prize, false, false);
        if (tier is { badge: >= EventBadge.Iron }) Inventory.medals[tier.badge] = Inventory.medals.GetValueOrDefault(tier.badge) + 1;
        eventsPlayed++;

        var chestType = BestChestInStock();
        var chests = (int)Inventory.ChestsInStock(chestType);
        if (chestType == BonusType.LegendaryChest) Bonuses.GuaranteeLegendary(chests);
        Analytics.SendLTERewardClaimedEvent(
            ended, tier == null ? "" : $"top_{tier.maxRank}", Bonuses.BonusStringFromBonusType(chestType), chests,
            RewardLabel(tier), exclusive.FindLast(prize => prize.inventoryItemId != "")?.inventoryItemId ?? "",
            ended.GetPlayerRank(), ended.GetPlayerScore());

        // This must follow at once: a saved game that has the prizes and still has the event would pay them again.
        RollCurrentEvent();
        Scene.OpenChests(chestType, chests, "lte");
    }

    /// <summary>Makes the current event the previous one.</summary>
    public void RollCurrentEvent()
    {
        (previousEventId, previousEvent) = (cachedEventId, currentEvent);
        (cachedEventId, currentEvent) = (NoEvent, null);
        forceRefresh = true;
        Shared.Find<EventView>()?.ResetTopLists();
        Saves.SaveToFile(false);
    }

    static BonusType BestChestInStock()
    {
        foreach (var kind in ChestKinds)
            if (Inventory.ChestsInStock(kind) > 0) return kind;
        return BonusType.Invalid;
    }

    static string RewardLabel(EventReward? tier) => tier?.rewards.FindLast(prize => !ChestKinds[1..].Contains(prize.bonusType)) switch
    {
        null => "",
        { bonusType: BonusType.DoubleDamage } prize => $"{Math.Pow(2, prize.bonusNumber):0}x_dmg_multiplier",
        { bonusType: BonusType.DoubleLife } prize => $"{Math.Pow(2, prize.bonusNumber):0}x_life_multiplier",
        var prize => Bonuses.BonusStringFromBonusType(prize.bonusType),
    };
}
