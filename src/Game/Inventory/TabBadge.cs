namespace Vorniks;

/// <summary>The count on a tab of the inventory.</summary>
public sealed class TabBadge : Badge
{
    readonly Label marker;

    public TabBadge()
    {
        (Offset, Count) = (new(0, 2), 0);
        marker = Add(new Label(Theme.Tag, "NEW_MARKER")
        {
            Upper = true, Floats = true, Anchor = Anchor.Left, Width = 110, Offset = new(-108, 0), Align = TextAlign.Right, Active = false,
        });
    }

    /// <summary>Some of it came since the tab was last opened.</summary>
    public bool IsNew
    {
        get => marker.Active;
        set => marker.Active = value;
    }
}
