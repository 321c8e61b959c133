namespace Vorniks;

/// <summary>A rocket that comes down on the monster. It does its damage when it lands.</summary>
public sealed class NukeAnimation : Component
{
    const string Strike = "nuke_hit";
    const float Impact = .6f, End = 1.6f;

    ClipPlayer animator = null!;
    Action? onHit;

    public void PlayAnimation(Action onHit)
    {
        this.onHit = onHit;
        Object.Active = Game.IsNukeStriking = true;
        animator.Play(Strike);
    }

    public void Pause(bool paused) => animator.Speed = paused ? 0 : 1;

    protected override void OnCreated() => Object.FindAbove<GameplayScene>()!.OnPause += Pause;

    void OnHit() => onHit?.Invoke();

    void OnAnimationFinished() => Object.Active = Game.IsNukeStriking = false;

    [Template("Stage/Nuke")]
    static SceneObject Layout(NukeAnimation nuke)
    {
        var mark = Sprites.Sized("effects/focus_ring", new Vector2(6, 1.7f)).Tinted(Theme.Bad).Held();
        var rocket = Sprites.Sized("effects/rocket", 2.2f).Held();
        var trail = rocket.Add(new Particles("effects/smoke")
        {
            LocalPosition = new(0, 1.8f), Trails = true, Rate = 60, Speed = 60, Life = .35f, Size = (110, 180),
            SizeOverLife = [(0, 1), (1, .2f)],
        });
        trail.SetAsFirstSibling();
        rocket.Rotation = 17;
        var cloud = Sprites.Sized("effects/nuke_cloud", 7.4f).Standing().Held(0, -.5f);
        var wave = Sprites.Sized("effects/ring", new Vector2(18, 4.5f)).Tinted(Theme.Highlight).Held();
        var flash = Sprites.Glow(Theme.Highlight, new(18)).Held(0, 3);
        var debris = new Particles("effects/hit_fire", "effects/star", "effects/smoke")
        {
            Bursts = [(0, 22)], Angle = (20, 160), Speed = (900, 2200), Gravity = new(0, -2600), Drag = 1, Life = (.6f, 1),
            Size = (70, 160), Spin = (-400, 400),
        };
        nuke.animator = new ClipPlayer(new Clip(Strike, End)
        {
            Curves =
            [
                Animate.Shown(mark, 0, Impact), Animate.Shown(rocket, 0, Impact),
                Animate.Shown(cloud, Impact), Animate.Shown(wave, Impact, 1),
                Animate.Shown(flash, Impact, 1), Animate.Shown(debris, Impact),
                Animate.Scale(mark, (0, 2), (.25f, 1, Ease.OutBack)),
                Animate.X(rocket, (0, -5), (Impact, -.4f, Ease.InSine)), Animate.Y(rocket, (0, 17), (Impact, 2, Ease.InSine)),
                Animate.ScaleX(cloud, (Impact, .6f), (.9f, 1, Ease.OutBack), (End, 1.12f)),
                Animate.ScaleY(cloud, (Impact, .2f), (.85f, 1.1f, Ease.OutBack), (End, 1.3f)),
                Animate.Opacity(cloud, (1.2f, 1), (End, 0)),
                Animate.Scale(wave, (Impact, .1f), (1, 1, Ease.OutCubic)), Animate.Opacity(wave, (.7f, 1), (1, 0)),
                Animate.Opacity(flash, (Impact, 1), (1, 0, Ease.OutQuad)),
            ],
            Events = [(Impact, nuke.OnHit), (End, nuke.OnAnimationFinished)],
        });
        return new() { Active = false, Children = [mark, flash, wave, rocket, cloud, debris], Components = [nuke.animator] };
    }
}
