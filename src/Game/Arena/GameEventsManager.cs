namespace Vorniks;

/// <summary>Live events. None come from the server yet.</summary>
public sealed class GameEventsManager : Manager<GameEventsManager>
{
    public GameEvent? currentEvent;
    public int cachedEventId = -1, previousEventId = -1, eventsPlayed;

    public void Initialize() { }
}
