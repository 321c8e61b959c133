namespace Vorniks;

/// <summary>The window of a live event. It does not open yet.</summary>
public sealed class EventView : ModalWindow
{
    /// <summary>Null unless it is open.</summary>
    public static EventView? Instance => Shared.Find<EventView>();
}
