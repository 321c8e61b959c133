namespace Vorniks;

/// <summary>One entry of a list: usually a picture, a column of words that grows, and a button.</summary>
public class ListRow : Row
{
    public ListRow()
    {
        Background = Theme.Row;
        Gap = 24;
        Padding = (24, 18);
        MinHeight = Theme.TouchHeight;
    }

    /// <summary>True adds a golden frame, for an equipped item or the player's own line.</summary>
    public bool Selected
    {
        get;
        set => (field, Background) = (value, Frame(value, Locked));
    }

    public bool Locked
    {
        get;
        set => (field, Background) = (value, Frame(Selected, value));
    }

    static Sprite? Frame(bool selected, bool locked) => locked ? Theme.LockedRow : selected ? Theme.SelectedRow : Theme.Row;
}
