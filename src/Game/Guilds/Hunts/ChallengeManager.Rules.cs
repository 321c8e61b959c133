using static Vorniks.CurrentMode;

namespace Vorniks;

// The rules of a stage and the gear that it admits, for the battle and the inventory.
partial class ChallengeManager
{
    static readonly string[] ElementsWithBonus = ["Fire", "Water", "Dark", "Light", "Bio", "Tech"];

    /// <summary>Values that some rules build up during a fight: a time in seconds, and extra chances in percent.</summary>
    public double challengeCurrentTime, additionalDodgeChance, additionalKBChance;

    /// <summary>True during a boss fight, and while the player chooses the gear for one.</summary>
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

    /// <summary>Returns a format string in which {0} is the rule's value. Empty if the rule has no description.</summary>
    public static string GetRuleDescription(string ruleId, bool shortDescription)
    {
        var key = ruleId.ToUpperInvariant() + (shortDescription ? "_DESCRIPTION_SHORT" : "_DESCRIPTION");
        if (Locale.StringExists(key)) return Locale.GetString(key);
        var element = Array.Find(ElementsWithBonus, name => ruleId.StartsWith(name.ToLowerInvariant() + "_", StringComparison.Ordinal));
        return element == null ? "" : element + " bonus";
    }

    /// <summary>True if the current fight has this rule, even with the value 0. Always false outside the fight.</summary>
    public bool IsChallengeRuleActive(string ruleId) => IsHunt && activeChallenge?.rules.ContainsKey(ruleId) == true;

    public double GetValueForRule(string ruleId)
    {
        if ((activeChallenge ?? currentChallenge) is { } stage) return stage.rules.GetValueOrDefault(ruleId);
        Log.Warning("[ChallengeManager] Invalid active challenge.");
        return 0;
    }

    /// <summary>True if a rule of the stage favours items of this element and type. Also works before the fight.</summary>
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

    /// <summary>True if the player owns a full set of gear for the stage.</summary>
    public bool HasRequiredEquipment() => currentChallenge is not { tier: not 0 and var tier }
        || InventoryManager.EquipmentTypes.ToArray().All(type => Inventory.AreAnyObjectsUnlockedForItemType(tier, type));

    /// <summary>True if the stage admits all the gear that the player would fight in.</summary>
    public bool CheckCurrentEquipment() => !GetForbiddenGear().Any();

    /// <summary>The gear that the player would fight in, but that the stage does not admit.</summary>
    public IEnumerable<UpgradableObject> GetForbiddenGear() =>
        InventoryManager.EquipmentTypes.ToArray().Select(ItemForFight).Where(item => !Admits(item));

    /// <summary>True if the item may be used in the stage. A stage with a tier admits only gear of that tier.</summary>
    public bool Admits(UpgradableObject item) =>
        (activeChallenge ?? currentChallenge) is not { tier: not 0 and var tier } || item.tier == tier;

    /// <summary>
    /// Returns how many empty sockets the player could fill with power gems, in the gear that would be used for the fight. The boss is as
    /// strong as if they were filled. Gems that are in the gear of the normal run count, too: they can be used in both.
    /// </summary>
    public int CountNeglectedSockets()
    {
        var sockets = InventoryManager.EquipmentTypes.ToArray().SelectMany(type => ItemForFight(type).gemsChallengeMode).ToList();
        var owned = Game.getBestGems(sockets.Count).Count(IsPower);

        // Counts no more gems of a kind than the player owns: a socket may still refer to gems that have been fused in the meantime.
        var filled = sockets.OfType<Gem>().CountBy(gem => gem)
            .SelectMany(set => Enumerable.Repeat(set.Key, Math.Min(set.Value, set.Key.stackSize + set.Key.equippedGemsNumber))).ToList();
        return Math.Clamp(owned - filled.Count(IsPower), 0, sockets.Count - filled.Count);

        static bool IsPower(Gem? gem) => gem is { gemType: GemType.Power };
    }

    static UpgradableObject ItemForFight(ItemType type) =>
        Inventory.GetInventoryItemOfType(Inventory.currentItemChallengeMode.GetValueOrDefault(type), type) as UpgradableObject
            ?? Inventory.GetCurrentObjectOfType(type)!;
}
