using static Vorniks.CurrentMode;

namespace Vorniks;

// What the battle and the inventory ask about the rules of a stage, and about the gear that it admits.
partial class ChallengeManager
{
    static readonly string[] ElementsWithBonus = ["Fire", "Water", "Dark", "Light", "Bio", "Tech"];

    /// <summary>What rules gather in one fight: seconds, and chances in percent.</summary>
    public double challengeCurrentTime, additionalDodgeChance, additionalKBChance;

    /// <summary>During the fight, and while the gear for it is chosen.</summary>
    public bool challengeModeOn
    {
        get => field || IsHunt;
        set
        {
            if (field == value) return;
            Game.RememberSinglePlayerStrength();
            field = value;
            Inventory.UpdateCurrentObjectsAccordingToGameMode(true, true);
        }
    }

    /// <summary>A format, in which {0} is the rule's value. Empty for a rule that has no words.</summary>
    public static string GetRuleDescription(string ruleId, bool shortDescription)
    {
        var key = ruleId.ToUpperInvariant() + (shortDescription ? "_DESCRIPTION_SHORT" : "_DESCRIPTION");
        if (Locale.StringExists(key)) return Locale.GetString(key);
        var element = Array.Find(ElementsWithBonus, name => ruleId.StartsWith(name.ToLowerInvariant() + "_", StringComparison.Ordinal));
        return element == null ? "" : element + " bonus";
    }

    /// <summary>Only in the fight. A rule whose value is 0 is active too.</summary>
    public bool IsChallengeRuleActive(string ruleId) => IsHunt && activeChallenge?.rules.ContainsKey(ruleId) == true;

    public double GetValueForRule(string ruleId)
    {
        if ((activeChallenge ?? currentChallenge) is { } stage) return stage.rules.GetValueOrDefault(ruleId);
        Log.Warning("[ChallengeManager] Invalid active challenge.");
        return 0;
    }

    /// <summary>Whether a rule favours such items, before the fight too.</summary>
    public bool IsElementChallengeRuleActive(ElementType element, ItemType type)
    {
        if ((activeChallenge ?? currentChallenge) is not { } stage)
        {
            Log.Warning("[ChallengeManager] Invalid challenge for Element Rule Check.");
            return false;
        }
        var name = InventoryManager.ElementStringFromElementType(element);
        var prefix = $"{name}_{InventoryManager.GetItemStringTypeFromType(type)}".ToLowerInvariant();
        return stage.rules.Keys.Any(rule => rule.StartsWith(prefix, StringComparison.Ordinal));
    }

    /// <summary>Whether the player owns an outfit for the stage.</summary>
    public bool HasRequiredEquipment() => currentChallenge is not { tier: not 0 and var tier }
        || InventoryManager.EquipmentTypes.ToArray().All(type => Inventory.AreAnyObjectsUnlockedForItemType(tier, type));

    /// <summary>Whether the stage admits the outfit in which he would fight.</summary>
    public bool CheckCurrentEquipment() => !GetForbiddenGear().Any();

    /// <summary>What he would wear in the fight and the stage does not admit.</summary>
    public IEnumerable<UpgradableObject> GetForbiddenGear() =>
        InventoryManager.EquipmentTypes.ToArray().Select(ItemForFight).Where(item => !Admits(item));

    /// <summary>Whether the stage lets it into the fight.</summary>
    public bool Admits(UpgradableObject item) =>
        (activeChallenge ?? currentChallenge) is not { tier: not 0 and var tier } || item.tier == tier;

    /// <summary>
    /// Empty sockets of the outfit in which he would fight, for which he owns power gems. The boss is made to measure for those, and the
    /// gems of his own run stay with its gear.
    /// </summary>
    public int CountNeglectedSockets()
    {
        var sockets = InventoryManager.EquipmentTypes.ToArray().SelectMany(type => ItemForFight(type).gemsChallengeMode).ToList();
        var owned = Game.getBestGems(sockets.Count).Count(IsPower);

        // What a socket remembers may have been fused meanwhile.
        var filled = sockets.OfType<Gem>().CountBy(gem => gem)
            .SelectMany(set => Enumerable.Repeat(set.Key, Math.Min(set.Value, set.Key.stackSize + set.Key.equippedGemsNumber))).ToList();
        return Math.Clamp(owned - filled.Count(IsPower), 0, sockets.Count - filled.Count);

        static bool IsPower(Gem? gem) => gem is { gemType: GemType.Power };
    }

    static UpgradableObject ItemForFight(ItemType type) =>
        Inventory.GetInventoryItemOfType(Inventory.currentItemChallengeMode.GetValueOrDefault(type), type) as UpgradableObject
            ?? Inventory.GetCurrentObjectOfType(type)!;
}
