/*
 * Both skeletons are loaded together, and currentSkeletonIndex picks the one that GraphicalObject
 * returns. LoadHeroGraphicalObject has to fill the array before InitGraphicalObjects can set up
 * the views, the equipment and the scale. A change of armour takes effect in
 * UpdateCurrentEquipment, which switches the index, hides the other view and refreshes skin,
 * weapon and effects on the shown one.
 */
using static Vorniks.CurrentMode;

namespace Vorniks;

// The hero has a normal and a big skeleton; his armour decides which is shown.
partial class Hero
{
    const float UsualScale = .9f, ScaleInHunt = 0.5f, EffectScaleOfBigSkeleton = 1.25f;

    public readonly VKGraphicalObject?[] heroGraphicalObjects = new VKGraphicalObject?[2];
    public int currentSkeletonIndex;

    LegendaryEffect? armorEffect;

    /// <summary>
    /// The view that is shown. The setter ignores its value, because <see cref="LoadHeroGraphicalObject"/> creates the views.
    /// </summary>
    public override VKGraphicalObject? GraphicalObject
    {
        get => heroGraphicalObjects[currentSkeletonIndex];
        // Assigning still has an effect: InitializeObject sets the wait for the next automatic
        // shot to one second.
        set => InitializeObject();
    }

    public void LoadHeroGraphicalObject()
    {
        heroGraphicalObjects[0] = Scene.LoadHeroGraphicalObject();
        heroGraphicalObjects[1] = Scene.LoadHeroBigGraphicalObject();
        foreach (var view in heroGraphicalObjects) view?.SetGameEntity(this);
    }

    public void InitGraphicalObjects()
    {
        foreach (var view in heroGraphicalObjects) view?.InitGraphicalObject();
        UpdateCurrentEquipment();
        // Comes last because the equipment update has sized the ability effects by the old scale;
        // this sets the new one and sizes them again.
        UpdateModelScale();
    }

    public void UpdateCurrentEquipment()
    {
        // Set before GraphicalObject is read, since its getter uses this index.
        currentSkeletonIndex = Inventory.currentArmor.skeletonIndex;
        if (GraphicalObject is not { } shown) return;
        foreach (var view in heroGraphicalObjects) view?.Object.Active = view == shown;

        shown.Paused = Scene.GameplayPaused;
        shown.UpdateSkin();
        shown.UpdateWeapon();
        if (Scene.IsInventoryShown) shown.ShootTestFire();
        shown.UpdateAbilityAnimation();
        UpdateAbilitiesScale();
        UpdateLegendaryEffects();
    }

    public void UpdateModelScale()
    {
        foreach (var view in heroGraphicalObjects) view?.Object.Scale = new Vector2(IsHunt ? ScaleInHunt : UsualScale);
        UpdateAbilitiesScale();
    }

    public void UpdateAbilitiesScale()
    {
        if (GraphicalObject is not { } shown) return;
        // With the big skeleton this gives 0.9 * 1.25 = 1.125, or 0.5 * 1.25 = 0.625 in a hunt.
        Scene.UpdateAbilitiesFX(shown.Object.Scale.Y * (currentSkeletonIndex >= 1 ? EffectScaleOfBigSkeleton : 1));
    }

    public void UpdateLegendaryEffects()
    {
        // The old effect goes even if the new armour is not legendary or there is no view.
        DropArmorEffect();
        if (Inventory.currentArmor is not { isLegendary: true } armor || GraphicalObject is not { } shown) return;
        armorEffect = EffectManager.Instance?.SpawnArmorEffect(armor);
        armorEffect?.BindToArmor(shown, armor.tier);
    }

    void DropArmorEffect()
    {
        armorEffect?.Destroy();
        armorEffect = null;
    }
}
