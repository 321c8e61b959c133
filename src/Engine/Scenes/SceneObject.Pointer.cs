namespace Vorniks.Engine;

partial class SceneObject
{
    /// <summary>Called when a finger or the mouse button goes down on the object.</summary>
    public Action<Touch>? Touched { get; set; }

    /// <summary>Called when the object is pressed and released without a drag in between.</summary>
    public Action<Touch>? Clicked { get; set; }

    /// <summary>The three drag handlers are called on the object where the drag began, even if it has been moved or hidden since.</summary>
    public Action<Touch>? DragBegan { get; set; }
    public Action<Touch>? Dragged { get; set; }
    public Action<Touch>? DragEnded { get; set; }

    /// <summary>True if taps pass through the object and everything below it.</summary>
    public bool IgnoresPointer { get; set; }

    /// <summary>
    /// Where the object can be tapped, in its own coordinates. If this is empty, it can be tapped wherever its picture is. Widgets ignore
    /// this, and can be tapped in their whole rectangle.
    /// </summary>
    public Rect HitArea { get; set; }

    /// <summary>Whether the object handles presses on itself, and on children that do not want them.</summary>
    protected internal virtual bool WantsPresses => Touched != null || Clicked != null;

    /// <summary>Whether the object keeps the pointer from reaching what is behind it.</summary>
    protected virtual bool CatchesPointer => WantsPresses || WantsAnyDrag;

    bool WantsAnyDrag => DragBegan != null || Dragged != null || DragEnded != null;

    /// <summary>Whether a point of the world is on the object.</summary>
    public bool Contains(Vector2 worldPoint) => Covers(WorldMatrix, worldPoint);

    protected virtual bool Covers(Vector2 localPoint) => !HitArea.IsEmpty && HitArea.Contains(localPoint);

    protected internal virtual void OnPress(Touch touch) => Touched?.Invoke(touch);

    /// <summary>Called when a press ends, because the pointer was released anywhere, or because a drag began.</summary>
    protected internal virtual void OnRelease(Touch touch) { }

    protected internal virtual void OnClick(Touch touch) => Clicked?.Invoke(touch);

    /// <summary>Called when the mouse enters or leaves the object.</summary>
    protected internal virtual void OnHover(bool isOver) { }

    /// <summary>Whether the object handles this drag. A drag goes to the first object that does, from the pressed one upwards.</summary>
    protected internal virtual bool WantsDrag(Touch touch) => WantsAnyDrag;

    protected internal virtual void OnDragBegin(Touch touch) => DragBegan?.Invoke(touch);
    protected internal virtual void OnDrag(Touch touch) => Dragged?.Invoke(touch);
    protected internal virtual void OnDragEnd(Touch touch) => DragEnded?.Invoke(touch);

    /// <param name="notches">Positive if the wheel is turned away from the player.</param>
    /// <returns>False if the parent should handle the wheel instead.</returns>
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
