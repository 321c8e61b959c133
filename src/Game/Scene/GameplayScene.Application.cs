namespace Vorniks;

// Leaving and coming back.
partial class GameplayScene
{
    bool applicationMinimized;
    DateTime cameBackAt = Clock.UtcNow;

    protected override void OnApplicationPause(bool paused)
    {
        if (Loading) return;
        if (paused)
        {
            PrepareToLeave("applicationPause");
            SaveOnLeaving(forceRemoteSave: true);
        }
        else
        {
            // The bonuses of a new day follow as soon as the network has confirmed the clock.
            cameBackAt = Clock.UtcNow;
            lastSeen = Time.Now;
            Game.CheckOfflineProgress(true);
            Reminders.CancelIdleGoldNotifications();
        }
        applicationMinimized = paused;
    }

    protected override void OnApplicationQuit()
    {
        if (Loading) return;
        PrepareToLeave("applicationQuit");
        if (!Cheats.Instance.disableSaveOnQuit) SaveOnLeaving(forceRemoteSave: false);
    }

    // What is on its way somewhere has no place in a saved game.
    void PrepareToLeave(string announcement)
    {
        NotificationCenter.PostNotification(announcement);
        alienChest?.Open();
        Bonuses.CollectAllBonusObjects();
        // A beaten fugitive has only waited for his loot to land.
        if (CurrentMode.IsFugitive && Game.currentLevel is { levelObjectiveFulfilled: true }) Game.GoToNextLevel();
        inventoryScreen.CancelGemDrag();
        Inventory.CheckSkillPointsToCollect();
    }

    void SaveOnLeaving(bool forceRemoteSave)
    {
        // A game that is closed while minimised was left when it was minimised.
        if (!applicationMinimized) StampLeaving();
        Saves.SaveToFile(forceRemoteSave);
        Arena.forceRefresh = true;
        Reminders.RefreshIdleGoldNotifications();
    }

    // An absence is paid in front of a monster. One that has not got there yet is added to the next.
    void StampLeaving()
    {
        var unpaidSince = Game.minimizeDate;
        Game.SaveMinimizeDate();
        if (unpaidSince != default && unpaidSince < cameBackAt && cameBackAt <= Game.minimizeDate)
            Game.minimizeDate -= cameBackAt - unpaidSince;
    }
}
