namespace Vorniks;

/// <summary>Anything that the player can own: equipment, an artefact, a gem, a skill, an ability.</summary>
public abstract class InventoryObject
{
    public bool isLegendary, isUnlocked;

    /// <summary>Exclusive gear, which is never a random drop. Some of it is sold for real money.</summary>
    public bool premium;

    /// <summary>Keys in the locale table.</summary>
    public string itemName = "", itemDescription = "";

    /// <summary>The names by which <see cref="GraphicsManager"/> finds the drawings.</summary>
    public string iconFileName = "", modelName = "", skinName = "";

    /// <summary>The hero's skeleton that wears this armour: 0 is the normal one, anything else the big one.</summary>
    public int skeletonIndex;

    public ItemType type;
    public ElementType itemElement, secondaryElement;
    public int tier;

    /// <summary>Unique among the items of its type.</summary>
    public virtual string ItemId { get; set; } = "";

    public virtual bool IsUnlocked
    {
        get => isUnlocked;
        set => isUnlocked = value;
    }

    public virtual void Collect() => isUnlocked = true;
    public virtual void ResetObjectStatus() => isUnlocked = false;

    /// <summary>True if the hero currently wears this item.</summary>
    public bool IsObjectCurrent() => type switch
    {
        ItemType.Weapon => this == Inventory.currentWeapon,
        ItemType.Armor => this == Inventory.currentArmor,
        ItemType.Robot => this == Inventory.currentRobot,
        _ => false,
    };

    public bool IsElementSynergic(ElementType element) => element != ElementType.Common && element == itemElement;

    public bool IsSecondaryElementSynergic(ElementType element) =>
        element is not (ElementType.Common or ElementType.None) && element == secondaryElement;

    public bool IsElementOpposed(ElementType element) => (itemElement, element)
        is (ElementType.Fire, ElementType.Water) or (ElementType.Water, ElementType.Fire)
        or (ElementType.Bio, ElementType.Mech) or (ElementType.Mech, ElementType.Bio)
        or (ElementType.Light, ElementType.Dark) or (ElementType.Dark, ElementType.Light);
}
