namespace Vorniks;

// One fight, from its price to its kill. A fight that is due, bought or not, stays due on the back end until it is won.
partial class ChallengeManager
{
    /// <summary>The id of the hunt in which the player has last fought.</summary>
    public string? bossHuntInProgress;

    /// <summary>All that he has ever begun.</summary>
    public int nbFights;

    /// <summary>Seconds that the running fight has lasted.</summary>
    public double fightTime;

    /// <summary>The stage that is being fought.</summary>
    public ChallengeModel? activeChallenge;

    /// <summary>What percentage of its life the boss had left when it won the last fight; null until it does.</summary>
    public double? bossLifeAfterDefeat;

    /// <summary>His last fight in this hunt has taken a life.</summary>
    public bool hasWonLastFight;

    /// <summary>
    /// The price of a fight that he has asked for in that hunt and not paid yet, and how many he had bought before; 0 without one. It is
    /// on the disk before the request leaves. The answer tells whether it was sold, or else the next news of the hunt, also after a restart.
    /// </summary>
    public int priceOfOpenPurchase, boughtBeforeOpenPurchase;

    /// <summary>It tells the purchase from one that his other computer makes. Asked for again, it keeps its id until it is paid.</summary>
    public string? idOfOpenPurchase;

    Routine? purchase;

    /// <summary>
    /// False between hunts, without a stage or any gear for it, and while the back end has still to answer a purchase or a kill.
    /// </summary>
    public bool CanFight => currentBossHunt is { } hunt && (IsLocal || hunt is { status: BossHuntStatus.Active, livesLeft: > 0 })
        && purchase is not { IsDone: false } && unconfirmedWin == 0
        && currentChallenge is { } stage && Game.HasGearFor(stage);

    /// <param name="callback">Is told whether the fight may begin; at once for a free one.</param>
    /// <returns>False, without a call back, when there is no fight to be had or the credits are lacking.</returns>
    public bool StartFight(Action<bool> callback)
    {
        if (currentBossHunt is not { } hunt || !CanFight)
        {
            Log.Warning("[ChallengeManager] Attempting to start fight with no active boss hunt.");
            return false;
        }
        // The answer to a video tells of the last purchase too.
        SettleOpenPurchase(hunt);
        bossHuntInProgress = hunt.bossHuntID;

        var cost = hunt.timer.GetFightCost();
        if (cost < 1)
        {
            Begin();
            callback(true);
            return true;
        }
        if (cost > Inventory.totalCredits) return false;

        var notedBefore = (priceOfOpenPurchase, boughtBeforeOpenPurchase, idOfOpenPurchase);
        if (priceOfOpenPurchase == 0) idOfOpenPurchase = Guid.NewGuid().ToString("N");
        (priceOfOpenPurchase, boughtBeforeOpenPurchase) = (cost, hunt.timer.fightsBought);
        if (!Saves.SaveAndWait())
        {
            (priceOfOpenPurchase, boughtBeforeOpenPurchase, idOfOpenPurchase) = notedBefore;
            callback(false);
            return true;
        }
        var putBack = Inventory.SetAside(cost);
        purchase = Guilds.StartRoutine(Guilds.BuyFight(idOfOpenPurchase!, isAnswered =>
        {
            putBack();
            if (!isAnswered) Guilds.RefreshBossHunt(forceRefresh: true);
            // The hunt may have ended while the answer was on its way.
            var timer = isAnswered && currentBossHunt?.bossHuntID == hunt.bossHuntID ? currentBossHunt.timer : null;
            // What was sold is paid, even if his other computer has already fought it.
            if (timer != null && IsSold(timer)) Pay();
            var isGranted = timer is { IsFightDue: true } && currentChallenge != null;
            if (isGranted)
            {
                // Not sold: by the server's clock it was free, or his other computer has bought it.
                priceOfOpenPurchase = 0;
                Begin();
            }
            callback(isGranted);
        }));
        return true;
    }

    public void BossKilled()
    {
        activeChallenge = null;
        if (currentBossHunt is not { } hunt) return;
        (bossHuntInProgress, unconfirmedWin) = (hunt.bossHuntID, hunt.GetCurrentPlayerWins() + 1);
        ReportWin(isNew: true);
        Saves.SaveToFile(false);
    }

    public void OnBossKillRegistered(JsonData data)
    {
        if (currentBossHunt is not { } hunt)
        {
            Log.Warning("[ChallengeManager] We registered a boss kill on an unexistant challenge.");
            return;
        }
        hunt.ReadStatusFromJSON(data);
        hasWonLastFight = true;
        if (hunt.livesLeft == 0) Guilds.activeGuild?.chat?.PushBossHuntDiedEvent(hunt.rewardPercentage, (int)hunt.rewardType);
        Analytics.SendGuildFightResultEvent(true);
        NotificationCenter.PostNotification(Changed, this);
    }

    /// <summary>He has left the fight, or lost it.</summary>
    public void OnPlayerBailedFight() => activeChallenge = null;

    void SettleOpenPurchase(BossHunt news)
    {
        if (purchase is { IsDone: false }) return;
        if (news.bossHuntID != bossHuntInProgress) priceOfOpenPurchase = 0;
        else if (IsSold(news.timer)) Pay();
    }

    bool IsSold(BossHuntTimer timer) => idOfOpenPurchase != null && timer.purchases is { } own
        ? own.Contains(idOfOpenPurchase)
        : timer.fightsBought > boughtBeforeOpenPurchase;

    void Pay()
    {
        if (priceOfOpenPurchase == 0) return;
        Inventory.totalCredits -= priceOfOpenPurchase;
        var fightId = $"G{Guilds.lastGuildId}_H{bossHuntInProgress}_F{nbFights + 1}";
        Analytics.SendCreditsSpendEvent(priceOfOpenPurchase, "fight_now", fightId, "guild");
        priceOfOpenPurchase = 0;
        Saves.SaveToFile(false);
    }

    void Begin()
    {
        fightTime = 0;
        ForgetOutcome();
        nbFights++;
        activeChallenge = currentChallenge;
    }

    void ForgetOutcome() => (bossLifeAfterDefeat, hasWonLastFight) = (null, false);
}
