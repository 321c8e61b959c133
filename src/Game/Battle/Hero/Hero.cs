using static Vorniks.Modifiers;

namespace Vorniks;

/// <summary>The player's fighter. His life is stored in the inventory; this file makes him shoot.</summary>
public sealed partial class Hero : VKGameEntity, VKGraphicalObjectDelegate
{
    const double IdleShotsOfAutoTapBoost = 3;

    /// <summary>Seconds until the next automatic shot.</summary>
    public float currentTime;

    /// <summary>Where the player last aimed, in world coordinates.</summary>
    public Vector2 lastAttackPoint;

    /// <summary>True from the hero's death until the next attempt: he neither shoots nor can be hit.</summary>
    public bool heroUpdateBlocked;

    static Monster? CurrentMonster => Game.currentLevel?.GetCurrentMonster();

    /// <summary>The current monster, or null if there is none on stage to shoot at.</summary>
    static Monster? Target => CurrentMonster is { GraphicalObject: not null, IsDead: false } monster ? monster : null;

    /// <summary>In percent.</summary>
    static double LifeLeft => Inventory.GetHeroHealthRatio();

    public override void InitializeObject() => currentTime = 1;

    public override void Update(float delta)
    {
        if (Game.currentLevel is not { levelFailed: false } || Scene.IsHeaderShown) return;
        onSteroidsTimer = Math.Max(onSteroidsTimer - delta, 0);
        if (heroUpdateBlocked) LieDown(delta);
        else ShootAutomatically(delta);
    }

    /// <summary>Fires one bullet. <see cref="HitMonster"/> is called when it arrives.</summary>
    /// <param name="track">True if the automatic shots of the next moments should go to the same point.</param>
    public void Attack(Vector2 targetPoint, bool track, bool autoAttack)
    {
        var countsAmmo = HuntRuleActive("limited_ammo");
        if (heroUpdateBlocked || (countsAmmo && Inventory.currentAmmo < 1)) return;

        var view = GraphicalObject;
        view?.targetPoint = targetPoint;
        if (track)
        {
            lastAttackPoint = targetPoint;
            view?.ResetShotFrameCounter();
        }
        view?.PlayAnimation("attack_animation");
        Bullet.FireBulletFrom(view?.GetFirePoint() ?? default, targetPoint, autoAttack);

        Inventory.IncreaseLifeForStealLifeSkill();
        if (countsAmmo) Inventory.currentAmmo--;
        ChargeThunderbolt();
        Sound.PlayShootSound();
    }

    void ShootAutomatically(float delta)
    {
        if (RuleActive("no_auto_attacks") || (currentTime -= delta) > 0 || Target is not { } monster) return;

        // A hero without automatic shots checks again in a second.
        var rate = ShotsPerSecond();
        currentTime = rate > 0 ? (float)(1 / rate) : 1;
        if (rate <= 0) return;
        var point = GraphicalObject?.TrackingLastShootPoint() == true ? lastAttackPoint : monster.GraphicalObject!.GetHitPoint();
        Attack(point, track: false, autoAttack: true);
    }

    static double ShotsPerSecond()
    {
        var rate = Game.currentHeroAutoAttackPerSecond;

        // Idling halves the rate, but should not halve the shots of the auto-tap boost. So the other half of these is added again.
        if (IdleMode.Instance.Active) rate = rate / 2 + (Inventory.AutoTapBoostActive ? IdleShotsOfAutoTapBoost : 0);
        return Math.Min(rate, Game.statCaps["heroAutoAttack"]);
    }
}
