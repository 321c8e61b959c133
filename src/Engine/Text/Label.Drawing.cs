namespace Vorniks.Engine;

partial class Label
{
    TextLayout? layout;
    bool isRead;
    Vector2? fittedTo;
    Colour? ownColour;

    /// <summary>True if the text is too large for its box even at its smallest size, and is therefore cut off.</summary>
    public bool IsCut => Settled().IsCut;

    /// <summary>The label's letters in their final places, after any pending layout of the widgets.</summary>
    internal TextLayout Settled()
    {
        LayOutNow();
        return Fitted();
    }

    protected override Vector2 Measure(float room)
    {
        fittedTo = null;
        return Vector2.Max(Read().Measure(Wraps ? room : float.PositiveInfinity), base.Measure(room));
    }

    protected override void OnDraw(DrawList list)
    {
        base.OnDraw(list);
        if (length == 0 || Colour.A <= 0 || list.PixelsPerUnit <= 0) return;
        var (fitted, box) = (Fitted(), Bounds.Inside(Padding));
        var share = VerticalAlign switch { VerticalAlign.Top => 0, VerticalAlign.Bottom => 1, _ => .5f };
        var spare = box.Height - fitted.Height;
        var corner = new Vector2(box.X, box.Top - spare * (spare < 0 ? .5f : share));
        new TextPainter(list, fitted, Style) { Colour = Colour, Tint = Tint, Struck = Struck }.Draw(corner);
    }

    void Invalidate()
    {
        (isRead, fittedTo) = (false, null);
        if (Width == null || Height == null) InvalidateLayout();
    }

    TextLayout Read()
    {
        layout ??= new();
        if (!isRead) layout.Read(Letters, Style, Rich, Upper);
        isRead = true;
        return layout;
    }

    TextLayout Fitted()
    {
        var box = Bounds.Inside(Padding).Size;
        if (fittedTo == box) return layout!;
        var fitted = Read();
        fitted.Fit(box, Wraps, Align);
        (fittedTo, isRead) = (box, !fitted.IsCut);
        return fitted;
    }
}
