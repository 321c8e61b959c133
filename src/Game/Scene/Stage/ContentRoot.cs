namespace Vorniks;

/// <summary>The parent of everything that is visible in the battle. It also plays the effects that fill the screen.</summary>
public sealed class ContentRoot : Component
{
    const string Shake = "screen_shake", Thunderbolt = "thunderbolt";

    ClipPlayer animator = null!;
    Particles thunderEffect = null!;

    /// <summary>Holds the background. It is lifted together with the content, but does not shake, because it is far away.</summary>
    public SceneObject Distance { get; } = new("Distance");

    /// <summary>Called during a shake with the distance by which it has moved the content, in world units.</summary>
    public Action<Vector2>? Shaken { get; set; }

    public void Lift(float height) => Object.LocalPosition = Distance.LocalPosition = new(0, height);

    public void PlayShakeAnim()
    {
        // A thunderbolt already shakes the stage, and its flash must not be cut short.
        if (animator is { IsPlaying: true, Current: Thunderbolt }) Pause(false);
        else Play(Shake);
    }

    public void PlayThunderboltAnim() => Play(Thunderbolt);

    public void Pause(bool paused) => animator.Enabled = !paused;

    public void PlayThunder() => thunderEffect.Burst(4);

    void Play(string effect)
    {
        Pause(false);
        animator.Play(effect);
    }

    // The content's parent shakes, not the content itself, so that a shake never changes where the scene has put the content.
    [Template("Stage/ContentRoot")]
    static SceneObject Layout(ContentRoot root)
    {
        var flash = new Block(Colour.Lerp(Theme.Neon, Colour.White, .6f)) { Margin = -64, Opacity = 0 };
        root.thunderEffect = new Particles("effects/lightning")
        {
            LocalPosition = new(3, -1.5f), Area = new(520, 700), Life = (.16f, .32f), Size = (240, 420), Tilt = (-14, 14),
        };
        var stage = new SceneObject("Shaken")
        {
            Children = [new SceneObject("Content") { Components = [root] }, root.thunderEffect, new Canvas("Flash") { Children = [flash] }],
        };
        root.animator = stage.AddComponent(new ClipPlayer(
            new Clip(Shake, .3f) { Curves = root.Shaking(stage, .14f) },
            new Clip(Thunderbolt, .4f)
            {
                Curves = [.. root.Shaking(stage, .22f), Animate.Opacity(flash, (0, 0), (.03f, .35f), (.4f, 0, Ease.OutCubic))],
                Events = [(.03f, root.PlayThunder)],
            }));
        return new() { Children = [root.Distance, stage] };
    }

    // The stage hops up, but never sinks below its normal place, because nothing is drawn behind the ground.
    ClipCurve[] Shaking(SceneObject stage, float far) =>
    [
        Animate.X(stage, (0, 0), (.03f, -far), (.08f, far * .8f), (.14f, -far * .5f), (.21f, far * .2f), (.3f, 0)),
        Animate.Y(stage, (0, 0), (.05f, far * 1.2f), (.11f, 0), (.17f, far * .5f), (.23f, 0), (.26f, far * .15f), (.3f, 0)),
        _ => Shaken?.Invoke(stage.LocalPosition),
    ];
}
