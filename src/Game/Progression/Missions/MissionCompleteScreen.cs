namespace Vorniks;

/// <summary>Celebrates a mission. It does not open yet: the reward is given at once.</summary>
public sealed class MissionCompleteScreen : ModalWindow
{
    /// <summary>Null unless it is open.</summary>
    public static MissionCompleteScreen? Instance => Shared.Find<MissionCompleteScreen>();

    public static void Spawn()
    {
        MissionManager.Instance.previousMission?.ClaimReward(collectLater: false);
        MissionManager.Instance.CheckMissions(duringRuntime: false, checkFutureMissions: false);
    }

    public void OnCompleted() { }
}
