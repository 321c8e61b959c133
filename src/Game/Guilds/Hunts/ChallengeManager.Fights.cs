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

    Routine? purchase;

    /// <summary>A purchase that got no answer. The next news of its hunt tells whether it was made.</summary>
    (string HuntId, int BoughtBefore, int Cost)? doubtfulPurchase;

    /// <summary>
    /// False between hunts, without a stage or any gear for it, and while the back end has still to answer a purchase or a kill.
    /// </summary>
    public bool CanFight => currentBossHunt is { } hunt && (IsLocal || hunt is { status: BossHuntStatus.Active, livesLeft: > 0 })
        && purchase is not { IsDone: false } && unconfirmedWin == 0
        && currentChallenge is { } stage && GameManager.Instance.HasGearFor(stage);

    /// <param name="callback">Is told whether the fight may begin; at once for a free one.</param>
    /// <returns>False, without a call back, when there is no fight to be had or the credits are lacking.</returns>
    public bool StartFight(Action<bool> callback)
    {
        if (currentBossHunt is not { } hunt || !CanFight)
        {
            Log.Warning("[ChallengeManager] Attempting to start fight with no active boss hunt.");
            return false;
        }
        bossHuntInProgress = hunt.bossHuntID;

        var cost = hunt.timer.GetFightCost();
        if (cost < 1)
        {
            Begin();
            callback(true);
            return true;
        }
        if (cost > InventoryManager.Instance.totalCredits) return false;

        var boughtBefore = hunt.timer.fightsBought;
        doubtfulPurchase = null;
        purchase = GuildManager.Instance.StartRoutine(GuildManager.Instance.BuyFight(isSold =>
        {
            if (!isSold)
            {
                doubtfulPurchase = (hunt.bossHuntID, boughtBefore, cost);
                GuildManager.Instance.RefreshBossHunt(forceRefresh: true);
            }
            // The hunt may have ended while the answer was on its way.
            var isBought = isSold && currentBossHunt?.bossHuntID == hunt.bossHuntID && currentBossHunt.timer.IsFightDue
                && currentChallenge != null;
            if (isBought)
            {
                Pay(hunt, cost);
                Begin();
            }
            callback(isBought);
        }));
        return true;
    }

    public void BossKilled()
    {
        activeChallenge = null;
        if (currentBossHunt is not { } hunt) return;
        (bossHuntInProgress, unconfirmedWin) = (hunt.bossHuntID, hunt.GetCurrentPlayerWins() + 1);
        ReportWin(isNew: true);
        GameStateManager.Instance.SaveToFile(false);
    }

    public void OnBossKillRegistered(JsonData data)
    {
        if (currentBossHunt is not { } hunt)
        {
            Log.Warning("[ChallengeManager] We registered a boss kill on an unexistant challenge.");
            return;
        }
        hunt.ReadStatusFromJSON(data);
        if (hunt.livesLeft == 0)
            GuildManager.Instance.activeGuild?.chat?.PushBossHuntDiedEvent(hunt.rewardPercentage, (int)hunt.rewardType);
        AnalyticsManager.Instance.SendGuildFightResultEvent(true);
        NotificationCenter.PostNotification(Changed, this);
    }

    /// <summary>He has left the fight, or lost it.</summary>
    public void OnPlayerBailedFight() => activeChallenge = null;

    void SettleDoubtfulPurchase(BossHunt hunt)
    {
        if (doubtfulPurchase is var (huntId, boughtBefore, cost) && huntId == hunt.bossHuntID && hunt.timer.fightsBought > boughtBefore)
            Pay(hunt, cost);
        doubtfulPurchase = null;
    }

    void Pay(BossHunt hunt, int cost)
    {
        var inventory = InventoryManager.Instance;
        inventory.totalCredits = Math.Max(0, inventory.totalCredits.Get() - cost);
        var fightId = $"G{GuildManager.Instance.lastGuildId}_H{hunt.bossHuntID}_F{nbFights + 1}";
        AnalyticsManager.Instance.SendCreditsSpendEvent(cost, "fight_now", fightId, "guild");
        GameStateManager.Instance.SaveToFile(false);
    }

    void Begin()
    {
        fightTime = 0;
        nbFights++;
        activeChallenge = currentChallenge;
    }
}
