namespace Vorniks;

// Pictures of items and rewards, which look the same on every screen. Each is available as a sprite, and as a widget that fills its box.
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

    /// <summary>Returns the picture for offers and lists of prizes, where credits are shown as a heap.</summary>
    public Sprite? GetBonusSprite(BonusType type, string? inventoryId = null) =>
        RewardDrawings.Emblem(type) ?? GetCollectableSprite(type, inventoryId);

    /// <summary>
    /// Returns the picture for drops and open chests, where credits are shown as a single one. Null for boosts and perks.
    /// </summary>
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

    /// <summary>Returns null for items without a picture of their own, such as skills and abilities.</summary>
    /// <param name="parent">The widget to add the picture to. If null, the caller has to add it somewhere.</param>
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

    /// <summary>Returns an empty picture if the kind of reward has none, or if the id is unknown.</summary>
    public Picture GetCollectableBonusSpriteForType(BonusType type, string? inventoryObjectId, Widget? parent, bool darkenLocked = false)
    {
        var item = IsItem(type) ? Inventory.GetInventoryItem(inventoryObjectId) : null;
        var isDarkened = darkenLocked && type != BonusType.Gem;
        var picture = GetGraphicalRepresentationOfInventoryObject(item, parent, isDarkened, type == BonusType.LegendaryObject)
            ?? Fit(new(GetCollectableSprite(type, inventoryObjectId)), "CollectableSprite", parent);
        if (RewardDrawings.Ability(type) != null) picture.Scale = new(AbilityScale);
        return picture;
    }

    /// <summary>Returns null and adds nothing if the product is neither a pack of credits nor the monthly card.</summary>
    public Picture? GetStoreProductSprite(string? productKey, Widget? parent) =>
        RewardDrawings.Product(productKey) is { } drawing ? Fit(new(drawing), "BonusSprite", parent) : null;

    static bool IsItem(BonusType type) => type is BonusType.Object or BonusType.LegendaryObject or BonusType.Artefact or BonusType.Gem;

    // The picture floats, so that it never changes the size of the box.
    static Picture Fit(Picture picture, string name, Widget? parent)
    {
        picture.Name = name;
        picture.Anchor = Anchor.Fill;
        picture.Floats = parent != null;
        return parent?.Add(picture) ?? picture;
    }
}
