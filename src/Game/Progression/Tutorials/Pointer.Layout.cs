namespace Vorniks;

// The layout is for a target at the lower left, and is mirrored for others. Its origin is the fingertip.
partial class Pointer
{
    const float TapSeconds = .9f, TemporarySeconds = 6 * TapSeconds, HandLength = 235, UsualRoom = 630;

    [Template("Hud/Pointer")]
    static Widget Layout(Pointer pointer)
    {
        var ripple = new Picture("effects/ring", 260) { Floats = true, Tint = Theme.Highlight, Opacity = 0 };
        var glove = new Picture("ui/hand") { Floats = true, Anchor = Anchor.BottomLeft, Pivot = new(.39f, .04f), Offset = new(-74, -10) };
        var hand = new Widget { Floats = true, Children = [glove] };
        var speech = new SpeechBubble { Anchor = Anchor.BottomLeft, Label = { Style = Theme.DarkBody with { Size = Theme.Message.Size } } };
        pointer.messageText = speech.Label;
        pointer.speech = speech;
        pointer.messageBubble = new Widget
        {
            Floats = true, Anchor = Anchor.BottomLeft, Width = UsualRoom, Height = 420, Offset = new(0, HandLength), Children = [speech],
        };
        for (var i = 0; i < pointer.dots.Length; i++) pointer.dots[i] = new Picture("ui/page_dot_on", 22) { Floats = true, Active = false };
        pointer.figure = new Widget
        {
            Children = [.. pointer.dots, ripple, new Widget { Rotation = -28, Children = [hand] }, pointer.messageBubble],
        };
        glove.SetNativeSize();

        ClipCurve[] tap =
        [
            Animate.Y(hand, (0, 46), (.22f, 0, Ease.InQuad), (.36f, 0), (TapSeconds, 46, Ease.OutQuad)),
            Animate.ScaleY(hand, (.2f, 1), (.28f, .88f, Ease.OutQuad), (.5f, 1, Ease.OutBack)),
            Animate.Scale(ripple, (.22f, .15f), (.75f, 1, Ease.OutQuad)),
            Animate.Opacity(ripple, (.21f, 0), (.22f, 1), (.75f, 0, Ease.InQuad)),
        ];
        var fade = Animate.Opacity(pointer.figure, (TemporarySeconds - .3f, 1), (TemporarySeconds, 0));
        pointer.animator = new ClipPlayer(
            new Clip(IdleClip, TapSeconds) { Loops = true, Curves = tap },
            new Clip(TemporaryClip, TemporarySeconds) { Curves = [.. tap.Select(Repeated), fade] })
        {
            Completed = pointer.AnimationComplete,
        };
        return new Widget
        {
            Anchor = Anchor.Centre, Width = 0, Height = 0, Floats = true, IgnoresPointer = true,
            Children = [pointer.figure], Components = [pointer.animator],
        };

        static ClipCurve Repeated(ClipCurve curve) => time => curve(time % TapSeconds);
    }
}
