namespace Vorniks;

// One fight, from paying for it to killing the boss. The player pays for a fight only once: if it is lost, it can be started again for free
// until it is won.
partial class ChallengeManager
{
    /// <summary>The id of the hunt in which the player last fought.</summary>
    public string? bossHuntInProgress;

    /// <summary>How many hunt fights the player has ever started.</summary>
    public int nbFights;

    /// <summary>How long the current fight has lasted, in seconds.</summary>
    public double fightTime;

    /// <summary>The stage that the player is fighting; null between fights.</summary>
    public ChallengeModel? activeChallenge;

    /// <summary>The percentage of its life that the boss had left after the last fight; null unless the player lost that fight.</summary>
    public double? bossLifeAfterDefeat;

    /// <summary>True if the player won the last fight in this hunt.</summary>
    public bool hasWonLastFight;

    /// <summary>
    /// The price of the fight that the player has ordered but not paid for yet, and how many fights the player had bought before it. The
    /// price is 0 if there is no such order. Both numbers are saved before the order is sent. If no answer comes, the next poll of the hunt
    /// shows whether the fight was sold, even after a restart.
    /// </summary>
    public int priceOfOpenPurchase, boughtBeforeOpenPurchase;

    /// <summary>
    /// The id of the order that <see cref="priceOfOpenPurchase"/> belongs to. An order from the player's other computer has another id. If
    /// the player has to order again before the fight is paid for, the id stays the same.
    /// </summary>
    public string? idOfOpenPurchase;

    Routine? purchase;

    /// <summary>
    /// True if the player can start a fight: a hunt is running, the player has gear for its current stage, and the back end has answered
    /// the last purchase and confirmed the last win.
    /// </summary>
    public bool CanFight => currentBossHunt is { } hunt && (IsLocal || hunt is { status: BossHuntStatus.Active, livesLeft: > 0 })
        && purchase is not { IsDone: false } && unconfirmedWin == 0
        && currentChallenge is { } stage && Game.HasGearFor(stage);

    /// <param name="callback">Gets true if the fight may begin. Called at once if the fight is free.</param>
    /// <returns>False if no fight is possible or the player lacks the credits. The callback is not called then.</returns>
    public bool StartFight(Action<bool> callback)
    {
        if (currentBossHunt is not { } hunt || !CanFight)
        {
            Log.Warning("[ChallengeManager] Attempting to start fight with no active boss hunt.");
            return false;
        }
        // Pays for the last order if the timer shows that it was sold. Polls do this as well, but the answer to a watched video also
        // updates the timer.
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
            // A fight that was sold must be paid for, even if the player's other computer has already used it.
            if (timer != null && IsSold(timer)) Pay();
            var isGranted = timer is { IsFightDue: true } && currentChallenge != null;
            if (isGranted)
            {
                // If the order has not been paid for by now, it was not sold, and nothing is owed: the fight was free by the server's
                // clock, or the player had already bought it on another computer.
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

    /// <summary>Called when the player has left or lost the fight.</summary>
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
