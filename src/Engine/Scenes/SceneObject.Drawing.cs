namespace Vorniks.Engine;

partial class SceneObject
{
    /// <summary>Fades the object and everything below it. An object with opacity 0 can still be tapped.</summary>
    public float Opacity { get; set; } = 1;

    /// <summary>Removes the colour from the object and everything below it.</summary>
    public bool Grey { get; set; }

    /// <summary>The area in which its children are visible, in its own coordinates; null if they are visible everywhere.</summary>
    private protected virtual Rect? ChildMask => null;

    /// <summary>Draws only the object itself, in its own coordinates. Its children are drawn afterwards.</summary>
    protected virtual void OnDraw(DrawList list) { }

    /// <summary>Lets long lists skip the rows that are scrolled out of view.</summary>
    private protected virtual bool IsFarOutside(in DrawState state) => false;

    internal void DrawTree(DrawList list, in DrawState inherited)
    {
        if (!Active || Opacity <= 0) return;
        var state = Inherit(inherited);
        if (IsFarOutside(state)) return;
        if (Enabled) DrawSelf(list, state);
        state = Masked(state);
        for (var i = 0; i < children.Count; i++) children[i].DrawTree(list, state);
    }

    void DrawSelf(DrawList list, in DrawState state)
    {
        try
        {
            list.State = state;
            OnDraw(list);
        }
        catch (Exception fault)
        {
            Log.Error($"Drawing {this}", fault);
        }
    }

    DrawState Inherit(in DrawState from) =>
        new(LocalMatrix * from.Transform, from.Z + Z, from.Opacity * Opacity, from.Grey || Grey, from.Clip);

    DrawState Masked(in DrawState state) =>
        ChildMask is { } mask ? state with { Clip = state.Clip.Intersect(mask.Transformed(state.Transform)) } : state;
}
