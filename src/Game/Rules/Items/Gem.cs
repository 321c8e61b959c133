using static Vorniks.Modifiers;

namespace Vorniks;

public enum GemType { Power, Special }

/// <summary>The player's stack of gems of one kind and level. Sockets and fuse slots refer to this same object.</summary>
public sealed class Gem : InventoryObject
{
    public const int FUSE_GEM_NUMBER = 3, MAX_GEM_LEVEL = 8;

    public readonly GemType gemType;
    public readonly int level;

    /// <summary>Gems that are neither in a socket nor in a fuse slot.</summary>
    public ProtectedInt stackSize = 0;

    /// <summary>Gems in sockets and fuse slots.</summary>
    public int equippedGemsNumber;

    readonly double[] values = new double[InventoryManager.EquipmentTypes.Length];

    public Gem(GemType gemType, int level)
    {
        this.gemType = gemType;
        this.level = level;
        type = ItemType.Gem;
        ItemId = InventoryManager.GetGemIdForLevelAndType(level, gemType);
    }

    /// <summary>The gold for fusing three of these gems into one of the next level.</summary>
    public double Cost
    {
        get
        {
            var itemLevel = 1 + Game.gemFuseCostLevelEquivalent * (level - 1);
            var cost = Growth.AtLevel(itemLevel, Game.itemCostInitial, Game.itemCostLevelMultiplier);
            return Inventory.AfterDiscount(Inventory.AfterDiscount(cost, "cost_artefact"), "gem_cost_artefact");
        }
    }

    /// <summary>The gold for all the fusing that it takes to build one such gem from the gems in the stacks.</summary>
    public static double GetCostForBuilding(GemType type, int level) => Plan(type, level).Gold;

    /// <summary>How many more gems of level 1 the player needs before one such gem can be built.</summary>
    public static int GetBaseGemsRequired(GemType type, int level) => Plan(type, level).Missing;

    public void SetValueForItemType(double value, ItemType type)
    {
        if (HasSockets(type)) values[(int)type] = value;
    }

    public double GetValueForItemType(ItemType type)
    {
        var value = gemType == GemType.Power ? Game.gemPowerLevelValue * MathF.Pow(3, level - 1)
            : HasSockets(type) ? values[(int)type]
            : 0;
        return value * Factor(ArtefactValue("gems_artefact"));
    }

    public override void Collect()
    {
        base.Collect();
        stackSize += 1;
    }

    public override void ResetObjectStatus()
    {
        base.ResetObjectStatus();
        stackSize = 0;
    }

    static bool HasSockets(ItemType type) => type is ItemType.Weapon or ItemType.Armor or ItemType.Robot;

    // Works downwards: each gem that is missing at one level has to be fused from gems of the level below.
    static (double Gold, int Missing) Plan(GemType type, int level)
    {
        var (gold, missing) = (0.0, level > 1 ? 1 : 0);
        while (missing > 0 && Inventory.GetGem(type, --level) is { } ingredient)
        {
            gold += ingredient.Cost * missing;
            missing = Math.Max(0, FUSE_GEM_NUMBER * missing - (int)ingredient.stackSize);
        }
        return (gold, missing);
    }
}
