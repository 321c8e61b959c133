namespace Vorniks;

/// <summary>Stands in for a second achievement service, which does not exist on a desktop.</summary>
public sealed class GameCenterManager : Manager<GameCenterManager>
{
    /// <summary>Called whenever a level is won. Does nothing, because there is no service to send the scores to.</summary>
    public void SendScores() { }
}
