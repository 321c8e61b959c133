namespace Vorniks.Engine;

/// <summary>
/// Decides which pictures a frame may skip while their texture is being decoded. Nobody notices an icon that appears three frames after its
/// window; everybody notices a game that freezes for three. The frame still waits for a picture that would otherwise leave a hole or blink.
/// </summary>
sealed class LateTextures(PageStore pages)
{
    /// <summary>A picture may be skipped if it covers less than this fraction of the canvas.</summary>
    const float LargestShare = .4f;

    /// <summary>
    /// A picture may also be skipped if its opacity is below this, as in the first frame or two of a window that fades in.
    /// </summary>
    const float Faint = .3f;

    HashSet<Texture> shown = new(64), lastShown = new(64);
    Texture? latest;
    bool areLeftOut;

    /// <param name="leavesOut">False makes the frame wait for all pictures.</param>
    public void BeginFrame(bool leavesOut)
    {
        areLeftOut = leavesOut;
        (shown, lastShown) = (lastShown, shown);
        latest = null;
        shown.Clear();
    }

    /// <summary>True if the frame may use the texture, and false if it has to skip it. Starts to decode the texture if necessary.</summary>
    public bool IsInTime(Texture texture) => lastShown.Contains(texture) || pages.Request(texture).Decoded.IsCompleted || !areLeftOut;

    /// <summary>
    /// True if the quad is drawn in this frame. Ask for all quads before drawing any: missing textures are then decoded in parallel, not
    /// one after the other.
    /// </summary>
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
