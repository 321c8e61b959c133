namespace Vorniks.Engine;

/// <summary>
/// Decides which pictures a frame goes without while their page is being decoded. An icon that comes three frames after its window
/// is not noticed, a game that stands still for as long is. What would leave a hole, or blink, is waited for.
/// </summary>
sealed class LateTextures(PageStore pages)
{
    /// <summary>Of the canvas.</summary>
    const float LargestShare = .4f;

    /// <summary>The opacity of a window in the first frame or two of its fading in.</summary>
    const float Faint = .3f;

    HashSet<Texture> shown = new(64), lastShown = new(64);
    Texture? latest;
    bool areLeftOut;

    /// <param name="leavesOut">False waits for everything.</param>
    public void BeginFrame(bool leavesOut)
    {
        areLeftOut = leavesOut;
        (shown, lastShown) = (lastShown, shown);
        latest = null;
        shown.Clear();
    }

    /// <summary>Whether the frame can have its page. Asking for a new one begins to decode it.</summary>
    public bool IsInTime(Texture texture) => lastShown.Contains(texture) || pages.Request(texture).Decoded.IsCompleted || !areLeftOut;

    /// <summary>Ask for every quad of the frame: missing pages are then decoded side by side, and not as their turn comes.</summary>
    public bool Admits(in Quad quad, bool isOnSheet)
    {
        var texture = quad.Picture.Texture;
        if (texture is MemoryTexture) return true;
        if (!isOnSheet) pages.Request(texture);
        if (!isOnSheet && !IsInTime(texture) && (IsSmall(quad.Bounds) || IsFaint(quad))) return false;
        if (texture != latest) shown.Add(latest = texture);
        return true;
    }

    static bool IsFaint(in Quad quad)
    {
        var colour = Vector4.Max(quad.Corners[0].Colour, quad.Corners[2].Colour);
        return Vector4.LessThanAll(colour, new(Faint));
    }

    static bool IsSmall(Rect bounds) => bounds.Width * bounds.Height < LargestShare * Camera.View.Width * Camera.View.Height;
}
