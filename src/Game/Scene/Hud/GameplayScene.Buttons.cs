using static Vorniks.CurrentMode;

namespace Vorniks;

// Which of the buttons around the battle are there, and what they say.
partial class GameplayScene
{
    Watched<int> shownEvolveLevel, shownRank;

    static bool IsInOwnRun => IsBounty && !InStartTutorial;

    public void UpdateRetentionButton() => retentionButton.Active = IsInOwnRun;

    public void UpdateSinglePlayerButton() => singlePlayerButton.Active = IsInArena && !InStartTutorial;

    public void UpdateFightButtonVisibility()
    {
        var game = GameManager.Instance;
        var wasShown = fightBossButton.Active;
        fightBossButton.Active = game.bossReached && IsBounty
            && game.currentLevel is { levelFailed: false } level && level.GetCurrentMonster() is { monsterType: not MonsterType.Boss };
        if (!wasShown) fightBossButton.PopIn();
    }

    public void UpdateDailyAdsButton()
    {
        dailyAdsButton.Active = !InStartTutorial && !IsDuel && GameManager.Instance.IsFeatureUnlocked("dailyAds");
        if (!dailyAdsButton.Active) return;

        var ads = DailyAdsManager.Instance;
        var bonusEnd = BonusManager.Instance.GetExpirationTime(ads.currentDailyBonus);
        var isRunning = bonusEnd != default && bonusEnd > Clock.Now;
        var hasMore = isRunning || ads.IsAdReady();
        dailyAdsButton.Locked = DailyAdsWindow.IsLocked && !isRunning;
        if (dailyAdsButton.Locked) dailyAdsButton.SetLocked();
        else if (isRunning) dailyAdsButton.SetActive(bonusEnd);
        else if (hasMore) dailyAdsButton.SetState("READY", CommonUtils.ColorGreen);
        else if (ads.bonusActivateDate != default) dailyAdsButton.SetWaiting(ads.bonusActivateDate);
        else dailyAdsButton.SetState("CLAIMED", Theme.Muted);
        (dailyAdsButton.Glows, dailyAdsButton.ShowsState) = (hasMore, true);
        dailyAdsButton.SetNotifications(hasMore ? Math.Max(0, ads.AdsLeft()) : 0);
    }

    public void UpdateEvolveButton()
    {
        evolveButton.Active = IsInOwnRun;
        if (!evolveButton.Active) return;

        var game = GameManager.Instance;
        evolveButton.Glows = game.GetEvolutionRewardsTierForCurrentLevel() >= 1;
        var level = evolveButton.Glows || game.evolutionStage < 2 ? 0 : game.GetUnlockLevelForEvolutionTier(1) + 1;
        if (shownEvolveLevel.Changes(level) && level > 0) evolveButton.SetText(Locale.GetString("LEVEL_SHORT", level));
        if (evolveButton.Glows) evolveButton.SetState("READY", CommonUtils.ColorGreen);
        else if (level == 0) evolveButton.SetLocked();
        (evolveButton.ShowsState, evolveButton.Locked) = (true, level == 0 && !evolveButton.Glows);
        evolveButton.SetNotifications((int)InventoryManager.Instance.evolutionPoints);
    }

    public void UpdateTournamentButton()
    {
        tournamentButton.Active = !InStartTutorial && !IsDuel;
        if (!tournamentButton.Active) return;

        var isLocked = !GameManager.Instance.IsFeatureUnlocked("tournament");
        var tournament = isLocked ? null : ReachableTournament();
        var rank = tournament is { TournamentJoined: true } ? tournament.currentRank : -1;
        if (shownRank.Changes(rank))
        {
            if (rank < 0) tournamentButton.caption.Key = "ARENA";
            else tournamentButton.caption.Bind("RANK_FORMAT", rank);
        }
        if (tournament != null) ShowTournamentState(tournament);
        else tournamentButton.ShowsState = isLocked;
        tournamentButton.Locked = isLocked;
        if (isLocked) tournamentButton.SetLocked();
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

    static Tournament? ReachableTournament()
    {
        var arena = MultiplayerManager.Instance;
        if (arena.currentTournament == null) return null;
        var network = NetworkWatcher.Instance;
        var isCutOff = !network.hasInternet && arena.consecutiveRefreshErrors >= ErrorsThatEndTheArena;
        return isCutOff || network.IsTimeTampered() ? null : arena.currentTournament;
    }

    void ShowTournamentState(Tournament tournament)
    {
        if (tournament.status == TournamentStatus.Closed)
        {
            if (IsInArena) tournamentCompleteWindow.Show();
            if (!tournament.IsWaitingForResults() && !tournament.dataValid) return;
            tournamentButton.SetState(tournament.IsWaitingForResults() ? "WAITING" : "CLOSED", CommonUtils.ColorYellow);
        }
        else if (tournament.status == TournamentStatus.Created) tournamentButton.SetWaiting(tournament.startDate);
        else tournamentButton.SetActive(tournament.endDate);
        tournamentButton.ShowsState = true;
    }
}
