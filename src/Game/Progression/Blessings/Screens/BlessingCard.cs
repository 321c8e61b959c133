/*
 * Shows a blessing as a selectable card with a heading, a picture and a description. Show fills in
 * the blessing, Veil switches between the picture alone and the full card, and OnStateChanged
 * marks the card while the toggle is on.
 */
namespace Vorniks;

/// <summary>One of the two blessings that the player chooses between.</summary>
sealed class BlessingCard : Toggle
{
    readonly Column face;
    readonly Widget tick, thumbRoot;
    readonly BlessingDescription words = new() { MinHeight = 330 };

    public BlessingCard(string headingKey) : base(headingKey)
    {
        Grow = 1;
        tick = new Picture("ui/checkbox_on", Theme.Icon) { Floats = true, Anchor = Anchor.TopRight, Offset = new(18, 12) };
        var heading = new Label(Theme.Label, headingKey) { Upper = true, Colour = Theme.Muted, Margin = (48, 0) };
        thumbRoot = new() { Children = [Thumb] };
        face = Add(new Column { Gap = 24, Padding = (28, 28), Children = [heading, thumbRoot, words, tick] });
        // Gives the new card the look of its current state. This must come after face and tick are
        // assigned, because OnStateChanged uses both.
        OnStateChanged();
    }

    public BlessingThumb Thumb { get; } = new(220);

    public void Show(Blessing blessing)
    {
        Thumb.Show(blessing);
        words.Populate(blessing);
    }

    /// <summary>True hides the description and enlarges the picture, while the picture is still changing. False shows both.</summary>
    public void Veil(bool isVeiled)
    {
        // Running tweens are stopped first, or a reveal still under way would overwrite the veiled
        // scale and offset.
        thumbRoot.CancelTweens();
        words.CancelTweens();
        words.Opacity = 0;
        if (isVeiled) (thumbRoot.Scale, thumbRoot.Offset) = (new(1.5f), new(0, -170));
        else
        {
            thumbRoot.ScaleTo(1, .25f).After(.12f).Eased(Ease.OutCubic);
            thumbRoot.SlideTo(Vector2.Zero, .25f).After(.12f).Eased(Ease.OutCubic);
            // The words appear as the picture settles. Both end at .37: .12 + .25 for the picture,
            // .22 + .15 for the words.
            words.FadeTo(1, .15f).After(.22f);
        }
    }

    protected override void OnStateChanged()
    {
        (face.Background, tick.Active) = (IsOn ? Theme.SelectedRow : Theme.Row, IsOn);
        face.Follow(this);
    }
}
