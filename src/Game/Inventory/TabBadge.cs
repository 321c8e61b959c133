namespace Vorniks;

/// <summary>The count on a tab of the inventory.</summary>
public sealed class TabBadge : Badge
{
    readonly Label found;
    readonly Picture rising;

    public TabBadge()
    {
        (Offset, Count) = (new(0, 2), 0);
        found = Add(new Label(Theme.Tag, "NEW_MARKER")
        {
            Upper = true, Floats = true, Anchor = Anchor.Left, Width = 140, Offset = new(-138, 0), Align = TextAlign.Right, Active = false,
        });
        rising = Add(new Picture("hud/arrow_right", 44)
        {
            Floats = true, Anchor = Anchor.Left, Offset = new(-44, 0), Rotation = 90, Tint = Theme.Good, Active = false,
        });
    }

    /// <summary>True if something new has come in since the tab was last opened.</summary>
    public bool IsNew => found.Active || rising.Active;

    /// <summary>Marks new items with the word "new". Levels that were found or have become affordable only get an arrow.</summary>
    public void ShowNews(bool items, bool levels) => (found.Active, rising.Active) = (items, levels && !items);
}
