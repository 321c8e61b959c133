namespace Vorniks;

// The guild button, and what the player cannot do during a boss fight.
partial class GameplayScene
{
    public void OnGuildButton()
    {
        if (RefusesWithoutNetwork()) return;
        Sound.PlayInterfaceTapSound();
        if (Login.versionUnsupported) ShowInfo("VERSION_NOT_SUPPORTED", "UPDATE_VERSION", ConfirmationWindowClosed);
        else if (!Game.IsFeatureUnlocked("guilds")) GuildPreScreen.Spawn();
        else if (!Guilds.ShouldDisplayGuildButton()) Log.Warning("A banned player has pressed the guild button.");
        else if (!Guilds.IsReady()) GuildPreScreen.Spawn();
        else
        {
            if (Guilds.activeGuild is { } guild) GuildScreen.Spawn(guild);
            else GuildPreScreen.Spawn();
            Analytics.SendGuildUpdateEvent("check_guild");
        }
    }

    public void UpdateGuildsButton()
    {
        guildButton.Active = IsInOwnRun && Guilds.ShouldDisplayGuildButton();
        if (!guildButton.Active) return;

        var isLocked = !Game.IsFeatureUnlocked("guilds");
        var hunt = Hunts.currentBossHunt;
        guildButton.ShowsState = isLocked || hunt?.status is BossHuntStatus.Pending or BossHuntStatus.Active;
        guildButton.Locked = isLocked;
        if (isLocked) guildButton.SetLocked();
        else if (hunt?.status == BossHuntStatus.Pending) guildButton.SetWaiting(hunt.startTime);
        else if (hunt?.status == BossHuntStatus.Active) guildButton.SetActive(hunt.endTime);
        guildButton.SetNotifications(isLocked ? 0 : Guilds.notifications.count + (int)Inventory.guildChestNumber);
    }

    /// <summary>
    /// If the player is fighting the guild's boss, shows a text that says what is not possible during the fight, and returns true.
    /// </summary>
    public bool RefusesInBossHunt(string textKey)
    {
        if (Game is not { currentGameMode: GameMode.BossChallenge, currentLevel: not null }) return false;
        ShowInfo("CHALLENGE_RESTRICTION", textKey);
        return true;
    }
}
