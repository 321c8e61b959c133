namespace Vorniks.Engine;

/// <summary>The decoded pixels of the textures in use. For a small window, atlas pages are kept at half their size.</summary>
sealed class PageStore
{
    const int SmallestToHalve = 1024;
    const int FramesAwaited = 15 * Time.StepsPerSecond;
    const int FramesKeptAfterUse = 2 * Time.StepsPerSecond;

    readonly Dictionary<Texture, Page> pages = [];
    long frame;

    public bool Halves { get; private set; }

    public IEnumerable<(string Name, long Bytes)> Sizes => pages.Select(entry => (entry.Key.Name, entry.Value.Bytes));

    public static bool HalvesAt(int canvasWidth) => DrawList.HalvingsAt(canvasWidth / Camera.Width) > 0;

    /// <param name="canvasWidth">In screen pixels.</param>
    public void FitTo(int canvasWidth)
    {
        var halves = HalvesAt(canvasWidth);
        if (halves != Halves) Clear();
        Halves = halves;
    }

    public int HalvingsOf(Texture texture) => Halves && texture.Width >= SmallestToHalve && texture is not MemoryTexture ? 1 : 0;

    /// <summary>Returns the texture's page. Starts to decode it on another thread, unless that has been done.</summary>
    public Page Request(Texture texture)
    {
        if (!pages.TryGetValue(texture, out var page)) pages[texture] = page = new(texture, HalvingsOf(texture), World.Running);
        page.KeptUntil = frame + FramesAwaited;
        return page;
    }

    public void Touch(Page page) => page.KeptUntil = frame + FramesKeptAfterUse;

    public void NextFrame()
    {
        if (++frame % Time.StepsPerSecond != 0) return;
        foreach (var (texture, page) in pages)
            if (frame > page.KeptUntil && pages.Remove(texture)) page.Drop();
    }

    public void Clear()
    {
        foreach (var page in pages.Values) page.Drop();
        pages.Clear();
    }
}
