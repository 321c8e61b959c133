/*
 * Keeps the boss hunt tab in step with the state in Hunts, partly by notification and partly by
 * polling. Bind, OnEnabled and ChallengeManager.Changed all lead to UpdateUI, which calls Show for
 * a running or awaited hunt. OnFrame runs the countdowns and refreshes buttons and rewards when
 * their values differ from those on display. When the time or the boss's lives run out, it calls
 * AskWhatFollows, which asks the back end and marks the hunt Intermediate, so that the page holds
 * still until new data arrives.
 */
using static Vorniks.CurrentMode;

namespace Vorniks;

/// <summary>
/// The boss hunt's tab in the guild screen. It shows the running hunt, or how the last one ended and when the next one begins.
/// </summary>
public sealed partial class ChallengeScreen : IGuildSubScreen
{
    /// <summary>How many seconds the screen waits for an answer before it says that none has come.</summary>
    const float Patience = 10;

    (string? Id, int Pieces) shownBoss;

    /// <summary>
    /// The last hunt whose beginning or end this screen has asked the back end about. Without this field, the screen would ask in every
    /// frame while the clock is ahead of the server's.
    /// </summary>
    (string? HuntId, BossHuntStatus Status) askedAbout;
    (long Chests, bool IsWaiting) shownRewards;
    /// <summary>
    /// How long the loading part has been visible without a break. OnFrame sets it back to 0 as
    /// soon as the page shows.
    /// </summary>
    float secondsLoading;

    /// <summary>
    /// Blocks taps at first. The page appears where the boss was, and the player may still be tapping there. A stray tap could spend
    /// credits, open a video, or begin a fight that the player has not prepared for.
    /// </summary>
    TapGuard guard;
    /// <summary>
    /// Read once, when the screen is created. After the guard lets go, OnFrame no longer asks it,
    /// so taps are not blocked again on this screen.
    /// </summary>
    bool isGuarded = IsHunt;

    static bool IsLocal => Cheats.Instance.IsLocalChallenge();

    /// <summary>
    /// A local challenge counts as running whatever the hunt's status is, and it can never be
    /// awaited. An Intermediate hunt that is not local is neither.
    /// </summary>
    bool IsHuntOn => IsLocal || Hunts.currentBossHunt?.status == BossHuntStatus.Active;
    bool IsAwaited => !IsLocal && Hunts.currentBossHunt?.status == BossHuntStatus.Pending;
    (long Chests, bool IsWaiting) Rewards => (Inventory.guildChestNumber, Hunts.isWaitingForRewards);

    public override void Bind(GuildScreen parent)
    {
        base.Bind(parent);
        Object.IgnoresPointer = isGuarded;
        HandleBossHuntChanged();
    }

    public void HandleBossHuntChanged()
    {
        // Without a hunt there is nothing to draw, so this asks for one, and UpdateUI shows the
        // loading part in the meantime.
        if (Hunts.currentBossHunt == null) Guilds.RefreshBossHunt(forceRefresh: true);
        UpdateUI();
    }

    /// <summary>If a hunt has just begun or ended, the page stays as it is until the back end has answered.</summary>
    public void UpdateUI()
    {
        UpdateOpenGuildChestButton();
        if (Hunts.currentBossHunt is not { } hunt) contentParent.Active = false;
        else if (IsHuntOn || IsAwaited) Show(hunt);
        // An Intermediate hunt leaves contentParent untouched above, so the loading part appears
        // for it only if no page was showing before.
        loadingParent.Active = !contentParent.Active;
    }

    public void UpdateRulesList()
    {
        var stage = Hunts.currentChallenge;
        // A name without a translation falls back to the general title, so that players do not see
        // a raw key.
        challengeName.Key = stage == null ? null : Locale.StringExists(stage.challengeName) ? stage.challengeName : "BOSS_FIGHT";
        // Rules without a description are dropped before the numbering. If the second of three is
        // empty, the others are numbered 1 and 2, without a gap.
        var lines = (stage?.rules ?? [])
            .Select(rule => string.Format(ChallengeManager.GetRuleDescription(rule.Key, shortDescription: false), rule.Value))
            .Where(line => line != "")
            .Select((line, index) => Locale.GetString("NAMED_VALUE", OutsideText.Yellow(Locale.GetString("GUILD_BATTLE_INTEL_ITEM", index + 1)), line));
        challengeRules.Text = string.Join('\n', lines);
    }

