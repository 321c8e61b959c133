namespace Vorniks.Engine;

/// <summary>All drawings, as sprites. A texture page is only read when one of its pictures is first drawn.</summary>
sealed class Atlas
{
    public const string Folder = "atlas/";
    public const string Index = Folder + AtlasFile.Name;

    public Atlas(string indexFile)
    {
        var folder = Path.GetDirectoryName(indexFile)!;
        var index = AtlasFile.Read(File.ReadAllBytes(indexFile));
        var pages = Array.ConvertAll(index.Pages, page =>
            new Texture(page.File, page.Width, page.Height, (room, take) => page.Load(folder, room, take))
            {
                IsShownWhole = page.File.StartsWith("place-") || page.File.StartsWith("story-"),
            });
        var unitsPerPixel = 100f / index.Size;
        var sprites = new Dictionary<string, Sprite>(index.Pictures.Count, StringComparer.OrdinalIgnoreCase);
        foreach (var (name, picture) in index.Pictures)
        {
            if (name.EndsWith(AtlasFile.CloseUpEnding)) continue;
            var stored = new Rect(picture.Left, picture.Top, picture.W * unitsPerPixel, picture.H * unitsPerPixel);
            var size = new Vector2(picture.Width, picture.Height);
            Sprite sprite = new(name, pages[picture.Page], Pixels(picture), size, stored, EdgesOf(picture.Slice), EdgesOf(picture.Reach));
            sprites[name] = index.Pictures.TryGetValue(name + AtlasFile.CloseUpEnding, out var fine)
                ? sprite with { CloseUp = sprite with { Texture = pages[fine.Page], Pixels = Pixels(fine) } }
                : sprite;
        }
        Sprites = sprites;
    }

    public IReadOnlyDictionary<string, Sprite> Sprites { get; }

    static Rect Pixels(AtlasPicture picture) => new(picture.X, picture.Y, picture.W, picture.H);

    static Edges EdgesOf(float[]? margins) =>
        margins is [var left, var top, var right, var bottom] ? new(left, top, right, bottom) : default;
}
