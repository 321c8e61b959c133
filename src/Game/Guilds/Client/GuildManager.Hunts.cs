namespace Vorniks;

// The requests about boss hunts. ChallengeManager has the rules.
partial class GuildManager
{
    /// <summary>Regular requests for the hunt are at least this many seconds apart. Forced ones do not wait.</summary>
    public const float bossHuntUpdateMinTime = 30;

    const string FightReminder = "guilds_current_fight", HuntReminder = "guilds_next_fight";

    public int totalSuccesfulGuildHunts;

    /// <summary>
    /// The id of the last reward that the player received. The back end keeps offering a reward until the game has reported it as received.
    /// </summary>
    public string? lastRewardId;

    DateTime lastBossHuntRefreshRequest;

    public void RefreshBossHunt(bool forceRefresh)
    {
        if (!forceRefresh && SecondsSince(lastBossHuntRefreshRequest) < bossHuntUpdateMinTime) return;
        StartRoutine(GetBossHunt());
        lastBossHuntRefreshRequest = Clock.Now;
    }

    public IEnumerator<Wait> GetBossHunt()
    {
        var (guild, isWinUnreported) = (activeGuild, Hunts.IsWinUnreported);
        return Send(
            new("guilds/boss_hunt", "[GuildManager] Failed to get current boss hunt: ")
            {
                IsPoll = true, Unreadable = null, LoggedOut = "[GuildManager] GetBossHunt request failed.",
            },
            reply =>
            {
                if (activeGuild != guild) return;
                Hunts.OnBossHuntDataRetrieved(reply);
                // If this request was sent before the report of the win failed, its answer may be too old to show whether the win has
                // counted.
                if (isWinUnreported) Hunts.SettleUnreportedWin();
            });
    }

    /// <param name="failed">
    /// Gets true if the back end refused the report. If it gets false, no answer came, and the win may have counted.
    /// </param>
    public IEnumerator<Wait> SendBossKilled(Action<JsonData>? callback, Action<bool>? failed) => Send(
        new("guilds/boss_hunt/kill", "[GuildManager] send boss kill:") { Form = [] },
        reply => callback?.Invoke(reply),
        failure => failed?.Invoke(failure == Failure.Unreadable));

    /// <param name="id">An id for this purchase. Once the fight has been sold, the hunt's timer lists this id among the purchases.</param>
    public IEnumerator<Wait> BuyFight(string id, Action<bool>? callback) =>
        ChangeTimer("buy_fight", "[GuildManager] Cannot buy fight:", callback, ("purchase", id));

    public IEnumerator<Wait> BossHuntAdWatched(Action<bool>? callback) =>
        ChangeTimer("watch_ad", "[GuildManager] Cannot watch ad:", callback);

    public IEnumerator<Wait> ChangeDifficulty(int difficulty) => Send(
        new("guilds/boss_hunt/difficulty", "[GuildManager] send change difficulty:") { Form = [("difficulty", difficulty.ToString())] },
        reply =>
        {
            Hunts.currentBossHunt?.FromJSON(reply);
            activeGuild?.chat?.PushBossHuntDifficultyChange(Arena.userID, Game.nickname, difficulty);
            NotificationCenter.PostNotification(ChallengeManager.Changed, this);
        });

    public IEnumerator<Wait> GetBossHuntRewardTiers() => Send(
        new("guilds/boss_hunt/rewards", "[GuildManager] Cannot get the rewards of boss hunts: ") { IsStrict = true },
        reply => Hunts.ParseRewardTiers(reply));

    public IEnumerator<Wait> TryClaimRewards() => Send(
        new("profile/blessing_rewards/claim", "[GuildManager] Cannot claim rewards for boss hunts: ")
        {
            Form = lastRewardId == null ? [] : [("received", lastRewardId)], IsStrict = true, IsPoll = true,
        },
        reply =>
        {
            if (activeGuild == null) Log.Warning("[GuildManager] There's no current guild to add reward in.");
            else activeGuild.ParsePendingReward(reply);
        });

    /// <summary>Reminds players who minimise the game of their next fight, or of the next hunt.</summary>
    protected override void OnApplicationPause(bool paused)
    {
        if (!paused)
        {
            NotificationManager.CancelLocalNotification(FightReminder);
            NotificationManager.CancelLocalNotification(HuntReminder);
        }
        else if (activeGuild != null && Hunts.currentBossHunt is { } hunt)
        {
            var nextFight = hunt.timer.nextFightTime;
            if (hunt.status == BossHuntStatus.Pending) Remind(HuntReminder, "GUILD_PN_BOSS_HUNT_STARTED", hunt.startTime);
            else if (hunt.status == BossHuntStatus.Active && nextFight != default && nextFight <= hunt.endTime)
                Remind(FightReminder, "GUILD_PN_BOSS_HUNT_READY", nextFight);
        }
    }

    static void Remind(string key, string textKey, DateTime at)
    {
        NotificationManager.CancelLocalNotification(key);
        var seconds = (long)Clock.Until(at).TotalSeconds;
        if (seconds > 0) NotificationManager.ScheduleLocalNotification(key, "Vorniks", Locale.GetString(textKey), seconds);
    }

    IEnumerator<Wait> ChangeTimer(string path, string failed, Action<bool>? callback, params (string, string)[] form) => Send(
        new("profile/boss_hunt/" + path, failed) { Form = form },
        reply =>
        {
            Hunts.currentBossHunt?.timer.FromJSON(reply);
            callback?.Invoke(true);
        },
        _ => callback?.Invoke(false));
}
