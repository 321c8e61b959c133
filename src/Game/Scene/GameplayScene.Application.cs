namespace Vorniks;

// Handles minimising and closing the game, and coming back to it.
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
            // The bonuses of a new day are not given here, because the network must confirm the clock first.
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

    // Finishes everything that is in motion, such as flying rewards, because a saved game cannot contain it.
    void PrepareToLeave(string announcement)
    {
        NotificationCenter.PostNotification(announcement);
        alienChest?.Open();
        Bonuses.CollectAllBonusObjects();
        // After a beaten fugitive, the level was only waiting for his loot, which has now been collected.
        if (CurrentMode.IsFugitive && Game.currentLevel is { levelObjectiveFulfilled: true }) Game.GoToNextLevel();
        inventoryScreen.CancelGemDrag();
        Inventory.CheckSkillPointsToCollect();
    }

    void SaveOnLeaving(bool forceRemoteSave)
    {
        // If the game is closed while it is minimised, the player left when it was minimised.
        if (!applicationMinimized) StampLeaving();
        Saves.SaveToFile(forceRemoteSave);
        Arena.forceRefresh = true;
        Reminders.RefreshIdleGoldNotifications();
    }

    // Gold for an absence is paid once a monster is on stage. An absence that has not been paid yet is added to the next one.
    void StampLeaving()
    {
        var unpaidSince = Game.minimizeDate;
        Game.SaveMinimizeDate();
        if (unpaidSince != default && unpaidSince < cameBackAt && cameBackAt <= Game.minimizeDate)
            Game.minimizeDate -= cameBackAt - unpaidSince;
    }
}
