namespace Vorniks;

/// <summary>Live events. None come from the server yet.</summary>
public sealed class GameEventsManager : Manager<GameEventsManager>
{
    public GameEvent? currentEvent;

    public void Initialize() { }
}
