namespace Vorniks;

// The guild's button, and what a boss hunt forbids.
partial class GameplayScene
{
    public void OnGuildButton()
    {
        var guilds = GuildManager.Instance;
        if (RefusesWithoutNetwork()) return;
        SoundManager.Instance.PlayInterfaceTapSound();
        if (LoginManager.Instance.versionUnsupported) ShowInfo("VERSION_NOT_SUPPORTED", "UPDATE_VERSION", ConfirmationWindowClosed);
        else if (!GameManager.Instance.IsFeatureUnlocked("guilds")) GuildPreScreen.Spawn();
        else if (!guilds.ShouldDisplayGuildButton()) Log.Warning("A banned player has pressed the guild button.");
        else if (!guilds.IsReady()) GuildPreScreen.Spawn();
        else
        {
            if (guilds.activeGuild is { } guild) GuildScreen.Spawn(guild);
            else GuildPreScreen.Spawn();
            AnalyticsManager.Instance.SendGuildUpdateEvent("check_guild");
        }
    }

    public void UpdateGuildsButton()
    {
        var guilds = GuildManager.Instance;
        guildButton.Active = IsInOwnRun && guilds.ShouldDisplayGuildButton();
        if (!guildButton.Active) return;

        var isLocked = !GameManager.Instance.IsFeatureUnlocked("guilds");
        var hunt = ChallengeManager.Instance.currentBossHunt;
        guildButton.ShowsState = isLocked || hunt?.status is BossHuntStatus.Pending or BossHuntStatus.Active;
        guildButton.Locked = isLocked;
        if (isLocked) guildButton.SetLocked();
        else if (hunt?.status == BossHuntStatus.Pending) guildButton.SetWaiting(hunt.startTime);
        else if (hunt?.status == BossHuntStatus.Active) guildButton.SetActive(hunt.endTime);
        guildButton.SetNotifications(isLocked ? 0 : guilds.notifications.count + (int)InventoryManager.Instance.guildChestNumber);
    }

    /// <summary>True, and the player is told what he cannot do, while he fights the guild's boss.</summary>
    public bool RefusesInBossHunt(string textKey)
    {
        if (GameManager.Instance is not { currentGameMode: GameMode.BossChallenge, currentLevel: not null }) return false;
        ShowInfo("CHALLENGE_RESTRICTION", textKey);
        return true;
    }
}
