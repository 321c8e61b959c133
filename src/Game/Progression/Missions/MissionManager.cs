using static Vorniks.CurrentMode;
using static Vorniks.Mission.State;

namespace Vorniks;

/// <summary>The milestones of the player's own run. One that has been reached stays so, even where his level falls back.</summary>
public sealed class MissionManager : Manager<MissionManager>
{
    /// <summary>By level.</summary>
    public readonly List<Mission> missions = [];
    public readonly Dictionary<string, Mission> missionMap = [];

    /// <summary>The one before <see cref="currentMission"/>.</summary>
    public Mission? previousMission { get; private set; }

    /// <summary>The next to reach; null when all are.</summary>
    public Mission? currentMission { get; private set; }

    public int unclaimedMissions { get; private set; }

    /// <summary>The last that was reached, until its window may open. The others wait in the list.</summary>
    public Mission? Celebrated { get; private set; }

    /// <summary>Before the saved game is read.</summary>
    public void Initialize()
    {
        var rows = CSVLoader.LoadMultiple("GameDesign/missions").Select(row => new Mission(row));
        var valid = rows.Where(mission => mission.unlockLevel != 0 && mission.rewardStr != "").ToList();
        missions.Clear();
        missions.AddRange(valid.OrderBy(mission => mission.unlockLevel));
        foreach (var mission in valid) missionMap[mission.missionId] = mission;
    }

    public void ResetMissions()
    {
        foreach (var mission in missions) mission.state = Locked;
    }

    public void Update()
    {
        if (currentMission != null && GetCurrentLevel() >= currentMission.unlockLevel)
            CheckMissions(duringRuntime: true, checkFutureMissions: false);
        if (Celebrated == null || !CurrentMode.IsBounty || Game.minimizeDate != default) return;
        if (!Scene.MayShowReward) return;

        // Who has claimed it from the list meanwhile needs no window any more.
        if (Celebrated.state == Completed) MissionCompleteScreen.Spawn();
        Celebrated = null;
    }

    /// <param name="duringRuntime">Celebrates a reward that has just been reached.</param>
    /// <param name="checkFutureMissions">For a loaded game: ticks off the equipment ahead that the player owns already.</param>
    public void CheckMissions(bool duringRuntime, bool checkFutureMissions)
    {
        var level = GetCurrentLevel();
        var before = currentMission;
        previousMission = null;
        currentMission = null;
        unclaimedMissions = 0;
        foreach (var mission in missions)
        {
            if (level >= mission.unlockLevel || WasReached(mission))
            {
                if (mission.state is Locked or Pending) Reach(mission);
                if (mission.state == Completed) unclaimedMissions++;
                if (currentMission == null) previousMission = mission;
                continue;
            }

            // His level may have fallen behind one that he has claimed: the next stays the one that he was told of.
            if (checkFutureMissions && IsOwned(mission)) mission.state = Claimed;
            if (mission.state == Claimed) continue;
            currentMission ??= mission;
            mission.state = mission == currentMission ? Pending : Locked;
        }

        if (duringRuntime && currentMission != before && previousMission is { state: Completed }) Celebrated = previousMission;
    }

    /// <summary>From the previous mission to the current one, 0 to 1.</summary>
    public float GetProgress()
    {
        if (currentMission == null) return 1;
        var start = previousMission?.unlockLevel ?? 0;
        return Math.Clamp((float)(GetCurrentLevel() - start) / Math.Max(1, currentMission.unlockLevel - start), 0, 1);
    }

    /// <summary>The share of the missions that have been reached.</summary>
    public float ComputeCompletion() => (float)missions.Count(mission => mission.state >= Completed) / Math.Max(1, missions.Count);

    /// <summary>The level that counts for missions: the record, or where the player stands.</summary>
    public static int GetCurrentLevel()
    {
        // An elite closes its level, which so counts as passed before the game has moved on.
        var isPassed = IsBounty
            && Game.currentLevel?.GetCurrentMonster() is { monsterType: MonsterType.Elite, IsBeaten: true };
        return Math.Max(Game.GetDisplayLevelForBountyLevel(Game.maxBountyLevelReached), Game.DisplayLevel + (isPassed ? 1 : 0));
    }

    // Equipment may have been ticked off because it came from elsewhere.
    static bool WasReached(Mission mission) => mission.state == Completed || (mission.state == Claimed && !mission.unlocksEquipment);

    static bool IsOwned(Mission mission) => mission.Equipment is { IsUnlocked: true };

    static void Reach(Mission mission)
    {
        mission.state = mission.unlocksFeature || IsOwned(mission) ? Claimed : Completed;
        if (mission.state == Claimed) Analytics.SendMissionRewardClaimed(mission);
        Achievements.OnMissionCompleted();
    }
}
