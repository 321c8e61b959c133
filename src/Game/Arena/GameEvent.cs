namespace Vorniks;

/// <summary>A live event. None come from the server yet.</summary>
public sealed class GameEvent
{
    public int id;

    public string GetEventName() => "";
}
