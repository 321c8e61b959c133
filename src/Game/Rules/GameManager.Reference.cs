namespace Vorniks;

// Arena bosses, the fugitive and the guild's boss are scaled to a reference hero. He has the best gear that the player owns, worn or not;
// against the guild's boss, he has average gear of the hunt's tier.
partial class GameManager
{
    const int SocketsOfAnOutfit = 3 * UpgradableObject.SocketCount;

    /// <summary>The maximum number of seconds that the reference hero may last against an arena boss.</summary>
    public double arenaMaxHeroLife => Hoarding(ItemType.Armor) switch
    {
        2 => ArenaParameter("arenaMaxHeroLife_hoarding_2"),
        1 => ArenaParameter("arenaMaxHeroLife_hoarding_1"),
        _ => ArenaParameter("arenaMaxHeroLife"),
    };

    /// <summary>The minimum number of seconds that an arena boss must last against the reference hero.</summary>
    public double arenaMinMonsterLife => Hoarding(ItemType.Weapon) switch
    {
        2 => ArenaParameter("arenaMinMonsterLife_hoarding_2"),
        1 => ArenaParameter("arenaMinMonsterLife_hoarding_1"),
        _ => ArenaParameter("arenaMinMonsterLife"),
    };

    /// <summary>How many times the player's gold could pay for the next level of the best item; 0 without an item or a price.</summary>
    public double GetUpgradeFactor(ItemType type)
    {
        if (BestItem(type, includeSkillPoints: false) is not { } item) return 0;
        var cost = item.upgradeCost < 0 ? item.GetUpgradeCostForLevel(item.currentLevel) : item.upgradeCost;
        return cost > 0 ? Inventory.totalGold / cost : 0;
    }

    public double GetGlobalUpgradeFactor() =>
        Math.Max(GetUpgradeFactor(ItemType.Weapon), Math.Max(GetUpgradeFactor(ItemType.Armor), GetUpgradeFactor(ItemType.Robot)));

    public double GetReferenceArenaDPS(double tapsPerSecond, bool includeSkillPoints)
    {
        var gems = getBestGems(SocketsOfAnOutfit)[..6];
        var weapon = ArenaReference(ItemType.Weapon, gems, includeSkillPoints);
        return GetDPS(weapon, ArenaReference(ItemType.Robot, gems, includeSkillPoints), tapsPerSecond);
    }

    public double GetReferenceArenaLife(bool includeSkillPoints) =>
        ArenaReference(ItemType.Armor, getBestGems(SocketsOfAnOutfit)[2..8], includeSkillPoints);

    public double GetReferenceBossChallengeDPS(double tapsPerSecond) => GetDPS(
        GetReferenceBossChallengeValueForItem(ItemType.Weapon), GetReferenceBossChallengeValueForItem(ItemType.Robot), tapsPerSecond);

    /// <summary>The average power of the player's items of the hunt's tier, with a fair share of the best gems; 0 without items.</summary>
    public double GetReferenceBossChallengeValueForItem(ItemType type)
    {
        var items = Hunts.activeChallenge?.GetChallengeItems(type);
        if (items is not { Count: > 0 })
        {
            Log.Warning($"[GameManager] Active challenge {(items == null ? "is invalid" : "has no valid objects")}.");
            return 0;
        }

        var best = getBestGems(SocketsOfAnOutfit);
        List<Gem?> gems = type switch
        {
            ItemType.Weapon => [best[0], best[2], best[4]],
            ItemType.Armor => [best[1], best[3], best[5]],
            ItemType.Robot => best[6..],
            _ => [],
        };
        return items.Average(item => item.GetPowerValueForBossChallengeReference()) * (1 + GetPowerGemIncrease(gems, type));
    }

    /// <summary>Exactly <paramref name="count"/> gems, padded with nulls. All power gems come before the special gems.</summary>
    public List<Gem?> getBestGems(int count) =>
        TakeOwned(Inventory.gems.OrderBy(gem => gem.gemType).ThenByDescending(gem => gem.level), count);

    public double GetPowerGemIncrease(IEnumerable<Gem?> gems, ItemType type) =>
        gems.Sum(gem => gem is { gemType: GemType.Power } ? gem.GetValueForItemType(type) : 0);

    // How much gold the player hoards: 0 is normal, 2 is a lot. Arena bosses are tougher for hoarders, so that holding back upgrades is no
    // advantage.
    int Hoarding(ItemType type)
    {
        var upgrades = GetUpgradeFactor(type);
        return upgrades > 3 * arenaMaxUpgradeFactor ? 2 : upgrades > arenaMaxUpgradeFactor ? 1 : 0;
    }

    // Gems count only half here.
    double ArenaReference(ItemType type, List<Gem?> gems, bool includeSkillPoints)
    {
        var power = BestItem(type, includeSkillPoints)?.GetPowerValueForArenaReference(includeSkillPoints) ?? 0;
        return power * (1 + 0.5 * GetPowerGemIncrease(gems, type));
    }

    static UpgradableObject? BestItem(ItemType type, bool includeSkillPoints) =>
        Inventory.getUnlockedObjectsOfType(type, false)
            .MaxBy(item => item.GetPowerValueForArenaReference(includeSkillPoints));

    /// <summary>
    /// Lists each gem as often as the player owns it, loose or in sockets, and pads the list with nulls to <paramref name="count"/>
    /// entries.
    /// </summary>
    static List<Gem?> TakeOwned(IEnumerable<Gem> order, int count)
    {
        Inventory.RecalculateEquippedGemsNumber();
        var owned = order.SelectMany(gem => Enumerable.Repeat<Gem?>(gem, Math.Clamp(gem.stackSize + gem.equippedGemsNumber, 0, count)));
        return [.. owned.Concat(Enumerable.Repeat<Gem?>(null, count)).Take(count)];
    }
}
