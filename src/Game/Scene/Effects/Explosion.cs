/*
 * Shows a flash with four sparks for .28 seconds, then gives its object back to the pool through
 * an event at the end of the clip. Nothing here resets the element, so set Element at each use, or
 * the flash keeps the look of the last shot.
 */
namespace Vorniks;

/// <summary>The burst where a shot hits. It comes from a pool, and returns there by itself.</summary>
public sealed class Explosion : Component
{
    readonly SpriteView burst = new();
    /// <summary>
    /// The setter of Element changes the first entry in place; the second stays white.
    /// </summary>
    readonly Colour[] sparkColours = [Colour.White, Colour.White];

    public ElementType Element
    {
        // Without a living EffectManager the sprite becomes null, while the sparks still get their
        // colour.
        set => (burst.Sprite, sparkColours[0]) = (EffectManager.Instance?.SpritesOf(value).Hit, Theme.ElementColour(value));
    }

    public void AnimationEnded() => ObjectPoolManager.Instance.Destroy(PoolId.Explosion, Object);

    [Template("Stage/Explosion")]
    static SceneObject Layout(Explosion explosion)
    {
        var sparks = new Particles("effects/spark")
        {
            Bursts = [(0, 4)], Radius = 50, Speed = (700, 1300), Drag = 6, Life = (.16f, .26f), Size = (50, 90),
            Colours = explosion.sparkColours, SizeOverLife = [(0, 1), (1, .3f)],
        };
        // The flash has shrunk to nothing at .19 seconds, but the clip runs on to .28 so that the
        // sparks, which live up to .26, can finish before the object returns to the pool.
        var clip = new Clip("explosion", .28f)
        {
            Curves =
            [
                Animate.Scale(explosion.burst, (0, 1.1f), (.04f, 1.9f, Ease.OutQuad), (.19f, 0, Ease.InCubic)),
                Animate.Rotation(explosion.burst, (0, 0), (.19f, 25)),
            ],
            Events = [(.28f, explosion.AnimationEnded)],
        };
        return new() { Children = [sparks, explosion.burst], Components = [new ClipPlayer(clip) { Default = clip.Name }] };
    }
}