    public void UpdateHuntInfo(BossHunt? hunt)
    {
        huntInfoParent.Active = hunt != null;
        if (hunt == null) return;
        var tier = IsLocal ? Hunts.currentTier : hunt.tier;
        currentTier.Bind("TIER_PARAMETER", tier);
        currentTier.Colour = Theme.TierColour(tier);
        reward.Text = Locale.GetString("HUNT_REWARD", hunt.rewardPercentage, BossHunt.GetRewardType(hunt.rewardType));
    }

    public void UpdateCupsInfo()
    {
        if (Hunts.currentBossHunt is not { } hunt) return;
        var (most, next) = (hunt.GetMaxCups(), hunt.GetNextCupsRewardRequirement());
        // A next requirement of 0 hides the row, while -1 keeps it and says that the last reward
        // has been reached.
        cupsParent.Active = most != 0 && next != 0;
        nextCupsMilestone.Bind(next == -1 ? "MAX_REWARDS" : "NEXT_REWARD_AT", next);
        cupProgress.Label.Text = $"{hunt.currentCups}/{most}";
        // The cast comes before the division: 30 of 120 cups gives 0.25, where whole-number
        // division would give 0.
        cupProgress.Value = (float)hunt.currentCups / most;
    }

    public void RefreshContributions() => contributors.Show(Hunts.ShownHunt?.currentWins ?? []);

    public void UpdateOpenGuildChestButton()
    {
        // Remembers what is being drawn, so that OnFrame calls this method again only after the
        // chest count or the waiting flag has changed.
        shownRewards = Rewards;
        var (chests, isWaiting) = shownRewards;
        openGuildChestButton.Active = chests > 0;
        openGuildChestButton.Icon = $"chests/chest_guild_{Inventory.NextGuildChestTier + 1}_icon";
        viewAllRewardsButton.Active = chests == 0 && !isWaiting;

        (rewardHint.Key, rewardHint.Colour) = chests > 0 ? ("HUNT_CHEST_HINT", Theme.Highlight)
            : isWaiting ? ("HUNT_REWARD_ON_WAY", Theme.Good)
            : !Game.IsFeatureUnlocked("blessings") ? ("UNLOCK_BLESSINGS", Theme.Muted)
            : !Game.IsFeatureUnlocked("offerings") ? ("UNLOCK_ADVANCED_BLESSINGS", Theme.Muted)
            : ((string?)null, Theme.Muted);
        // The hint disappears only when there is no chest, no reward on its way, and both features
        // are unlocked.
        rewardHint.Active = rewardHint.Key != null;
    }

    protected override void OnCreated() => Observe(ChallengeManager.Changed, HandleBossHuntChanged);

    protected override void OnEnabled()
    {
        // Draws what is already known straight after this request. A newer answer arrives through
        // ChallengeManager.Changed.
        Guilds.RefreshBossHunt(forceRefresh: false);
        UpdateUI();
    }

    protected override void OnFrame(float seconds)
    {
        if (isGuarded) Object.IgnoresPointer = isGuarded = guard.Holds(seconds, pause: .4f);
        secondsLoading = loadingParent.Active ? secondsLoading + seconds : 0;
        noAnswer.Active = secondsLoading > Patience;
        loadingMarker.Active = !noAnswer.Active;
        if (Rewards != shownRewards) UpdateOpenGuildChestButton();
        // An Intermediate hunt stops here, so its countdown stands still and AskWhatFollows does
        // not run for it again.
        if (Hunts.currentBossHunt is not { } hunt || !IsHuntOn && !IsAwaited) return;

        var left = Clock.Until(IsHuntOn ? hunt.endTime : hunt.startTime);
        timeLeft.SetCountdown(left);
        if (IsHuntOn)
        {
            fightAgainTimer.SetCountdown(Clock.Until(hunt.timer.nextFightTime));
            // The wait plaque should show exactly when the fight is not due, so equal values mean
            // that it is out of date. When the wait ends, IsFightDue turns true while the plaque
            // is still active, and the buttons are refreshed.
            if (waitParent.Active == hunt.timer.IsFightDue || fightCost.Value != hunt.timer.GetFightCost()) UpdateFightButtons(hunt.timer);
        }
        // A running hunt is also over when the boss has no lives left, even if there is time on
        // the clock.
        if (left <= TimeSpan.Zero || IsHuntOn && hunt.livesLeft == 0) AskWhatFollows(hunt);
    }

    void AskWhatFollows(BossHunt hunt)
    {
        if (askedAbout != (hunt.bossHuntID, hunt.status)) Guilds.RefreshBossHunt(forceRefresh: true);
        // Has to be stored before the status changes below. If the server's clock is behind and it
        // sends the same hunt with the same status again, the pair matches and no second request
        // goes out.
        askedAbout = (hunt.bossHuntID, hunt.status);
        if (!IsLocal) hunt.status = BossHuntStatus.Intermediate;
    }

