using System.Runtime.CompilerServices;

namespace Vorniks.Engine;

/// <summary>
/// Tweens change an object from its current state to another: <c>gem.MoveTo(slot.Position, .2f).Eased(Ease.OutQuad).Then(Drop)</c>. They
/// run on scaled time, continue while the object is hidden, and end when it is destroyed. A new tween does not cancel older ones.
/// </summary>
public static class Tweens
{
    /// <summary>Moves the widget's <see cref="Widget.Offset"/>; zero is where the layout puts it.</summary>
    public static Tween SlideTo(this Widget widget, Vector2 offset, float seconds) => Start(widget, Tweened.Offset, offset, seconds);

    extension(SceneObject target)
    {
        public Tween MoveTo(Vector2 worldPoint, float seconds) => Start(target, Tweened.Position, worldPoint, seconds);
        public Tween MoveXTo(float worldX, float seconds) => Start(target, Tweened.X, new(worldX), seconds);
        public Tween MoveYTo(float worldY, float seconds) => Start(target, Tweened.Y, new(worldY), seconds);
        public Tween ScaleTo(Vector2 scale, float seconds) => Start(target, Tweened.Scale, scale, seconds);
        public Tween ScaleTo(float scale, float seconds) => Start(target, Tweened.Scale, new(scale), seconds);
        public Tween FadeTo(float opacity, float seconds) => Start(target, Tweened.Opacity, new(opacity), seconds);

        /// <summary>Does not take the shortest way: from 0 to 720 is two full turns.</summary>
        public Tween TurnTo(float degrees, float seconds) => Start(target, Tweened.Rotation, new(degrees), seconds);

        /// <summary>Changes any number. The last call of <paramref name="set"/> gets exactly <paramref name="to"/>.</summary>
        public Tween Tween(float from, float to, float seconds, Action<float> set) =>
            target.Tween(from, to, seconds, set, static (set, value) => set(value));

        /// <summary>This overload allocates nothing: <c>Tween(0, 1, .2f, this, static (bar, share) => bar.Show(share))</c>.</summary>
        public Tween Tween<T>(float from, float to, float seconds, T subject, Action<T, float> set) where T : class => Mover.Instance.Start(
            target, new(Tweened.Value, new(to), seconds) { From = new(from), Setter = (subject, Unsafe.As<Action<object, float>>(set)) });

        /// <summary>Cancels the object's own tweens, but not those of its children.</summary>
        public void CancelTweens() => ForEach(target, static run => run.End());

        /// <summary>Pauses the tweens that the object has now, but not those that start later.</summary>
        public void PauseTweens() => ForEach(target, static run => run.IsPaused = true);

        public void ResumeTweens() => ForEach(target, static run => run.IsPaused = false);
    }

    static Tween Start(SceneObject target, Tweened what, Vector2 to, float seconds) => Mover.Instance.Start(target, new(what, to, seconds));

    static void ForEach(SceneObject target, Action<TweenRun> act)
    {
        foreach (var run in Mover.Instance.Runs)
            if (run.Target == target) act(run);
    }
}
