namespace Vorniks;

// The hero's gun: where it points, and its muzzle flash.
partial class SpineHeroGraphicalObject
{
    const float ArmRotationRestoreFactor = .2f, TorsoRotationRestoreFactor = .15f;

    /// <summary>In degrees. Without these limits, a tap behind the hero would twist his arm backwards.</summary>
    const float LowestAim = -50, HighestAim = 95;

    /// <summary>In degrees. The recoil lifts the barrel, so the hero aims lower by this angle.</summary>
    const float Kick = 9;

    readonly MuzzleFlash muzzleFlash = new();
    Bone? armBone, torsoBone, gunBone;
    float gunSize = 1;
    float originalRotationArm, originalRotationTorso, currentRotationArm, currentRotationTorso;
    bool ignoreTargetPoint;
    (LegendaryEffect? Effect, ElementType Element) weaponGlow = (null, ElementType.None);

    public override Vector2 GetFirePoint() => skeletonNode.MuzzlePosition;

    public override void ShootTestFire()
    {
        if (Skeleton.AnimationOn(BodyTrack) == Death) return;
        ignoreTargetPoint = true;
        PlayAnimation(Attack);
        ignoreTargetPoint = false;
        Sound.PlayShootSound();
    }

    protected override void OnLateFrame(float seconds)
    {
        if (muzzleFlash.IsBurning) PlaceMuzzleFlash();
    }

    void SetUpAim()
    {
        armBone = Skeleton.Bone("CONTROLLER");
        torsoBone = Skeleton.Bone("Corp");
        gunBone = Skeleton.Bone("weapon");
        currentRotationArm = originalRotationArm = armBone?.Turn ?? 0;
        currentRotationTorso = originalRotationTorso = torsoBone?.Turn ?? 0;
        Skeleton.Posing = UpdateGunRotation;
        Object.Add(muzzleFlash);
    }

    void DressMuzzle(Weapon weapon)
    {
        // Guns are drawn longer with every tier, and at full size the best would poke into a boss.
        gunSize = weapon.tier switch { >= 5 => .76f, 4 => .84f, _ => .92f };
        muzzleFlash.Sprite = EffectManager.Instance?.SpritesOf(weapon.itemElement).Muzzle;
        var glow = weapon.isLegendary ? weapon.itemElement : ElementType.None;
        if (glow == weaponGlow.Element) return;
        weaponGlow.Effect?.Destroy();
        weaponGlow = (weapon.isLegendary ? EffectManager.Instance?.SpawnWeaponEffect(weapon) : null, glow);
        weaponGlow.Effect?.BindToWeapon(this, weapon.tier);
    }

    void Shoot()
    {
        if (!ignoreTargetPoint)
        {
            var way = targetPoint - GetBonePosition("CONTROLLER");
            var angle = Math.Clamp(float.RadiansToDegrees(MathF.Atan2(way.Y, way.X)) - Kick, LowestAim, HighestAim);
            (currentRotationArm, currentRotationTorso) = (angle, angle / 2 + 90);

            // Pose the hero now, because the bullet starts at the muzzle before this frame's regular pose.
            Skeleton.Update(0);
        }
        muzzleFlash.Fire();
        PlaceMuzzleFlash();
    }

    void PlaceMuzzleFlash()
    {
        muzzleFlash.Position = GetFirePoint();
        muzzleFlash.PointAlong(GetFirePoint() - GetBonePosition("GUN"));
    }

    void UpdateGunRotation()
    {
        // After an automatic shot, the arm stays up until the attack animation ends: otherwise it would flap between the shots.
        if (!TrackingLastShootPoint() && Skeleton.AnimationOn(BodyTrack) != Attack)
        {
            currentRotationArm = float.Lerp(currentRotationArm, originalRotationArm, ArmRotationRestoreFactor);
            currentRotationTorso = float.Lerp(currentRotationTorso, originalRotationTorso, TorsoRotationRestoreFactor);
        }
        armBone?.Turn = currentRotationArm;
        torsoBone?.Turn = currentRotationTorso;
        gunBone?.Width *= gunSize;
        gunBone?.Height *= gunSize;
    }
}
