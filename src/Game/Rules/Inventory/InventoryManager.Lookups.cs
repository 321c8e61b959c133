namespace Vorniks;

partial class InventoryManager
{
    const double LargestDiscountPercent = 90;

    public Nuke getNukeAbility() => (Nuke)abilities[0];
    public HealAbility getHealAbility() => (HealAbility)abilities[1];
    public ExtraDPT getExtraDPTAbility() => (ExtraDPT)abilities[2];
    public CriticalHit getExtraCCAbility() => (CriticalHit)abilities[3];
    public ShieldAbility getShieldAbility() => (ShieldAbility)abilities[4];
    public AutoFireAbility getAutoFireAbility() => (AutoFireAbility)abilities[5];

    /// <summary>Finds any kind of item except skills.</summary>
    public InventoryObject? GetInventoryItem(string? itemId) =>
        WithId(allUpgradableObjectsArray, itemId) ?? WithId(gems, itemId) ?? WithId(abilities, itemId)
        ?? GetInventoryItemOfType(itemId, ItemType.Artefact);

    public InventoryObject? GetInventoryItemOfType(string? itemId, ItemType type) => type switch
    {
        _ when itemId == null => null,
        ItemType.Weapon or ItemType.Armor or ItemType.Robot => WithId(GetObjectsOfType(type), itemId),
        ItemType.Artefact => artefactsDictionary.GetValueOrDefault(itemId),
        ItemType.Ability => WithId(abilities, itemId),
        ItemType.Gem => WithId(gems, itemId),
        _ => null,
    };

    /// <summary>Always false for anything but equipment.</summary>
    public bool IsObjectUnlocked(string? itemId) => WithId(allUpgradableObjectsArray, itemId) is { IsUnlocked: true };

    public int GetObjectCountOfType(ItemType type) => GetObjectsOfType(type).Count;
    public int GetUnlockedObjectCountOfType(ItemType type) => GetObjectsOfType(type).Count(item => item.IsUnlocked);

    /// <summary>At least one is needed, even if <paramref name="minNumber"/> is 0.</summary>
    public bool HasMinLegendaryItemsNumber(int minNumber) =>
        allUpgradableObjectsArray.Count(item => item.isLegendary) >= Math.Max(1, minNumber);

    /// <summary>True if no chest can make another of the player's items legendary.</summary>
    public bool IsAllGearLegendary => OwnedEquipment.All(item => item.isLegendary);

    /// <summary>0 for an artefact that has not been found yet, and for an elemental one during a boss hunt.</summary>
    public double GetCurrentValueForArtefact(string artefactName) =>
        artefactsDictionary.TryGetValue(artefactName, out var artefact) && artefact.IsUnlocked
        && !(artefact.isElementalArtefact && Hunts.challengeModeOn)
            ? artefact.CurrentValue
            : 0;

    /// <summary>0 for an artefact that has not been found yet. Elemental artefacts count during a boss hunt, too.</summary>
    public double ArtefactValue(string artefactName) => artefactsDictionary.GetValueOrDefault(artefactName)?.CurrentValue ?? 0;

    /// <summary>The price after an artefact's discount, which is never more than 90 percent.</summary>
    public double AfterDiscount(double price, string artefactName) =>
        price * (1 - Math.Min(ArtefactValue(artefactName), LargestDiscountPercent) / 100);

    static InventoryObject? WithId(IReadOnlyList<InventoryObject> items, string? itemId)
    {
        for (var i = 0; i < items.Count; i++)
            if (items[i].ItemId == itemId) return items[i];
        return null;
    }
}
