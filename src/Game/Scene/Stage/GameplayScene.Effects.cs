/*
 * Starts the visual effects of hits, abilities and the nuke, and keeps the bullet picture that
 * matches the current weapon. Ability effects are pinned to bones of the hero's view, hit
 * explosions come from a pool, and shakes and thunderbolts run on contentRoot. The nuke goes
 * through two steps: PlayNukeEffect starts the animation, which gets OnNukeHit as its callback for
 * the damage.
 */
namespace Vorniks;

// Plays the effects that the fight triggers on the stage.
partial class GameplayScene
{
    public HeroFX heroFxFocus = null!, heroFxRage = null!, heroFxShield = null!, heroFxHeal = null!, petFxOverdrive = null!;
    public NukeAnimation nukeAnimation = null!;
    public Thorns thorns = null!;

    /// <summary>
    /// Holds the result of the last UpdateCurrentBulletSprite, so that method must run again after
    /// the weapon changes.
    /// </summary>
    Sprite? currentBulletSprite;

    public Sprite? GetCurrentBulletSprite() => currentBulletSprite;

    public void UpdateCurrentBulletSprite() => currentBulletSprite = Graphics.GetBulletSprite(Inventory.currentWeapon.modelName);

    public void UpdateAbilitiesFX(float scale)
    {
        Fit(heroFxFocus, "FX Focus");
        Fit(heroFxRage, "FX Rage");
        Fit(heroFxShield, "FX Shield");
        Fit(heroFxHeal, "FX Shield");

        void Fit(HeroFX effect, string bone)
        {
            // Without a hero view, the effect keeps its old anchor and only its size changes.
            if (Game.hero?.GraphicalObject is { } view) effect.Anchor(view, bone);
            effect.Object.Scale = new(scale);
        }
    }

    public void PlayHitEffect(float x, float y)
    {
        // This returns before any random draw, so a simulation neither spawns explosions nor uses
        // up numbers from Chance.Looks.
        if (Simulation.IsOn) return;
        var looks = Chance.Looks;
        var place = new Vector2(x + looks.Range(-.25f, .25f), y + looks.Range(-.25f, .25f));
        var explosion = ObjectPoolManager.Instance.Spawn(PoolId.Explosion, place, looks.Range(0f, 350));
        explosion.Scale = new(looks.Range(.9f, 1.1f), looks.Range(.9f, 1.1f));
        explosion.GetComponent<Explosion>()!.Element = Inventory.currentWeapon.itemElement;
    }

    public void PlayShakeScreenEffect() => contentRoot.PlayShakeAnim();

    public void PlayThunderboltEffect() => contentRoot.PlayThunderboltAnim();

    public void PlayNukeEffect()
    {
        // While the animation is active, further calls do nothing, so strikes cannot overlap.
        if (!nukeAnimation.Object.Active) nukeAnimation.PlayAnimation(OnNukeHit);
    }

    void OnNukeHit()
    {
        // Switch the ability off first, so that one charge strikes only once, whatever the strike triggers.
        Inventory.getNukeAbility().IsActive = false;
        Game.hero.HitWithNuke();
        PlayShakeScreenEffect();
    }
}
