namespace Vorniks;

/// <summary>The hero. His body is animated on track 0, and his face, wounds and abilities on separate tracks on top of it.</summary>
public sealed partial class SpineHeroGraphicalObject(SkeletonView skeleton) : SpineGraphicalObject(skeleton)
{
    const int BodyTrack = 0, HealTrack = 1, FocusTrack = 2, FaceTrack = 3, RageTrack = 4, ShieldTrack = 5, HitTrack = 6;
    const string Death = "death_animation", IdleFace = "idle_animation_face", RageFace = "rage_idle_animation_face";
    const float RoomToBounce = .15f;

    /// <summary>The hero's height up to the tip of his hat, for each armour that he has worn.</summary>
    readonly Dictionary<string, float> heights = [];

    static bool IsRaging => Inventory.getExtraDPTAbility().IsActive;
    static bool IsFocused => Inventory.getExtraCCAbility().IsActive;
    static bool IsShielded => Inventory.getShieldAbility().IsActive;

    Action<string> FinishBodyAnimation => field ??= name =>
    {
        report(name);
        if (name != "portrait_animation") PlayAnimation(Idle);
    };

    public override void InitGraphicalObject()
    {
        ResetGraphicalObject();
        Skeleton.StopAll(fade: 0);
        PlayAnimation(Idle);
        Skeleton.Update(0);
    }

    public override void ResetGraphicalObject()
    {
        base.ResetGraphicalObject();
        UpdateWeapon();
        UpdateSkin();
    }

    public override void UpdateSkin()
    {
        if (Inventory.currentArmor?.modelName is not { Length: > 0 } model) return;
        if (Skeleton.Rig.HasSkin(model)) SetSkin(model);
        else Log.Warning("default armor model not found");
    }

    public override void UpdateWeapon()
    {
        if (Inventory.currentWeapon is not { modelName: { Length: > 0 } model } weapon) return;
        if (Skeleton.Rig.HasPicture("GUN", weapon.Look) && Skeleton.Rig.HasPicture("MUZZLE", model))
        {
            Skeleton.Wear("GUN", weapon.Look);
            Skeleton.Wear("MUZZLE", model);
        }
        else Log.Warning("default weapon model not found");
        DressMuzzle(weapon);
        Scene.UpdateCurrentBulletSprite();
    }

    public override void PlayAnimation(string animationName)
    {
        switch (animationName)
        {
            case "heal_animation":
                PlayOnce(HealTrack, animationName);
                Scene.heroFxHeal.Play();
                break;
            case Hit:
                PlayOnce(HitTrack, animationName);
                break;
            case Death:
                Skeleton.StopAll();
                Skeleton.Play(BodyTrack, animationName, completed: report);
                break;
            case Attack when Simulation.IsOn:
                break;
            case Attack:
                // With a longer fade, the recoils of quick shots would add up.
                Skeleton.Play(BodyTrack, Attack, fade: .05f, completed: FinishBodyAnimation);
                PullFace("attack_animation_face", "rage_attack_animation_face");
                Shoot();
                break;
            case "armor_poster":
                Skeleton.Play(BodyTrack, animationName);
                break;
            default:
                Skeleton.Play(BodyTrack, animationName, completed: FinishBodyAnimation);
                if (animationName == Idle) PullFace(IdleFace, RageFace);
                break;
        }
    }

    public override void UpdateAbilityAnimation()
    {
        ShowAbility(IsFocused, FocusTrack, "focus_animation", Scene.heroFxFocus);
        ShowAbility(IsRaging, RageTrack, "rage_animation", Scene.heroFxRage);
        ShowAbility(IsShielded, ShieldTrack, "shield_animation", Scene.heroFxShield);
        Scene.petFxOverdrive.Showing = Inventory.getAutoFireAbility().IsActive;

        // The animations of Focus and Shield bring their own faces.
        if (IsShielded || IsFocused && !IsRaging) Skeleton.Stop(FaceTrack);
        else PullFace(IdleFace, RageFace);
    }

    public override float GetHealthbarPosition()
    {
        var skin = Skeleton.Skin ?? "";
        if (!heights.TryGetValue(skin, out var height)) heights[skin] = height = MeasureHeight();
        return Object.Position.Y + (height + RoomToBounce + (IsRaging ? .2f : 0)) * Object.Scale.Y;
    }

    protected override void OnCreated()
    {
        SetUpAim();
        UpdateSkin();
        UpdateWeapon();
    }

    // Measures the hero at rest, so that the health bar does not bounce with him.
    float MeasureHeight()
    {
        var atRest = new Skeleton(Skeleton.Rig) { Skin = Skeleton.Skin };
        atRest.Update(0);
        return atRest.Bounds().Top * StageScale;
    }

    void PlayOnce(int track, string animation)
    {
        Skeleton.Play(track, animation);
        Skeleton.QueueStop(track);
    }

    void PullFace(string plain, string raging)
    {
        if (IsRaging) Skeleton.Play(FaceTrack, raging);
        else if (!IsFocused && !IsShielded) Skeleton.Play(FaceTrack, plain);
    }

    void ShowAbility(bool active, int track, string animation, HeroFX effect)
    {
        effect.Showing = active;
        if (!active) Skeleton.Stop(track);
        else if (Skeleton.AnimationOn(track) != animation) Skeleton.Play(track, animation, loop: true);
    }
}
