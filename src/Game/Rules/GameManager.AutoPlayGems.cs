using static Vorniks.Modifiers;

namespace Vorniks;

// Auto-play builds the best gems that gold and stacks allow, and puts the best of all gems into the worn items.
partial class GameManager
{
    static bool ChoosesGems => Trees.autoPlayEquipPowerGemOn || Trees.autoPlayEquipSpecialGemOn;

    /// <summary>
    /// Exactly <paramref name="count"/> gems, padded with nulls. The highest levels come first, and within a level, power gems come before
    /// special gems.
    /// </summary>
    public List<Gem?> getBestGemsForAutoPlay(int count, bool includePower, bool includeSpecial) => TakeOwned(
        Inventory.gems
            .Where(gem => gem.gemType == GemType.Power ? includePower : includeSpecial)
            .OrderByDescending(gem => gem.level).ThenBy(gem => gem.gemType),
        count);

    static void UnequipAllGemsFromAllObjects()
    {
        foreach (var item in Inventory.allUpgradableObjectsArray)
            if (item.IsUnlocked) item.UnequipAllGems(postNotification: false, updateBackupGems: true);
        Inventory.EmptyFuseSlots();
    }

    static void AutoPlayUpgradeGems()
    {
        if (!HasNode("Jeweler")) return;
        var filled = 0;
        if (Trees.autoPlayUpgradePowerGemOn) BuildGems(GemType.Power, ref filled);
        if (Trees.autoPlayUpgradeSpecialGemOn) BuildGems(GemType.Special, ref filled);
    }

    /// <param name="filled">How many sockets can be filled with the gems that have been built so far.</param>
    static void BuildGems(GemType type, ref int filled)
    {
        var mayHoldBack = type == GemType.Power;
        for (var level = Gem.MAX_GEM_LEVEL; level >= 2 && filled < SocketsOfAnOutfit; level--)
        {
            if (Inventory.GetGem(type, level) is not { } target || Inventory.GetGem(type, level - 1) is not { } lower) continue;
            while (Inventory.totalGold >= Math.Max(lower.Cost, Gem.GetCostForBuilding(type, level))
                && Gem.GetBaseGemsRequired(type, level) == 0)
            {
                // Three good gems, one in each socket of an item, are worth more than a single better one. So they are only fused if there
                // are enough gems to fill an item anyway.
                if (mayHoldBack && filled == 0 && level >= 4 && (target.stackSize > 0 || lower.stackSize > 0))
                {
                    mayHoldBack = false;
                    if (target.stackSize < 3 && lower.stackSize < 6) break;
                }

                var before = target.stackSize;
                Inventory.MakeThisGem(target);
                if (target.stackSize == before) break;
                if (filled + target.stackSize.Get() >= SocketsOfAnOutfit) return;
            }
            filled += target.stackSize.Get();
        }
    }

    // The best gems go to the weapon, the next ones to the armour, the rest to the minion.
    void AutoPlayChooseGems()
    {
        if (!ChoosesGems) return;
        var (power, special) = (Trees.autoPlayEquipPowerGemOn, Trees.autoPlayEquipSpecialGemOn);
        var best = new Queue<Gem?>(getBestGemsForAutoPlay(SocketsOfAnOutfit, power, special));
        foreach (var type in InventoryManager.EquipmentTypes)
        {
            if (Inventory.GetCurrentObjectOfType(type) is not { } item) continue;
            for (var slot = 0; slot < UpgradableObject.SocketCount; slot++)
            {
                if (item.gems[slot] != null || best.Dequeue() is not { } gem || gem.stackSize <= 0) continue;
                item.EquipGemInSlot(gem, slot, postNotifications: false, updateBackupGems: true);
                gem.stackSize -= 1;
            }
        }
    }
}
