namespace Vorniks;

/// <summary>The saved game. Nothing is written yet.</summary>
public sealed class GameStateManager : Manager<GameStateManager>
{
    public void SaveToFile(bool forceRemoteSave) { }
}
