namespace Vorniks;

/// <summary>An item that can be tapped, in its frame, with a level or amount at the bottom and an element in the corner.</summary>
public class ItemCell : Pressable
{
    readonly Picture corner;
    readonly Picture padlock;
    readonly Picture tick;

    public ItemCell(Sprite? icon = null, int tier = 1, float size = Theme.CellSize)
    {
        Anchor = Anchor.Centre;
        Frame = Add(new TierFrame(icon, tier, size));
        Label = Frame.Add(new NumberLabel(size > Theme.CellSize ? Theme.Price : Theme.SmallLabel)
        {
            Text = "", Floats = true, Anchor = Anchor.AcrossBottom, Margin = (6, 0, 6, 2),
        });
        padlock = Frame.Add(new Picture("hud/lock", size * .5f) { Floats = true, Active = false });
        corner = Frame.Add(new Picture(null, size * .38f) { Floats = true, Anchor = Anchor.TopLeft, Margin = -12 });
        tick = Frame.Add(new Picture("ui/radio", size * .38f)
        {
            Floats = true, Anchor = Anchor.TopRight, Margin = -12, Active = false, Children = [new Picture("hud/check", size * .36f)],
        });
    }

    /// <summary>Holds the icon and the tier.</summary>
    public TierFrame Frame { get; }

    /// <summary>Set its <c>Key</c>, <c>Text</c> or <c>Value</c>.</summary>
    public NumberLabel Label { get; }

    /// <summary>A small picture at the upper left, usually the element.</summary>
    public Sprite? Corner
    {
        get => corner.Sprite;
        set => corner.Sprite = value;
    }

    /// <summary>Shows a green tick, for an item that is equipped, chosen or collected.</summary>
    public bool Ticked
    {
        get => tick.Active;
        set => tick.Active = value;
    }

    /// <summary>Shows the item as a dark silhouette behind a padlock.</summary>
    public bool Locked
    {
        get => padlock.Active;
        set => (padlock.Active, Frame.Picture.Tint) = (value, value ? Theme.Ink with { A = .7f } : Colour.White);
    }

    protected override void OnStateChanged() => Frame.Follow(this);
}
