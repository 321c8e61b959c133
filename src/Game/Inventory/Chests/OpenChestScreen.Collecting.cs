namespace Vorniks;

partial class OpenChestScreen
{
    const string LiveEvent = "lte";
    const int ChestsBetweenSaves = 5;

    /// <summary>
    /// Seconds until a chest with a legendary item is collected automatically, so that the fight goes on even if the player is away. That
    /// is long enough to read all about the item.
    /// </summary>
    const int SecondsForALegend = 30;

    bool legendaryItemShown;
    LegendaryItemPopup? legendaryItemPopup;

    // Called when the player minimises or closes the game. A chest that is still opening is not collected: after minimising, it is still on
    // the screen, and after a restart, the player gets its rewards through HandOverOwed.
    void CollectOnLeaving()
    {
        if (!chestOpen || chestLocation == LiveEvent) return;
        RemoveLegendaryPopup();
        Request("ForceCollect", forceCollect: true);
    }

    void Request(string by, bool forceCollect)
    {
        try
        {
            CollectChest(forceCollect);
        }
        catch (Exception fault)
        {
            Report($"[OpenChestScreen:{by}] CollectChest", fault);
        }
    }

    void CollectChest(bool forceCollect)
    {
        if (!chestOpen || currentChest is not { chestItems: var rewards } || (!forceCollect && CelebrateLegendary(rewards))) return;

        Bonuses.HandOver(currentChest);
        (currentChest, chestOpen) = (null, false);
        chestsToOpen--;

        InventoryScreen.Instance.updateTabNotificationsPending = true;
        if (chestType == BonusType.FreeChest) Analytics.SendRewardClaimedEvent(chestType, 1, "freeChest", "");
        Analytics.SendChestOpenedEvent(chestLocation, chestType, Tally(rewards));
        if (forceCollect || chestsToOpen < 1 || Inventory.ChestsInStock(chestType) < 1) Close(forceCollect);
        else OpenNext();
    }

    /// <returns>True if the legendary item is shown now, instead of collecting the chest.</returns>
    bool CelebrateLegendary(List<BonusObject> rewards)
    {
        if (legendaryItemShown || rewards.Find(reward => reward.bonusType == BonusType.LegendaryObject) is not { } legendary) return false;
        legendaryItemShown = true;
        if (Inventory.GetInventoryItem(legendary.inventoryItemId) is PoweredItem item)
            legendaryItemPopup = LegendaryItemPopup.Spawn(item, chestType);
        if (legendaryItemPopup == null) return false;
        GoOnAfter(SecondsForALegend);
        return true;
    }

    void RemoveLegendaryPopup()
    {
        if (legendaryItemPopup.IsAlive()) legendaryItemPopup.Object.Destroy();
        legendaryItemPopup = null;
    }

    void OpenNext()
    {
        if (chestsToOpen % ChestsBetweenSaves == 0) Saves.SaveToFile(false);
        stage.Leave(Object, withShade: false);
        OpenChest(chestType, chestLocation, _openRemainingChests);
    }

    void Close(bool atOnce)
    {
        if (atOnce) stage.Destroy();
        else stage.Leave(Scene.uiRoot, withShade: true);
        if (!atOnce && Game.currentLevel != null) stage.SendRewardsHome();
        Object.Active = false;

        if (_openRemainingChests && !atOnce) Inventory.OpenAvailableChests(chestLocation == LiveEvent ? LiveEvent : "saved_chests");
        if (chestType == BonusType.GuildChest) NotificationCenter.PostNotification("bossHuntChanged");
    }

    static Dictionary<string, long> Tally(List<BonusObject> rewards)
    {
        Dictionary<string, long> sums = [];
        foreach (var reward in rewards)
        {
            var key = reward.bonusType switch
            {
                BonusType.Object or BonusType.Artefact or BonusType.Offering => reward.inventoryItemId,
                BonusType.LegendaryObject => "Legendary " + reward.inventoryItemId,
                BonusType.Gem => Inventory.GetInventoryItem(reward.inventoryItemId) is Gem gem
                    ? InventoryManager.GemStringNotLocalizedFromGemType(gem.gemType)
                    : "",
                var type => Bonuses.BonusStringFromBonusType(type),
            };
            if (key != "") sums[key] = sums.GetValueOrDefault(key) + (int)reward.bonusNumber;
        }
        return sums;
    }

    void Report(string what, Exception fault)
    {
        var rewards = currentChest?.chestItems.Select(reward => $"\n{reward.bonusType} : {reward.bonusNumber}") ?? [];
        Log.Error($"{what} error: {fault.Message}\n{chestType} : {string.Concat(rewards)}");
    }
}
