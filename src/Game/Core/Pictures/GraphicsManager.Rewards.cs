namespace Vorniks;

// One item or reward looks the same on every screen. Each comes as a sprite, and as a widget that fills the box it is given.
partial class GraphicsManager
{
    const float AbilityScale = .8f, FirstTierScale = .8f;

    public Sprite? GetItemSprite(InventoryObject? item, bool forceLegendaryAppearence = false) => item switch
    {
        { type: ItemType.Weapon } => GetWeaponRegion(item.modelName, item.isLegendary || forceLegendaryAppearence)?.File,
        { type: ItemType.Armor } => GetArmorSprite(item.modelName),
        { type: ItemType.Robot } => GetPetSprite(item.modelName),
        { type: ItemType.Artefact } => GetArtefactSprite(item.iconFileName),
        Gem gem => GetGemSprite(gem.gemType, gem.level),
        _ => null,
    };

    public Sprite? GetBonusSprite(BonusObject reward) => GetBonusSprite(reward.bonusType, reward.inventoryItemId);

    /// <summary>As offers and lists of prizes show it: credits are a heap.</summary>
    public Sprite? GetBonusSprite(BonusType type, string? inventoryId = null) =>
        RewardDrawings.Emblem(type) ?? GetCollectableSprite(type, inventoryId);

    /// <summary>As it drops or comes out of a chest: credits are one credit. Boosts and perks have none.</summary>
    public Sprite? GetCollectableSprite(BonusType type, string? inventoryId = null) => type switch
    {
        BonusType.Offering => GetBlessingSprite(inventoryId),
        BonusType.ProfilePortrait => avatars.GetAvatar(inventoryId, doFallback: true).picture ?? GetAvatarSprite(inventoryId),
        _ when IsItem(type) => GetItemSprite(Inventory.GetInventoryItem(inventoryId), type == BonusType.LegendaryObject),
        _ => RewardDrawings.Thing(type),
    };

    /// <param name="id">The name of a portrait, or the id of an armour.</param>
    public Sprite? GetAvatarSprite(string? id) =>
        Listed("SpriteLists/avatars_unlockables", id) ?? Listed("SpriteLists/guildAvatars", id + "_avatar");

    /// <summary>Null for what has no picture of its own: a skill, an ability.</summary>
    /// <param name="parent">Null leaves it to the caller where the picture goes.</param>
    public Picture? GetGraphicalRepresentationOfInventoryObject(
        InventoryObject? targetObject, Widget? parent, bool darkenLocked = false, bool forceLegendaryAppearence = false)
    {
        var picture = targetObject is { type: ItemType.Weapon }
            ? new SpineRegionUIRenderer
            {
                autoSize = false, KeepsAspect = true,
                Region = GetWeaponRegion(targetObject.modelName, targetObject.isLegendary || forceLegendaryAppearence),
            }
            : new Picture(GetItemSprite(targetObject));
        if (targetObject == null || picture.Sprite == null) return null;
        Fit(picture, "Graphic_" + targetObject.ItemId, parent);

        // The first guns are stubby, and would look bigger than the best ones if they filled the box.
        if (targetObject is { type: ItemType.Weapon, tier: 1 }) picture.Scale = new(FirstTierScale);
        if (darkenLocked) SetGreyscaleSprite(picture, dark: !targetObject.IsUnlocked);
        return picture;
    }

    public Picture GetBonusSpriteForType(BonusType type, string? inventoryId, Widget? parent, bool darkenLocked = false) =>
        RewardDrawings.Emblem(type) is { } emblem
            ? Fit(new(emblem), "BonusSprite", parent)
            : GetCollectableBonusSpriteForType(type, inventoryId, parent, darkenLocked);

    /// <summary>An empty picture for a kind that has none, and for an id that names nothing.</summary>
    public Picture GetCollectableBonusSpriteForType(BonusType type, string? inventoryObjectId, Widget? parent, bool darkenLocked = false)
    {
        var item = IsItem(type) ? Inventory.GetInventoryItem(inventoryObjectId) : null;
        var isDarkened = darkenLocked && type != BonusType.Gem;
        var picture = GetGraphicalRepresentationOfInventoryObject(item, parent, isDarkened, type == BonusType.LegendaryObject)
            ?? Fit(new(GetCollectableSprite(type, inventoryObjectId)), "CollectableSprite", parent);
        if (RewardDrawings.Ability(type) != null) picture.Scale = new(AbilityScale);
        return picture;
    }

    /// <summary>Null, and nothing is added, for a product that is neither a pack of credits nor the monthly card.</summary>
    public Picture? GetStoreProductSprite(string? productKey, Widget? parent) =>
        RewardDrawings.Product(productKey) is { } drawing ? Fit(new(drawing), "BonusSprite", parent) : null;

    static bool IsItem(BonusType type) => type is BonusType.Object or BonusType.LegendaryObject or BonusType.Artefact or BonusType.Gem;

    // It floats, so that the box keeps its size whatever comes into it.
    static Picture Fit(Picture picture, string name, Widget? parent)
    {
        picture.Name = name;
        picture.Anchor = Anchor.Fill;
        picture.Floats = parent != null;
        return parent?.Add(picture) ?? picture;
    }
}
