namespace Vorniks;

/// <summary>A button at the edge of the battle whose lower line tells a state, so that its name stands across the icon.</summary>
public sealed class FeatureButton : SceneButton
{
    public readonly Label caption;

    readonly Picture glow = new("ui/rays", 230) { Floats = true, Offset = new(0, 30), Tint = Theme.Highlight, Active = false };

    public FeatureButton(Sprite? icon, string nameKey) : base(icon)
    {
        Height = 192;
        caption = Add(new Label(Theme.SmallLabel, nameKey) { Upper = true, Anchor = Anchor.AcrossBottom, Height = 44, Offset = new(0, 50) });
        Add(glow).SetAsFirstSibling();
    }

    /// <summary>Rays behind the icon: there is something to fetch.</summary>
    public bool Glows { get => glow.Active; set => glow.Active = value; }

    /// <summary>Without a state the lower line is gone.</summary>
    public bool ShowsState { get => label.Parent!.Active; set => label.Parent!.Active = value; }

    public void SetState(string key, Colour colour) => (label.Key, label.Colour) = (key, colour);

    protected override void OnDraw(DrawList list) => glow.Rotation = (float)(Time.Now * 20 % 360);
}
