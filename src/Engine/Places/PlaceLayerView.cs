namespace Vorniks.Engine;

/// <summary>A layer of a <see cref="PlaceView"/>, which can be moved, faded or hidden. It scales and turns about its centre.</summary>
public sealed class PlaceLayerView : SceneObject
{
    readonly PlaceView place;
    readonly Scenery.Layer layer;

    internal PlaceLayerView(PlaceView place, Scenery.Layer layer) : base(layer.Name)
    {
        (this.place, this.layer) = (place, layer);
        LocalPosition = Home;
    }

    /// <summary>Where the layer is in the drawing: its <see cref="SceneObject.LocalPosition"/> until something moves it.</summary>
    public Vector2 Home => layer.Bounds.Centre;

    public Vector2 Size => layer.Bounds.Size;

    protected override void OnDraw(DrawList list)
    {
        foreach (var thing in layer.Things)
        {
            var (movement, opacity) = thing.Motion.At(Time.Now);
            movement.Translation -= Home;
            var tint = place.Tint with { A = place.Tint.A * opacity };
            foreach (var (sprite, frame) in thing.Pieces) list.Sprite(sprite, frame * movement, tint);
        }
    }
}
