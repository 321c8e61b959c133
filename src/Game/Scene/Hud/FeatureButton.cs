namespace Vorniks;

/// <summary>A button at the edge of the battle with its name across the icon, and a line below for its state if it has one.</summary>
public class FeatureButton : SceneButton
{
    public readonly Label caption;

    readonly Picture glow = new("ui/rays", 300) { Floats = true, Offset = new(0, 34), Tint = Theme.Highlight, Active = false };

    /// <summary>It starts hidden.</summary>
    public FeatureButton(Sprite? icon, string nameKey) : base(icon)
    {
        (Height, label.Upper, ShowsState, Active) = (206, true, false, false);
        caption = Add(new Label(Theme.SmallLabel, nameKey)
        {
            Upper = true, Anchor = Anchor.AcrossBottom, Height = 44, Offset = new(0, 50),
        });
        // The places have bright signs of their own just there.
        Add(new Picture("ui/round_ability_loading", 160) { Anchor = Anchor.Top, Offset = new(0, 10) }).SetAsFirstSibling();
        Add(glow).SetAsFirstSibling();
    }

    /// <summary>Rays behind the icon: there is something to fetch.</summary>
    public bool Glows { get => glow.Active; set => glow.Active = value; }

    /// <summary>Without a state the lower line is gone.</summary>
    public bool ShowsState { get => label.Parent!.Active; set => label.Parent!.Active = value; }

    public void SetState(string key, Colour colour) => (label.Key, label.Colour, ShowsState) = (key, colour, true);

    protected override void OnDraw(DrawList list) => glow.Rotation = (float)(Time.Now * 20 % 360);
}
