namespace Vorniks.Engine;

/// <summary>
/// places/NAME.place: a place in layers, from back to front; also adverts, events, news, offers and story pages.
/// All numbers are units: a screen is 1280 wide.
/// </summary>
/// <param name="Name">As the game calls it.</param>
/// <param name="Width">Of the whole place.</param>
/// <param name="Height">Of the whole place.</param>
/// <param name="Layers">From back to front.</param>
public sealed record PlaceFile(string Name, float Width, float Height, PlaceLayer[] Layers)
{
    public static PlaceFile Read(byte[] bytes) => Packing.Read(bytes, file =>
    {
        return new PlaceFile(file.ReadString(), file.ReadSingle(), file.ReadSingle(), file.List(Layer));

        PlaceLayer Layer() => new(file.ReadString(), file.List(Thing));
        PlaceThing Thing() => new(file.Optional(), file.ReadSingle(), file.ReadSingle(), file.List(Picture));
        PlacePicture Picture() => new(file.ReadString(), file.ReadSingle(), file.ReadSingle(), file.ReadSingle(), file.ReadSingle());
    });

    public byte[] Write() => Packing.Write(file =>
    {
        file.Put(Name, Width, Height).List(Layers, Layer);

        void Layer(PlaceLayer layer) => file.Put(layer.Name).List(layer.Things, Thing);
        void Thing(PlaceThing thing) => file.Optional(thing.Motion).Put(thing.PivotX, thing.PivotY).List(thing.Pictures, Picture);
        void Picture(PlacePicture picture) => file.Put(picture.Picture, picture.X, picture.Y, picture.Width, picture.Height);
    });
}

/// <param name="Name">"sky", "far", "mid", "near", "street" or "props"; story pages have others, such as "actor_1".</param>
/// <param name="Things">From back to front.</param>
public sealed record PlaceLayer(string Name, PlaceThing[] Things);

/// <summary>What moves, or stands still, as one.</summary>
/// <param name="Motion">"bob", "flicker", "drift", "rise", "swing" or "turn"; null stands still.</param>
/// <param name="PivotX">What it swings or turns about.</param>
/// <param name="PivotY">What it swings or turns about.</param>
/// <param name="Pictures">Side by side, never over each other.</param>
public sealed record PlaceThing(string? Motion, float PivotX, float PivotY, PlacePicture[] Pictures);

/// <summary>A picture, to be stretched over a rectangle: plain surfaces are stored small.</summary>
/// <param name="Picture">Its name in the atlas.</param>
/// <param name="X">Left edge.</param>
/// <param name="Y">Upper edge.</param>
/// <param name="Width">Of the rectangle.</param>
/// <param name="Height">Of the rectangle.</param>
public sealed record PlacePicture(string Picture, float X, float Y, float Width, float Height);
