namespace Vorniks.Engine;

/// <summary>
/// A drawing in layers: a place, an advert or a page of a story. It fills its rectangle, and is cut off at the edges. Its movements are
/// calculated from the current time when it is drawn, so it needs no steps.
/// </summary>
public class PlaceView : Widget
{
    (string? Path, Scenery? Scenery, PlaceLayerView[] Layers) prepared = (null, null, []);
    PlaceLayerView[] layers = [];

    /// <summary>Holds the layers, in the drawing's units, with y up and the origin in the middle. Other objects may be added.</summary>
    public SceneObject Stage { get; }

    /// <param name="path">The path of the drawing, such as "places/back-alley" or "story/intro_1".</param>
    public PlaceView(string? path = null)
    {
        Masks = true;
        Stage = Add(new SceneObject("Stage"));
        Path = path;
    }

    /// <summary>
    /// The path of the drawing. If it is null, or if there is no such drawing, nothing is shown. Other objects on the stage stay in front
    /// of the drawing.
    /// </summary>
    public string? Path
    {
        get;
        set
        {
            Prepare(field == value ? null : value);
            if (field == value) return;
            field = value;
            ShowPrepared();
        }
    }

    /// <summary>The size of the whole drawing, in its own units.</summary>
    public Vector2 DrawingSize { get; private set => Change(ref field, value); }

    /// <summary>Which part stays visible if the drawing has other proportions than the widget: 0, 0 is the lower left corner.</summary>
    public Vector2 Alignment { get; set => Change(ref field, value); } = new(.5f);

    /// <summary>From back to front.</summary>
    public IReadOnlyList<PlaceLayerView> Layers => layers;

    public static bool Exists(string path) => Resources.FindFile(Scenery.FileOf(path)) != null;

    /// <summary>The paths of all layered drawings in a folder, such as "places".</summary>
    public static string[] In(string folder) => [.. Resources.Names(Atlas.Folder + folder).Select(name => $"{folder}/{name}")];

    /// <summary>Starts loading the texture pages of a drawing that will soon be shown.</summary>
    public static void Preload(string path)
    {
        foreach (var page in Scenery.Load(path)?.Pages ?? []) page.Preload();
    }

    /// <summary>
    /// Prepares the next <see cref="Path"/> some frames ahead. Its layers are created now, but hidden, and a few of its pictures are made
    /// ready in each frame, so that the change causes neither garbage nor a hitch.
    /// </summary>
    public void Prepare(string? path)
    {
        if (path == prepared.Path) return;
        foreach (var layer in prepared.Layers) layer.Destroy();
        var scenery = path == null ? null : Scenery.Load(path);
        var views = scenery?.Layers.Select(layer => Stage.Add(new PlaceLayerView(this, layer) { Active = false }));
        prepared = (path, scenery, [.. views ?? []]);
    }

    public PlaceLayerView? Layer(string name) => Layers.FirstOrDefault(layer => layer.Name == name);

    /// <summary>Converts a point of the drawing, measured from its upper left corner, to coordinates of the <see cref="Stage"/>.</summary>
    public Vector2 OnStage(float x, float y) => Scenery.OnStage(new(x, y), DrawingSize);

    protected override void OnDraw(DrawList list)
    {
        base.OnDraw(list);
        if (prepared.Scenery is not { } next) return;
        var scale = Matrix3x2.CreateScale(ScaleToCover(next.Size));
        foreach (var (sprite, frame) in next.Pieces) list.Expect(sprite, frame * scale);
    }

    protected override Vector2 Measure(float room) =>
        Vector2.Max(base.Measure(room), DrawingSize.X > room ? DrawingSize * room / DrawingSize.X : DrawingSize);

    protected override void Arrange(Rect inner)
    {
        base.Arrange(inner);
        if (DrawingSize == default) return;
        var scale = ScaleToCover(DrawingSize);
        Stage.Scale = new(scale);
        Stage.LocalPosition = Bounds.Centre + (Size - DrawingSize * scale) * (Alignment - new Vector2(.5f));
    }

    float ScaleToCover(Vector2 drawing) => Math.Max(Size.X / drawing.X, Size.Y / drawing.Y);

    void ShowPrepared()
    {
        foreach (var layer in layers) layer.Destroy();
        DrawingSize = prepared.Scenery?.Size ?? default;
        layers = prepared.Layers;
        prepared = (null, null, []);
        for (var i = 0; i < layers.Length; i++) (layers[i].SiblingIndex, layers[i].Active) = (i, true);
    }
}
