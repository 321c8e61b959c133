namespace Vorniks;

/// <summary>A part of the store, with a heading. Each section updates its own countdowns.</summary>
public abstract class StoreSection : Column
{
    /// <summary>Leaves room for the outline of the cards, which would otherwise be cut off by a pager.</summary>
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

    /// <summary>Whether the section has something free that the player can take now.</summary>
    public virtual bool HasGift => false;

    protected Row Heading { get; }

    /// <summary>Called when the store is shown, and whenever its goods, its prices or the player's credits have changed.</summary>
    public abstract void Refresh();

    protected Row AddRow(params Widget[] cards) => Add(new Row { Gap = Gap, Children = cards });
}
