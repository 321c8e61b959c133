namespace Vorniks;

// Places the words of a hint, relative to the fingertip. If they are far from the hand, a dotted line connects them.
partial class Pointer
{
    const float DotStep = .5f, LeastGap = 1.1f, ReachOfPalm = .9f;

    /// <summary>
    /// The end of the bubble's tail relative to the bubble's corner, and the middle of the glove relative to the fingertip.
    /// </summary>
    static readonly Vector2 Tail = new(.3f, .1f), Palm = new(.9f, 1.1f);

    readonly Picture[] dots = new Picture[32];

    /// <summary>Keeps the words in one place while the hand moves. Call it after <see cref="SetPosition"/>.</summary>
    /// <param name="place">In world coordinates. If the hand comes near this place, the words move up.</param>
    public void KeepWordsAt(Vector2 place)
    {
        var (x, y) = ((place.X - Tip.X) * Object.Scale.X, Math.Max(AboveHand, place.Y - Tip.Y));
        if (Object.Scale.Y > 0) PutWords(new(x, y), UsualRoom);
    }

    /// <param name="place">The bubble's corner, relative to the fingertip, in world units.</param>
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
