namespace Vorniks;

/// <summary>The card of one reward from a chest. Fill it before collecting the reward, because owned items look different.</summary>
public sealed partial class ChestBonusObject : VKGraphicalObject
{
    public Widget imageRoot = null!;
    Widget normalRoot = null!, legendaryRoot = null!;
    Label nameLabel = null!, descriptionLabel = null!, duplicateDescriptionLabel = null!, duplicateNumberLabel = null!;
    Label nameLegendaryLabel = null!;

    public void SetBonusObject(BonusObject bonusObject)
    {
        var (type, id) = (bonusObject.bonusType, bonusObject.inventoryItemId);
        var isLegendary = type == BonusType.LegendaryObject;
        (normalRoot.Active, legendaryRoot.Active) = (!isLegendary, isLegendary);
        Widget.Background = isLegendary ? Theme.GoldCard : Theme.Card;
        imageRoot.DestroyChildren();
        var picture = Graphics.GetCollectableBonusSpriteForType(type, id, imageRoot);
        picture.Sprite ??= Graphics.GetBonusSprite(bonusObject);

        // A gun can be larger when it is tilted, and gems would look lost on a card at their normal size.
        if (picture.Sprite?.Size is { } size && size.X > size.Y * 1.3f) (picture.Rotation, picture.Scale) = (30, picture.Scale * 1.2f);
        if (type is BonusType.Gem or BonusType.GemStackPower or BonusType.GemStackSpecial) picture.Scale = new(1.2f);

        var item = Inventory.GetInventoryItem(id);
        (nameLabel.Text, descriptionLabel.Text) = Words(bonusObject, item);
        nameLegendaryLabel.Text = nameLabel.Text;
        var isAmount = UnitOf(bonusObject) != null;
        nameLabel.Style = isAmount ? Theme.BigNumber : Theme.Heading;
        nameLabel.Wraps = !isAmount;
        nameLabel.Upper = !isAmount;

        var isUpgrade = type is BonusType.Object or BonusType.Artefact && item is { IsUnlocked: true };
        if (isUpgrade) DescribeUpgrade(item!.type, type == BonusType.Artefact ? 1 : bonusObject.bonusNumber);
        ShowDuplicateDescription(isUpgrade);
    }

    public void ShowDuplicateDescription(bool show)
    {
        descriptionLabel.Active = !show;
        duplicateDescriptionLabel.Active = show;
        duplicateNumberLabel.Active = show;
    }

    static (string Name, string Description) Words(BonusObject reward, InventoryObject? item) => (reward.bonusType, item) switch
    {
        _ when UnitOf(reward) is { } unit => (CommonUtils.FormatNumber(reward.bonusNumber, true), unit),
        (BonusType.Gem, Gem gem) => (InventoryManager.GemStringFromGemType(gem.gemType), ""),
        (BonusType.Artefact, Artefact artefact) => (Locale.GetString(artefact.itemName), DescriptionOneLevelUp(artefact)),
        (BonusType.Object or BonusType.LegendaryObject, not null) => (Locale.GetString(item.itemName), ElementOf(item)),
        (BonusType.GemStackPower or BonusType.GemStackSpecial, _) => (CommonUtils.GetBonusObjectNameLocalized(reward, true), ""),
        (BonusType.Offering, _) => (CommonUtils.GetBonusObjectNameLocalized(reward, true),
            CommonUtils.GetBonusObjectDescription(reward.bonusType, reward.bonusNumber, reward.inventoryItemId)),
        (BonusType.ProfilePortrait, _) => (Locale.GetString("PORTRAIT_" + reward.inventoryItemId), Locale.GetString("AVATAR")),
        _ => ("", ""),
    };

    static string? UnitOf(BonusObject reward) => reward.bonusType switch
    {
        BonusType.Gold or BonusType.Gold5X or BonusType.Gold10X => Locale.GetString("GOLD"),
        BonusType.Credits => Locale.GetString("CREDITS"),
        BonusType.SkillPoints => Locale.GetString("SKILL_POINTS"),
        BonusType.Energy => Locale.GetString("ENERGY_NAME"),
        BonusType.Shards => Locale.GetString("SHARDS_NAME"),
        >= BonusType.NukeCharge and <= BonusType.ShieldCharge => CommonUtils.GetBonusObjectNameLocalized(reward, includeNumber: false),
        _ => null,
    };

    static string ElementOf(InventoryObject item) =>
        Locale.GetString("OBJ_DESC_ELEMENT", InventoryManager.ElementStringFromElementTypeLocalized(item.itemElement).ToUpperInvariant());

    static string DescriptionOneLevelUp(Artefact artefact)
    {
        var level = artefact.currentLevel++;
        var description = CommonUtils.GetDescriptionForArtefact(artefact, shortDesc: true);
        artefact.currentLevel = level;
        return description;
    }

    void DescribeUpgrade(ItemType type, double levels)
    {
        duplicateDescriptionLabel.Key = levels switch
        {
            > 6 => "ULTRA_UPGRADE",
            > 4 => "MEGA_UPGRADE",
            > 2 => "SUPER_UPGRADE",
            _ => type switch
            {
                ItemType.Artefact => "ARTEFACT_UPGRADE",
                ItemType.Robot => "MINION_UPGRADE",
                ItemType.Armor => "ARMOR_UPGRADE",
                _ => "WEAPON_UPGRADE",
            },
        };
        var whole = (int)levels;
        duplicateNumberLabel.Bind(whole switch { <= 1 => "PLUS_LEVEL", 2 => "PLUS_LEVELS", _ => "PLUS_LEVELS_EXCLAMATION" }, whole);
    }
}
