namespace Vorniks;

/// <summary>A button at the edge of the battle, with an icon, its name, and a line below for its state if it has one.</summary>
public class FeatureButton : SceneButton
{
    const float PlainHeight = 172, StateHeight = 216, LockedScale = .84f;

    public readonly Label caption;

    readonly Picture glow = new("ui/rays", 340) { Floats = true, Tint = Theme.Highlight, Active = false };

    // Opaque, because the backgrounds have bright signs in the same area.
    readonly Widget plaque = new() { Background = Theme.Card, Margin = (0, 14, 0, 0) };

    /// <summary>Creates a button that is hidden at first.</summary>
    public FeatureButton(Sprite? icon, string nameKey) : base(icon)
    {
        label.Upper = true;
        label.Style = Theme.Tag with { Colour = Colour.White };
        ShowsState = false;
        Active = false;
        (picture.Width, picture.Height) = (120, 120);
        state.Background = null;
        state.Margin = (5, 0, 5, 14);
        label.Width = 166;
        caption = Add(new Label(Theme.Tag with { Colour = Colour.White, Size = 32 }, nameKey)
        {
            Upper = true, Anchor = Anchor.AcrossTop, Height = 44, Margin = (5, 114, 5, 0),
        });
        Add(plaque).SetAsFirstSibling();
        Add(glow).SetAsFirstSibling();
    }

    /// <summary>Shows rays behind the icon, as a sign that there is something to collect.</summary>
    public bool Glows { get => glow.Active; set => glow.Active = value; }

    /// <summary>True if the feature is not available yet. The button is then small, dark and grey.</summary>
    public bool Locked
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            picture.Grey = value;
            picture.Tint = value ? Theme.Unlit : Colour.White;
            (caption.Colour, plaque.Background) = value ? (Theme.Unlit, Theme.Inset) : (Colour.White, Theme.Card);
            Scale = new(value ? LockedScale : 1);
        }
    }

    /// <summary>Without a state, the button has no line below its name.</summary>
    public bool ShowsState
    {
        get => state.Active;
        set => (state.Active, Height) = (value, value ? StateHeight : PlainHeight);
    }

    public void SetState(string key, Colour colour)
    {
        label.Key = key;
        label.Colour = colour;
        ShowsState = true;
    }

    // Each of the twelve rays moves to the place of the next one, and then they rest: pictures at rest are not painted again.
    protected override void OnDraw(DrawList list) => glow.Rotation = 30 * Ease.InOutSine.At(Math.Min(1, (float)(Time.Now % 4)));
}
