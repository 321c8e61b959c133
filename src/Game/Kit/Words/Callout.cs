namespace Vorniks;

/// <summary>A small panel whose arrow points at something.</summary>
public class Callout : Column
{
    const float Distance = 34, ArrowRoom = 48;

    readonly Picture arrow;

    public Callout()
    {
        Floats = true;
        Anchor = Anchor.Centre;
        Background = "ui/tooltip";
        Padding = (32, 24);
        arrow = Add(new Picture("ui/tooltip_arrow") { Floats = true });
    }

    /// <summary>
    /// Opens the panel in front of its siblings: above the area, or below if there is no room above. Fill the panel first.
    /// </summary>
    /// <param name="area">In world units.</param>
    public void PointAt(Rect area)
    {
        Active = true;
        SetAsLastSibling();

        var size = PreferredSize();
        var around = new Rect(area.Min * Camera.PixelsPerUnit, area.Size * Camera.PixelsPerUnit);
        var room = Rect.Around(Vector2.Zero, Camera.Size).Inside(Theme.Gap);
        var side = around.Top + Distance + size.Y <= room.Top ? 1 : -1;
        var x = Math.Clamp(around.Centre.X, room.X + size.X / 2, room.Right - size.X / 2);
        Position = new Vector2(x, around.Centre.Y + side * (around.Height / 2 + Distance + size.Y / 2)) / Camera.PixelsPerUnit;

        var reach = Math.Max(0, size.X / 2 - ArrowRoom);
        (arrow.Offset, arrow.Scale) = (new(Math.Clamp(around.Centre.X - x, -reach, reach), -side * (size.Y / 2 + 12)), new(1, side));
        this.Pop(from: .7f);
    }

    /// <summary>True if the player has pressed somewhere in this step, but neither on the panel nor on anything that opens it.</summary>
    public bool IsPressedAway<TOpener>() where TOpener : class =>
        Input.Pressed && (Input.ObjectAt(Input.Position) is not { } hit || !hit.IsWithin(this) && hit.FindAbove<TOpener>() == null);
}
