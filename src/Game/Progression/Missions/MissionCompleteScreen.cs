namespace Vorniks;

/// <summary>Celebrates a mission. It does not open yet.</summary>
public sealed class MissionCompleteScreen : ModalWindow
{
    /// <summary>Null unless it is open.</summary>
    public static MissionCompleteScreen? Instance => Shared.Find<MissionCompleteScreen>();
}
