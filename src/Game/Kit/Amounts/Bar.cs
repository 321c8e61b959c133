namespace Vorniks;

/// <summary>A bar that shows a fraction of something: life, progress, time.</summary>
public class Bar : Widget
{
    const float Rim = 10;

    /// <summary>How fast the pale trail shrinks, as a fraction per second.</summary>
    const float TrailSpeed = 4;

    readonly Sprite? frame = Theme.Frame("ui/bar_frame"), white = Theme.Frame("ui/bar_fill_white");
    Sprite? fill;
    (float Share, double Time) trailStart;

    /// <param name="height">Should be 64 or more if the bar has a label.</param>
    public Bar(Hue hue = Hue.Gold, float height = 52)
    {
        Hue = hue;
        Height = height;
        MinWidth = 160;
    }

    public Hue Hue
    {
        get;
        set => (field, fill) = (value, value.BarFill());
    }

    /// <summary>Replaces the hue, for example with the colour of a tier or an element.</summary>
    public Colour? Colour { get; set; }

    /// <summary>From 0 to 1.</summary>
    public float Value
    {
        get;
        set
        {
            value = float.IsNaN(value) ? 0 : Math.Clamp(value, 0, 1);
            if (value == field) return;
            if (Trails) trailStart = (value < field ? Trail : 0, Time.Now);
            field = value;
        }
    }

    /// <summary>If true, the part that was just lost stays visible for a moment: pale, but dark enough for white text.</summary>
    public bool Trails { get; set; }

    /// <summary>How many parts the bar is divided into by notches.</summary>
    public int Segments { get; set; }

    /// <summary>A label in the middle of the bar, created when it is first asked for.</summary>
    public NumberLabel Label =>
        field ??= Add(new NumberLabel(Theme.SmallLabel) { Text = "", Floats = true, Margin = (Theme.Gap, 0, Theme.Gap, 2) });

    float Trail => Value + Math.Max(0, trailStart.Share - Value) * MathF.Exp(-TrailSpeed * (float)(Time.Now - trailStart.Time));

    protected override void OnDraw(DrawList list)
    {
        if (frame == null || white == null || fill == null) return;
        var inner = Bounds.Inside(Rim);
        list.Sprite(frame, inner, Tint);
        if (Trails && Trail > Value + .002f) list.Sprite(white, inner, Tint with { A = Tint.A * .45f }, Fill.FromLeft, Trail);
        list.Sprite(Colour == null ? fill : white, inner, Tint * (Colour ?? Engine.Colour.White), Fill.FromLeft, Value);
        for (var i = 1; i < Segments; i++)
            list.Rectangle(inner with { X = inner.X + inner.Width * i / Segments - 2, Width = 4 }, Theme.Ink with { A = .55f });
    }
}
