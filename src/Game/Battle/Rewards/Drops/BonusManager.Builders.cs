namespace Vorniks;

// Creates rewards that can be dropped. SpawnBonus adds their views to the scene, so a reward that is never spawned leaves nothing behind.
partial class BonusManager
{
    internal const int SmallSpray = 5, BigSpray = 20;

    /// <summary>More heaps than even the fastest player has on the field at once.</summary>
    const int SpareHeaps = 16;

    const float PictureSize = 128, EquipmentSize = 256;

    /// <summary>Every kill and every hit on the alien drops gold, so the views and the reward objects of gold are reused.</summary>
    internal readonly Stack<BonusGraphicalObject> spareSprays = [];
    readonly Stack<BonusObject> spareHeaps = [];

    public void PrepareSpareHeaps(SceneObject root)
    {
        for (var i = 0; i < SpareHeaps; i++)
        {
            var view = NewView("bonusGO");
            view.Enabled = false;
            root.Add(view.Object);
            spareSprays.Push(view);
            spareHeaps.Push(new() { isReused = true });
        }
    }

    /// <summary>Returns null if the amount is 0.</summary>
    public BonusObject? ConstructGoldBonus(double goldValue, bool bonusBig, bool staticBonus, bool constructGraphicalObject)
    {
        if (goldValue == 0) return null;
        var reward = Amount(bonusBig ? BonusType.GoldBig : BonusType.Gold, goldValue);
        reward.isStaticBonus = staticBonus;
        if (!constructGraphicalObject) return reward;
        return staticBonus ? WithPicture(reward, "bonusGO") : WithCoins(reward);
    }

    public BonusObject ConstructCreditBonus(int nbCredits) =>
        WithPicture(Amount(BonusType.Credits, nbCredits), "bonusObject_ConstructCreditBonus");

    public BonusObject ConstructEnergyBonus(int nbEnergy) =>
        WithPicture(Amount(BonusType.Energy, nbEnergy), "bonusObject_ConstructEnergyBonus");

    public BonusObject ConstructShardBonus(int nbShards) =>
        WithPicture(Amount(BonusType.Shards, nbShards), "bonusObject_ConstructShardBonus");

    public BonusObject ConstructSkillPointsBonusObject(int nbSkillPoints) =>
        WithPicture(Amount(BonusType.SkillPoints, nbSkillPoints), "bonusObject_ConstructSkillPointBonus");

    public BonusObject? ConstructGemBonus(int gemLevel) => Inventory.GetRandomGemOfLevel(gemLevel) is { } gem
        ? WithPicture(Item(BonusType.Gem, gem.ItemId), "bonusObject_ConstructGemBonus")
        : null;

    /// <param name="charge">False to start the ability at once.</param>
    public BonusObject ConstructAbilityBonusWithName(Ability ability, bool charge, int nbCharges, bool constructGraphicalObject)
    {
        var reward = Item(BonusTypeForAbility(ability.ItemId, charge), ability.ItemId, nbCharges);
        return constructGraphicalObject ? WithPicture(reward, "bonusObject_ConstructAbilityBonusWithName") : reward;
    }

    /// <summary>Creates a reward without a view; null if no item has this id.</summary>
    public BonusObject? ConstructInventoryBonusObject(string? objectId, BonusType bonusType) =>
        Inventory.GetInventoryItem(objectId) is { } item ? Item(bonusType, item.ItemId, 0) : null;

    public void ConstructGraphicalObjectForBonus(BonusObject bonusObject) => WithPicture(
        bonusObject, "bonusObject_ConstructGraphicalObject", bonusObject.bonusType == BonusType.Object ? EquipmentSize : PictureSize);

    BonusObject WithCoins(BonusObject gold)
    {
        var view = spareSprays.TryPop(out var spare) && spare.IsAlive() ? spare : NewView("bonusGO");
        gold.InitWithGraphicalObject(view);
        view.SpawnCoins(gold.bonusType == BonusType.GoldBig ? BigSpray : SmallSpray);
        return gold;
    }

    static BonusObject WithPicture(BonusObject reward, string name, float size = PictureSize)
    {
        var view = NewView(name);
        reward.InitWithGraphicalObject(view);
        view.InitObjectSprite(size, size);
        return reward;
    }

    static BonusGraphicalObject NewView(string name) => new SceneObject(name).AddComponent<BonusGraphicalObject>();
}
