namespace Vorniks;

/// <summary>The button of an ability: ready, loading with a ring that closes, or locked.</summary>
public class RoundButton : Pressable
{
    readonly Picture face;
    readonly Picture picture;
    readonly Picture ring;
    readonly string readyFace;

    public RoundButton(Sprite? icon = null, float size = 176, string readyFace = "ui/round_ability_ready")
    {
        Width = size;
        Height = size;
        Anchor = Anchor.Centre;
        this.readyFace = readyFace;
        ring = new Picture("ui/round_ability_ring") { Anchor = Anchor.Fill, KeepsAspect = false, Fill = Fill.Clockwise, Tint = Theme.Neon };
        picture = new Picture(null, size * .76f);
        Label = new Label(Theme.Title) { Width = size * .8f, Height = size * .5f };
        face = Add(new Picture { Anchor = Anchor.Fill, KeepsAspect = false, Children = [ring, picture, Label] });
        Icon = icon;
    }

    /// <summary>The seconds that are left, shown over the icon.</summary>
    public Label Label { get; }

    public Sprite? Icon
    {
        get;
        set
        {
            field = value;
            OnStateChanged();
        }
    }

    public Colour RingColour
    {
        get => ring.Tint;
        set => ring.Tint = value;
    }

    /// <summary>From 0 to 1. At 1 the ability is ready, and the button pops.</summary>
    public float Progress
    {
        get;
        set
        {
            var changes = field >= 1 != value >= 1;
            (field, ring.FillAmount) = (value, value);
            if (!changes) return;
            OnStateChanged();
            if (value >= 1) face.Pop();
        }
    } = 1;

    /// <summary>If true, the icon stays bright while the ring is running: the ability is active, or has another charge.</summary>
    public bool Glows
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            OnStateChanged();
        }
    }

    public bool Locked
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            OnStateChanged();
        }
    }

    protected override void OnStateChanged()
    {
        var isLoading = !Locked && Progress < 1;
        face.Sprite = Locked ? "ui/round_ability_locked" : isLoading ? "ui/round_ability_loading" : readyFace;
        face.Follow(this);
        picture.Sprite = Locked ? "hud/lock" : Icon;
        picture.Opacity = isLoading && !Glows ? .45f : 1;
        ring.Enabled = isLoading;
    }
}
