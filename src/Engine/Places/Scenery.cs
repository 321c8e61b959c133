namespace Vorniks.Engine;

/// <summary>A layered drawing, ready to be shown, with y up and the origin in the middle. All games of a process share it.</summary>
sealed class Scenery
{
    Scenery(PlaceFile file)
    {
        Size = new(file.Width, file.Height);
        Layers = [.. file.Layers.Select(LayerOf)];
        Pieces = [.. Layers.SelectMany(layer => layer.Things).SelectMany(thing => thing.Pieces)];
    }

    public Vector2 Size { get; }
    public Layer[] Layers { get; }
    public Piece[] Pieces { get; }

    public IEnumerable<Texture> Pages => Pieces.Select(piece => piece.Sprite.Texture).Distinct();

    public static string FileOf(string path) => $"{Atlas.Folder}{path}.place";

    public static Scenery? Load(string path) =>
        Resources.Parsed(FileOf(path), static file => new Scenery(PlaceFile.Read(File.ReadAllBytes(file))));

    public static Vector2 OnStage(Vector2 drawn, Vector2 size) => new(drawn.X - size.X / 2, size.Y / 2 - drawn.Y);

    Layer LayerOf(PlaceLayer layer) =>
        new(layer.Name, BoundsOf(layer.Things.SelectMany(thing => thing.Pictures)), [.. layer.Things.Select(ThingOf)]);

    Thing ThingOf(PlaceThing thing)
    {
        var bounds = BoundsOf(thing.Pictures);
        var pivot = thing is { PivotX: 0, PivotY: 0 } ? bounds.Centre : OnStage(new(thing.PivotX, thing.PivotY), Size);
        return new(new PlaceMotion(thing.Motion, bounds, pivot, Size), [.. thing.Pictures.Select(PieceOf)]);
    }

    Piece PieceOf(PlacePicture picture)
    {
        var area = AreaOf(picture);
        var sprite = Resources.FindSprite(picture.Picture) ?? throw new InvalidDataException($"The atlas lacks {picture.Picture}.");
        return new(sprite, new(area.Width, 0, 0, area.Height, area.Centre.X, area.Centre.Y));
    }

    Rect BoundsOf(IEnumerable<PlacePicture> pictures) => pictures.Select(AreaOf).DefaultIfEmpty().Aggregate((all, one) => all.Union(one));

    Rect AreaOf(PlacePicture picture) => new(OnStage(new(picture.X, picture.Y + picture.Height), Size), new(picture.Width, picture.Height));

    public sealed record Layer(string Name, Rect Bounds, Thing[] Things);
    public sealed record Thing(PlaceMotion Motion, Piece[] Pieces);
    public readonly record struct Piece(Sprite Sprite, Matrix3x2 Frame);
}
