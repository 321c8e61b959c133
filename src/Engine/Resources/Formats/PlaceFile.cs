namespace Vorniks.Engine;

/// <summary>
/// The format of places/NAME.place: a place in layers. Adverts, events, news, offers and story pages use it as well. All numbers are in
/// units: a screen is 1280 units wide.
/// </summary>
/// <param name="Name">The name that the game uses for the place.</param>
/// <param name="Width">Width of the whole place.</param>
/// <param name="Height">Height of the whole place.</param>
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

/// <summary>Pictures that move together, or do not move at all.</summary>
/// <param name="Motion">"bob", "flicker", "drift", "rise", "swing" or "turn"; null if it does not move.</param>
/// <param name="PivotX">X of the point about which it swings or turns. If X and Y are 0, this is its middle.</param>
/// <param name="PivotY">Y of the point about which it swings or turns.</param>
/// <param name="Pictures">The pictures are side by side, and never overlap.</param>
public sealed record PlaceThing(string? Motion, float PivotX, float PivotY, PlacePicture[] Pictures);

/// <summary>A picture that is stretched to fill a rectangle, because plain surfaces are stored small.</summary>
/// <param name="Picture">Its name in the atlas.</param>
/// <param name="X">Left edge of the rectangle.</param>
/// <param name="Y">Upper edge of the rectangle.</param>
/// <param name="Width">Width of the rectangle.</param>
/// <param name="Height">Height of the rectangle.</param>
public sealed record PlacePicture(string Picture, float X, float Y, float Width, float Height);
