namespace Vorniks;

/// <summary>The place of a second achievement service, which a desktop does not have.</summary>
public sealed class GameCenterManager : Manager<GameCenterManager>
{
    /// <summary>At the end of every level. There is nobody to send them to.</summary>
    public void SendScores() { }
}
