namespace Vorniks;

/// <summary>The missions. It loads none yet.</summary>
public sealed class MissionManager : Manager<MissionManager>
{
    public readonly Dictionary<string, Mission> missionMap = [];

    public void Initialize() { }
    public void Update() { }
}
