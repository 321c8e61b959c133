namespace Vorniks.Engine;

/// <summary>Sets one property to its value at this time of a clip, in seconds.</summary>
public delegate void ClipCurve(float time);

/// <summary>
/// Creates the curves of a <see cref="Clip"/>. A key is (seconds, value) or (seconds, value, easing from the previous key).
/// </summary>
public static class Animate
{
    /// <summary>Moves a widget relative to its place in the layout, and any other object within its parent.</summary>
    public static ClipCurve X(SceneObject target, params ClipKey<float>[] keys) => target is Widget widget
        ? Value(x => widget.Offset = widget.Offset with { X = x }, keys)
        : Value(x => target.LocalPosition = target.LocalPosition with { X = x }, keys);

    /// <inheritdoc cref="X"/>
    public static ClipCurve Y(SceneObject target, params ClipKey<float>[] keys) => target is Widget widget
        ? Value(y => widget.Offset = widget.Offset with { Y = y }, keys)
        : Value(y => target.LocalPosition = target.LocalPosition with { Y = y }, keys);

    /// <summary>Scales both axes. A mirrored object stays mirrored.</summary>
    public static ClipCurve Scale(SceneObject target, params ClipKey<float>[] keys) =>
        Value(scale => target.Scale = Vector2.CopySign(new(Math.Max(0, scale)), target.Scale), keys);

    public static ClipCurve ScaleX(SceneObject target, params ClipKey<float>[] keys) =>
        Value(x => target.Scale = target.Scale with { X = x }, keys);

    public static ClipCurve ScaleY(SceneObject target, params ClipKey<float>[] keys) =>
        Value(y => target.Scale = target.Scale with { Y = y }, keys);

    public static ClipCurve Rotation(SceneObject target, params ClipKey<float>[] keys) => Value(degrees => target.Rotation = degrees, keys);

    public static ClipCurve Opacity(SceneObject target, params ClipKey<float>[] keys) =>
        Value(opacity => target.Opacity = Math.Clamp(opacity, 0, 1), keys);

    /// <summary>Keeps the object active from one time of the clip until another.</summary>
    public static ClipCurve Shown(SceneObject target, float from, float until = float.PositiveInfinity) =>
        time => target.Active = time >= from && time < until;

    public static ClipCurve Tint(Widget target, params ClipKey<Colour>[] keys) => Tint(tint => target.Tint = tint, keys);
    public static ClipCurve Tint(SpriteView target, params ClipKey<Colour>[] keys) => Tint(tint => target.Tint = tint, keys);

    public static ClipCurve Tint(Action<Colour> set, params ClipKey<Colour>[] keys)
    {
        keys.Checked();
        return time => set(keys.At(time));
    }

    public static ClipCurve Value(Action<float> set, params ClipKey<float>[] keys)
    {
        keys.Checked();
        return time => set(keys.At(time));
    }
}
