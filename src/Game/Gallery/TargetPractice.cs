/*
 * Moves a target up and down before the monster and lets the hero shoot at it. OnFrame works out
 * the aim and, on a shot that hits, raises the recoil; both are kept in fields. The skeletons call
 * Aim and Reel back through Posing, and these turn the bones by those fields on top of the running
 * animations. OnLateFrame then puts the muzzle fire at the gun.
 */
namespace Vorniks;

/// <summary>
/// Shows how code can pose skeletons: the hero follows a moving target with his gun, and the monster reels when it is hit.
/// </summary>
sealed class TargetPractice : SceneObject
{
    const int StepsPerShot = 10;

    readonly SkeletonView hero, monster;
    readonly SpriteView fire = new("effects/muzzle_bio") { Pivot = new(.3f, .5f) }, target = new("effects/hit_bio");
    /// <summary>
    /// Both are in degrees; recoil stays between 0 and 30.
    /// </summary>
    float aim, recoil;

    public TargetPractice(SkeletonView hero, SkeletonView monster)
    {
        (this.monster, this.hero) = (Add(monster), Add(hero));
        Add(fire);
        Add(target);
        hero.Skeleton.Posing = Aim;
        hero.Skeleton.Play(0, "idle_animation", loop: true);
        monster.Skeleton.Posing = Reel;
        monster.Skeleton.Play(0, "idle_animation", loop: true);
    }

    protected override void OnFrame(float seconds)
    {
        // The height swings between .4 and 5.6 above the monster's position.
        target.Position = monster.Position + new Vector2(0, 3 + 2.6f * (float)Math.Sin(Time.Now * 2.7));
        var way = target.Position - hero.BonePosition("CONTROLLER")!.Value;
        aim = float.RadiansToDegrees(MathF.Atan2(way.Y, way.X));
        // The fire is visible in the first 3 frames of each 10, starting with the frame of the
        // shot.
        fire.Active = Time.Frame % StepsPerShot < 3;
        if (Time.Frame % StepsPerShot != 0) return;
        hero.Skeleton.Play(1, "attack_animation");
        if (!monster.Contains(target.Position)) return;
        monster.Skeleton.Play(1, "hit_animation");
        // Hits add up but stop at 30: a recoil of 25 becomes 30, not 37.
        recoil = Math.Min(recoil + 12, 30);
    }

    protected override void OnLateFrame(float seconds) => (fire.Position, fire.Rotation) = (hero.MuzzlePosition, aim);

    void Aim()
    {
        hero.Skeleton.Bone("CONTROLLER")!.Turn = aim;
        // The body turns half as far as the gun: an aim of 40 gives 110, and a level aim gives 90.
        hero.Skeleton.Bone("Corp")!.Turn = aim / 2 + 90;
    }

    void Reel()
    {
        // Recoil is added to the turn that the bone already has, whereas Aim replaces it. It fades
        // by .7 per call, so 30 is gone after 43 calls.
        monster.Skeleton.Bone("CONTROLLER")!.Turn -= recoil;
        monster.Skeleton.Bone("gun")!.Turn += recoil;
        recoil = Math.Max(0, recoil - .7f);
    }
}
