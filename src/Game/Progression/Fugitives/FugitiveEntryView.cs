namespace Vorniks;

/// <summary>One fugitive on the missions screen. It shows nothing yet.</summary>
public sealed class FugitiveEntryView : Component
{
    public Button actionBtn = null!;
}