    void Show(BossHunt hunt)
    {
        var (isRunning, last) = (IsHuntOn, Hunts.previousBossHunt);
        contentParent.Active = true;
        rulesParent.Active = fightParent.Active = bossName.Active = isRunning;
        changeDifficultyParent.Active = !isRunning;
        bossHuntSuccess.Active = !isRunning && last?.status == BossHuntStatus.Won;
        bossHuntFailed.Active = !isRunning && last?.status == BossHuntStatus.Failed;
        timeTitle.Key = isRunning ? "HUNT_ENDS_IN" : "HUNT_STARTS_IN";
        UpdateHuntInfo(isRunning ? hunt : last);
        ShowBoss();
        RefreshContributions();

        var (lives, total) = (Hunts.bossChallengeLivesLeft, Hunts.bossChallengeTotalLives);
        bossLivesLeft.Active = isRunning || last != null;
        bossLivesLeft.Label.Bind("GUILD_BATTLE_BOSS_LIVES", lives, total);
        bossLivesLeft.Value = (float)lives / total;

        if (isRunning)
        {
            UpdateRulesList();
            UpdateFightButtons(hunt.timer);
        }
        else
        {
            // UpdateFightButtons sets this plaque but runs only during a hunt, so a plaque left
            // from the fight would otherwise stay.
            waitParent.Active = false;
            nextChallengeTier.Bind("GUILD_BATTLE_DIFFICULTY_TIER", hunt.tier);
            UpdateCupsInfo();
        }
    }

    // Creates the boss again only if it looks different, so that a poll does not interrupt its breathing.
    void ShowBoss()
    {
        var id = ChallengeManager.GetCurrentBossID();
        // An unknown boss is replaced by the default one, so that the page still has a picture.
        if (Graphics.GetMonsterLook(id) == null)
        {
            Log.Warning($"[ChallengeScreen] There is no boss called {id}.");
            id = GameManager.DefaultGuildBoss;
        }
        if (Scene.GetMonsterView(id) is not SpineGuildMonsterGraphicalObject boss)
        {
            Log.Warning("[ChallengeScreen] Invalid graphical object received.");
            return;
        }
        // The number of lost pieces is part of the look, so the same boss is drawn again after it
        // loses another piece. The two early returns above leave shownBoss alone, so the next call
        // tries again.
        var look = (id, boss.LostPieces.Count());
        if (look == shownBoss) return;
        shownBoss = look;
        bossName.Key = Game.MonsterRow(id)?["monsterName"];
        monster.SetBoss(boss);
        monster.UpdateProgress(playAnim: true);
    }

    void UpdateFightButtons(BossHuntTimer timer)
    {
        var cost = timer.GetFightCost();
        winNoted.Active = Hunts.IsWinUnreported;
        victory.Active = Hunts.hasWonLastFight;
        var shards = Hunts.currentBossHunt?.GetCurrentPlayerShards() ?? 0;
        if (victory.Active) victory.Compose(() => Locale.GetString("HUNT_VICTORY", Locale.NumberText(shards)));
        defeat.Active = Hunts.bossLifeAfterDefeat != null;
        // Rounds up, so that a boss with 0.2 left is not said to have 0.
        if (Hunts.bossLifeAfterDefeat is { } left)
            defeat.Bind(Scene.abilityBar.IsAnyAbilityCharged() ? "HUNT_DEFEAT" : "HUNT_DEFEAT_PLAIN", Math.Ceiling(left));
        var neglected = Hunts.CountNeglectedSockets();
        emptySockets.Active = neglected > 0;
        emptySockets.Bind("HUNT_SOCKETS", neglected);
        bossRecovers.Refresh();
        // With a free fight and a win still unreported, neither fight button shows, only the note
        // about the win.
        fightNowButton.Active = cost < 1 && !winNoted.Active;
        fightAgainButton.Active = cost >= 1;
        (fightCost.Value, fightCost.Affordable) = (cost, cost <= Inventory.totalCredits);
        waitParent.Active = !timer.IsFightDue;
        watchVideoButton.Active = cost >= 1 && timer.canWatchAds;
        // Divides by 60 and keeps one decimal: a reduction of 450 reads 7.5.
        watchVideoButton.Text = Locale.GetString("GUILD_BATTLE_DECREASE_TIMER", Math.Round(timer.GetAdViewReduction() / 60, 1));
    }
}
