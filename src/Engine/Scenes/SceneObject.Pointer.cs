namespace Vorniks.Engine;

partial class SceneObject
{
    /// <summary>A finger or the mouse button went down on it.</summary>
    public Action<Touch>? Touched { get; set; }

    /// <summary>Pressed and let go on it, and no drag came between.</summary>
    public Action<Touch>? Clicked { get; set; }

    /// <summary>The three drag handlers reach the object where the drag began, even after it was moved elsewhere or hidden.</summary>
    public Action<Touch>? DragBegan { get; set; }
    public Action<Touch>? Dragged { get; set; }
    public Action<Touch>? DragEnded { get; set; }

    /// <summary>Taps pass through it and all it holds.</summary>
    public bool IgnoresPointer { get; set; }

    /// <summary>For an object that is no widget and has no shape of its own: where it can be tapped, in its own coordinates.</summary>
    public Rect HitArea { get; set; }

    /// <summary>Whether presses on it, and on children that do not want them, are its business.</summary>
    protected internal virtual bool WantsPresses => Touched != null || Clicked != null;

    /// <summary>Whether it keeps the pointer from what lies behind.</summary>
    protected virtual bool CatchesPointer => WantsPresses || WantsAnyDrag;

    bool WantsAnyDrag => DragBegan != null || Dragged != null || DragEnded != null;

    /// <summary>Whether a point of the world lies on it.</summary>
    public bool Contains(Vector2 worldPoint) => Covers(WorldMatrix, worldPoint);

    protected virtual bool Covers(Vector2 localPoint) => !HitArea.IsEmpty && HitArea.Contains(localPoint);

    protected internal virtual void OnPress(Touch touch) => Touched?.Invoke(touch);

    /// <summary>The press is over: let go anywhere, or taken away by a drag.</summary>
    protected internal virtual void OnRelease(Touch touch) { }

    protected internal virtual void OnClick(Touch touch) => Clicked?.Invoke(touch);

    /// <summary>The mouse came or left.</summary>
    protected internal virtual void OnHover(bool isOver) { }

    /// <summary>A drag goes to the nearest object, from the pressed one upwards, that wants it.</summary>
    protected internal virtual bool WantsDrag(Touch touch) => WantsAnyDrag;

    protected internal virtual void OnDragBegin(Touch touch) => DragBegan?.Invoke(touch);
    protected internal virtual void OnDrag(Touch touch) => Dragged?.Invoke(touch);
    protected internal virtual void OnDragEnd(Touch touch) => DragEnded?.Invoke(touch);

    /// <param name="notches">Positive is away from the player.</param>
    /// <returns>False passes the turn on to the parent.</returns>
    protected internal virtual bool OnWheel(float notches) => false;

    internal void Pick(Vector2 point, in DrawState inherited, ref (SceneObject? Object, float Z) nearest)
    {
        if (!Active || IgnoresPointer || !inherited.Clip.Contains(point)) return;
        var state = Inherit(inherited);
        if (IsFarOutside(state)) return;
        if (Enabled && state.Z <= nearest.Z && CatchesPointer && Covers(state.Transform, point)) nearest = (this, state.Z);
        state = Masked(state);
        for (var i = 0; i < children.Count; i++) children[i].Pick(point, state, ref nearest);
    }

    bool Covers(in Matrix3x2 world, Vector2 point) => Matrix3x2.Invert(world, out var inverse) && Covers(Vector2.Transform(point, inverse));
}
