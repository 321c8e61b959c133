namespace Vorniks;

/// <summary>The red dot at the upper right corner of its parent. It pops when it appears and when its count grows.</summary>
public class Badge : Widget
{
    /// <summary>Shows "!" until it is given a count.</summary>
    public Badge()
    {
        Floats = true;
        IgnoresPointer = true;
        Anchor = Anchor.TopRight;
        Offset = new(8, 10);
        Background = "ui/badge";
        Height = 52;
        MinWidth = 52;
        Padding = (13, 0, 13, 3);
        Label = Add(new NumberLabel(Theme.SmallLabel, NumberLabel.Whole) { Text = "!" });
    }

    public NumberLabel Label { get; }

    /// <summary>0 hides the badge.</summary>
    public int Count
    {
        get;
        set
        {
            if (value > field) this.Pop(1.4f);
            field = value;
            Label.Value = value;
            Active = value != 0;
        }
    }

    protected override void OnEnabled() => this.PopIn();
}
