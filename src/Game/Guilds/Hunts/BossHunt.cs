namespace Vorniks;

/// <summary>
/// The back end never sends <see cref="Intermediate"/>. The game sets it when a hunt should have started or ended, until the back end
/// confirms that.
/// </summary>
public enum BossHuntStatus { Pending, Active, Won, Failed, Intermediate }

/// <summary>One hunt of a guild, as the back end last described it.</summary>
public sealed class BossHunt
{
    public string bossHuntID = "";
    public DateTime startTime, endTime;
    public int tier;
    public BossHuntStatus status;

    /// <summary>The guild's bonus after a win, in percent. It replaces the previous bonus of the same type.</summary>
    public double rewardPercentage;
    public ItemType rewardType;

    public List<ChallengeModel> stages = [];
    public int totalLives, livesLeft;
    public readonly BossHuntTimer timer = new();

    /// <summary>The members who have taken lives, and those who have won cups, in the order in which the back end lists them.</summary>
    public List<GuildMember>? currentWins, currentCupContributions;

    public int currentCups;
    public List<AccelerateBossRewardInfo>? accelerateBossRewards;

    int ownWins, ownShards;

    public static BossHunt Read(JsonData data)
    {
        var hunt = new BossHunt();
        hunt.FromJSON(data);
        return hunt;
    }

    public static string GetRewardType(ItemType type) =>
        type is ItemType.Weapon or ItemType.Armor or ItemType.Robot ? GuildManager.RewardStringFromItemType(type) : "ERROR";

    public void FromJSON(JsonData data)
    {
        bossHuntID = data.NeedText("id");
        tier = data.NeedInt("difficulty");
        status = data.NeedText("status") switch
        {
            "pending" => BossHuntStatus.Pending,
            "active" => BossHuntStatus.Active,
            "won" => BossHuntStatus.Won,
            "failed" => BossHuntStatus.Failed,
            _ => status,
        };
        totalLives = data.NeedInt("total_life");
        ReadStatusFromJSON(data);
        rewardType = GuildManager.GuildBonusTypeFromString(data.NeedText("reward_type"));
        rewardPercentage = data["reward_percentage"].Number ?? rewardPercentage;
        startTime = ReadTime(data, "start");
        endTime = ReadTime(data, "end");
        stages = [.. data.NeedItems("stages").Select(ReadStage)];
    }

    /// <summary>Reads the values that change while the hunt is running. Values missing from the answer stay as they were.</summary>
    public void ReadStatusFromJSON(JsonData data)
    {
        if (!data["lives_left"].IsNull) livesLeft = data.NeedInt("lives_left");
        if (data.Has("contributions")) ReadKills(data);
        if (data.Has("timer")) timer.FromJSON(data["timer"]);
        if (data.Has("boss_gauge")) ReadGauge(data["boss_gauge"]);
    }

    /// <summary>
    /// The player's wins in this hunt. They are stored here as well, because the next hunt overwrites
    /// <see cref="GuildMember.currentWins"/>.
    /// </summary>
    public int GetCurrentPlayerWins() => ownWins;

    /// <summary>The shards that the player gets if the guild wins this hunt.</summary>
    public int GetCurrentPlayerShards() => ownShards;

    /// <summary>The cups needed for the next step; 0 if there are no steps, -1 if all have been reached.</summary>
    public int GetNextCupsRewardRequirement() =>
        accelerateBossRewards == null ? 0 : accelerateBossRewards.Find(step => step.cupsRequired > currentCups)?.cupsRequired ?? -1;

    public int GetMaxCups() => accelerateBossRewards?.Max(step => (int?)step.cupsRequired) ?? 0;

    void ReadKills(JsonData data)
    {
        currentWins = ReadMembers(data, (member, entry) =>
            (member.currentWins, member.currentShards) = (entry.NeedInt("kills"), entry["shards"].Int ?? 0));
        var own = currentWins.Find(member => member.IsLocalPlayer);
        (ownWins, ownShards) = (own?.currentWins ?? 0, own?.currentShards ?? 0);
        Hunts.onContributionsChanged?.Invoke();
    }

    void ReadGauge(JsonData gauge)
    {
        currentCupContributions = ReadMembers(gauge, (member, entry) => member.currentCups = entry.NeedInt("cups"));
        currentCups = gauge.NeedInt("cups");
        accelerateBossRewards ??=
            [.. gauge.Need("reward_structure").Members.Select(step => AccelerateBossRewardInfo.FromJSON(step.Name, step.Value))];
    }

    ChallengeModel ReadStage(JsonData data)
    {
        var stage = new ChallengeModel { tier = tier };
        stage.FromJSON(data);
        return stage;
    }

    // Members who have left the guild are skipped.
    static List<GuildMember> ReadMembers(JsonData data, Action<GuildMember, JsonData> fill)
    {
        List<GuildMember> members = [];
        foreach (var entry in data.NeedItems("contributions"))
        {
            if (Guilds.activeGuild?.GetMemberById(entry.NeedText("player_id")) is not { } member) continue;
            fill(member, entry);
            members.Add(member);
        }
        return members;
    }

    static DateTime ReadTime(JsonData data, string which)
    {
        var value = data[which + "_time"];
        if (value.StampDate is { } time) return time;
        Log.Warning($"[BossHunt] Cannot parse {which} time.{value} is not a date.");
        return DateTime.MinValue;
    }
}
