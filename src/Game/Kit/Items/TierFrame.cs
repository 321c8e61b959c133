namespace Vorniks;

/// <summary>The picture of an item in the frame of its tier.</summary>
public class TierFrame : Widget
{
    public TierFrame(Sprite? icon = null, int tier = 1, float size = Theme.CellSize)
    {
        Width = size;
        Height = size;
        Anchor = Anchor.Centre;
        Padding = size * .1f;
        // Leaves space for the gems and fins that stick out of the frame.
        Margin = size * .05f;
        Picture = Add(new Picture { Anchor = Anchor.Fill });
        (Icon, Tier) = (icon, tier);
    }

    public Picture Picture { get; }

    /// <summary>A long picture, such as a gun, is rotated, because it has more space diagonally.</summary>
    public Sprite? Icon
    {
        get => Picture.Sprite;
        set
        {
            var isLong = value?.Size.X > value?.Size.Y * 1.3f;
            Picture.Sprite = value;
            Picture.Rotation = isLong ? 30 : 0;
            Picture.Scale = new(isLong ? 1.3f : 1);
        }
    }

    public int Tier
    {
        get;
        set => (field, Background) = (value, Theme.TierFrame(value, Legendary, Width ?? Theme.CellSize));
    }

    public bool Legendary
    {
        get;
        set => (field, Background) = (value, Theme.TierFrame(Tier, value, Width ?? Theme.CellSize));
    }
}
