namespace Vorniks;

// The words of a hint, as seen from the tip of its finger. Where they are apart from the hand, a dotted line joins them.
partial class Pointer
{
    const float DotStep = .5f, LeastGap = 1.1f, ReachOfPalm = .9f;

    /// <summary>Where the bubble's tail ends, from its corner, and the middle of the glove, from the tip of the finger.</summary>
    static readonly Vector2 Tail = new(.3f, .1f), Palm = new(.9f, 1.1f);

    readonly Picture[] dots = new Picture[32];

    /// <summary>The words stay where they are read while the hand moves, clear of what it shows. After <see cref="SetPosition"/>.</summary>
    /// <param name="place">In the world. Where the hand comes near it, they give way upwards.</param>
    public void KeepWordsAt(Vector2 place)
    {
        var (x, y) = ((place.X - Tip.X) * Object.Scale.X, Math.Max(AboveHand, place.Y - Tip.Y));
        if (Object.Scale.Y > 0) PutWords(new(x, y), UsualRoom);
    }

    /// <param name="place">From the tip of the finger to the tail of the bubble, in the world.</param>
    void PutWords(Vector2 place, float room)
    {
        messageBubble.Width = room;
        messageBubble.Offset = place * Camera.PixelsPerUnit;
        messageText.Scale = Object.Scale;

        var tail = place + Tail;
        var (way, gap) = (Vector2.Normalize(Palm - tail), Vector2.Distance(Palm, tail) - ReachOfPalm);
        for (var i = 0; i < dots.Length; i++)
        {
            var distance = (i + .7f) * DotStep;
            dots[i].Active = messageBubble.Active && gap > LeastGap && distance < gap;
            dots[i].Offset = (tail + way * distance) * Camera.PixelsPerUnit;
        }
    }
}
