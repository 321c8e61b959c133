namespace Vorniks;

/// <summary>A part of the store below its heading. It keeps its own countdowns running.</summary>
public abstract class StoreSection : Column
{
    /// <summary>The ink of a card reaches beyond it, and a pager must not cut it.</summary>
    internal static Edges PageMargin => (8, 8, 8, 14);

    protected StoreSection(string titleKey, string icon)
    {
        (Gap, Icon) = (Theme.Gap, icon);
        Heading = Add(new Row
        {
            Gap = 14, Height = 108, Margin = (8, 14, 0, -10),
            Children =
            [
                new Picture(icon, Theme.Icon),
                new Label(Theme.Plate, titleKey) { Upper = true },
                new Block(Theme.Line) { Grow = 1, Height = 4 },
            ],
        });
    }

    public string Icon { get; }

    /// <summary>Something in it costs nothing, and waits to be taken.</summary>
    public virtual bool HasGift => false;

    protected Row Heading { get; }

    /// <summary>When the store is shown, and whenever its goods, its prices or the player's means have changed.</summary>
    public abstract void Refresh();

    protected Row AddRow(params Widget[] cards) => Add(new Row { Gap = Gap, Children = cards });
}
