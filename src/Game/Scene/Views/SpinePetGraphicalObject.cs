namespace Vorniks;

/// <summary>The minion. After every animation, it goes back to hovering. Only its blows are reported to its entity.</summary>
public sealed class SpinePetGraphicalObject(SkeletonView skeleton) : SpineGraphicalObject(skeleton)
{
    const float ShotSeconds = .1f, HaloScale = 2.3f;

    Particles shots = null!;

    Action<string> Hover => field ??= _ => PlayAnimation(Idle);

    public override void PlayAnimation(string animationName) => Skeleton.Play(0, animationName, completed: Hover);

    protected override void OnCreated()
    {
        // A light behind the minion makes its dark outline stand out against any background.
        Object.Add(new SpriteView { Sprite = "effects/glow", Tint = Theme.Neon with { A = .8f }, Scale = new(HaloScale) })
            .SetAsFirstSibling();
        shots = Object.Add(new Particles(EffectManager.Instance?.SpritesOf(Inventory.currentRobot.itemElement).Bullet)
        {
            Life = ShotSeconds, Size = 130, Radius = 90, FacesFlight = true, OpacityOverLife = [(0, 1)],
        });
    }

    // The blow lands at once. The shot only shows where the blow came from.
    protected override void OnEvent(string name)
    {
        if (Game.currentLevel?.GetCurrentMonster()?.GraphicalObject is { Object.Active: true } monster)
        {
            var way = Object.ToLocal(monster.GetHitPoint()) * Camera.PixelsPerUnit;
            (shots.Angle, shots.Speed) = (float.RadiansToDegrees(MathF.Atan2(way.Y, way.X)), way.Length() * .8f / ShotSeconds);
            shots.Burst(1);
        }
        base.OnEvent(name);
    }
}
