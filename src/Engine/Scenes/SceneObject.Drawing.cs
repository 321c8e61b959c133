namespace Vorniks.Engine;

partial class SceneObject
{
    /// <summary>Fades the object with all it holds. At 0 it still takes taps.</summary>
    public float Opacity { get; set; } = 1;

    /// <summary>Takes the colour out of the object and all it holds.</summary>
    public bool Grey { get; set; }

    /// <summary>Where its children show, in its own coordinates; null is everywhere.</summary>
    private protected virtual Rect? ChildMask => null;

    /// <summary>Draws the object alone, in its own coordinates; its children follow.</summary>
    protected virtual void OnDraw(DrawList list) { }

    /// <summary>Lets long lists pass over the rows that are scrolled away.</summary>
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
