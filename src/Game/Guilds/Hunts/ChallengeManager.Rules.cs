namespace Vorniks;

// What the battle and the inventory ask about the rules of a stage, and about the gear that it admits.
partial class ChallengeManager
{
    static readonly string[] ElementsWithBonus = ["Fire", "Water", "Dark", "Light", "Bio", "Tech"];

    /// <summary>What rules gather in one fight: seconds, and chances in percent.</summary>
    public double challengeCurrentTime, additionalDodgeChance, additionalKBChance;

    /// <summary>The hunt and the stage for which he has last chosen his gear himself.</summary>
    public string? stageChosenFor;

    /// <summary>During the fight, and while the gear for it is chosen.</summary>
    public bool challengeModeOn
    {
        get => field || IsFighting;
        set
        {
            if (field == value) return;
            GameManager.Instance.RememberSinglePlayerStrength();
            field = value;
            InventoryManager.Instance.UpdateCurrentObjectsAccordingToGameMode(true, true);
        }
    }

    static bool IsFighting => GameManager.Instance.currentGameMode == GameMode.BossChallenge;

    /// <summary>A format, in which {0} is the rule's value. Empty for a rule that has no words.</summary>
    public static string GetRuleDescription(string ruleId, bool shortDescription)
    {
        var key = ruleId.ToUpperInvariant() + (shortDescription ? "_DESCRIPTION_SHORT" : "_DESCRIPTION");
        if (Locale.StringExists(key)) return Locale.GetString(key);
        var element = Array.Find(ElementsWithBonus, name => ruleId.StartsWith(name.ToLowerInvariant() + "_", StringComparison.Ordinal));
        return element == null ? "" : element + " bonus";
    }

    /// <summary>Only in the fight. A rule whose value is 0 is active too.</summary>
    public bool IsChallengeRuleActive(string ruleId) => IsFighting && activeChallenge?.rules.ContainsKey(ruleId) == true;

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
        || InventoryManager.EquipmentTypes.ToArray().All(type => InventoryManager.Instance.AreAnyObjectsUnlockedForItemType(tier, type));

    /// <summary>Whether the stage admits the outfit in which he would fight.</summary>
    public bool CheckCurrentEquipment() => !GetMisfits().Any();

    /// <summary>What he would wear in the fight and the stage does not admit.</summary>
    public IEnumerable<UpgradableObject> GetMisfits() =>
        InventoryManager.EquipmentTypes.ToArray().Select(ItemForFight).Where(item => !Admits(item));

    /// <summary>Whether the stage lets it into the fight.</summary>
    public bool Admits(UpgradableObject item) =>
        (activeChallenge ?? currentChallenge) is not { tier: not 0 and var tier } || item.tier == tier;

    /// <summary>
    /// Each stage has other rules, so he wears the strongest that it admits, and not what was good for another. What he has chosen
    /// himself stays for its stage. Only its empty sockets are filled.
    /// </summary>
    /// <param name="isToChoose">He will change it now.</param>
    public void DressForStage(bool isToChoose = false)
    {
        if ((activeChallenge ?? currentChallenge) is not { } stage || !HasRequiredEquipment()) return;
        var id = $"{currentBossHunt?.bossHuntID} {stage.challengeID}";
        var hasChosen = id == stageChosenFor && CheckCurrentEquipment();
        if (isToChoose) stageChosenFor = id;

        // Levels, gems and bonuses are others in a hunt, and only there his choice is remembered for it.
        var isAtHome = !challengeModeOn;
        if (isAtHome) challengeModeOn = true;
        if (!hasChosen)
            foreach (var item in AsInFight(FindOutfit)) item.Equip();
        // Those of his own run go back to its gear afterwards.
        SetGems(keepsWorn: hasChosen);
        if (isAtHome) challengeModeOn = false;
    }

    /// <summary>What he wears in the fight, and not in his own run.</summary>
    public IEnumerable<UpgradableObject> GetChangedGear()
    {
        var own = InventoryManager.Instance.currentItemNormalMode;
        return InventoryManager.EquipmentTypes.ToArray().Select(ItemForFight)
            .Where(item => item.ItemId != own.GetValueOrDefault(item.type));
    }

    /// <summary>While the gear is chosen: what the stage's rules favour is stronger only in the fight.</summary>
    public UpgradableObject? FindStrongest(ItemType type) => AsInFight(() => FindKiller(type) ?? InventoryManager.Instance.FindStrongest(type));

    static List<UpgradableObject> FindOutfit()
    {
        var inventory = InventoryManager.Instance;
        return [.. InventoryManager.EquipmentTypes.ToArray().Select(Find).OfType<UpgradableObject>()];

        UpgradableObject? Find(ItemType type)
        {
            if (FindKiller(type) is { } killer) return killer;
            return inventory.GetCurrentObjectOfType(type) is { } worn && InventoryManager.MayBeWorn(worn)
                ? inventory.FindBetterSpare(type) ?? worn
                : inventory.FindStrongest(type);
        }
    }

    /// <summary>A Dark weapon, where the boss falls to killing blows alone and no other gathers the chance of one; else null.</summary>
    static UpgradableObject? FindKiller(ItemType type) =>
        type == ItemType.Weapon && Instance.IsChallengeRuleActive("boss_invulnerable") && Instance.IsChallengeRuleActive("kb_chance_dodge")
            ? InventoryManager.Instance.getUnlockedObjectsOfType(type, true)
                .Where(item => item.itemElement == ElementType.Dark && InventoryManager.MayBeWorn(item))
                .MaxBy(item => item.GetPowerWhenWorn())
            : null;

    T AsInFight<T>(Func<T> find)
    {
        var (game, inventory) = (GameManager.Instance, InventoryManager.Instance);
        var before = (game._real_currentGameMode, activeChallenge);
        (game._real_currentGameMode, activeChallenge) = (GameMode.BossChallenge, activeChallenge ?? currentChallenge);
        inventory.ForgetItemValues();
        var found = find();
        (game._real_currentGameMode, activeChallenge) = before;
        inventory.ForgetItemValues();
        return found;
    }

    /// <summary>Each turn fills a free socket with the best gem that is left, as the boss reckons with them.</summary>
    static void SetGems(bool keepsWorn)
    {
        var inventory = InventoryManager.Instance;
        foreach (var item in inventory.allUpgradableObjectsArray)
            if (!keepsWorn || !item.IsObjectCurrent()) item.UnequipAllGems(postNotification: false, updateBackupGems: true);

        var (weapon, armor, minion) = (inventory.currentWeapon, inventory.currentArmor, inventory.currentRobot);
        foreach (var item in (UpgradableObject[])[weapon, armor, weapon, armor, weapon, armor, minion, minion, minion])
        {
            var best = inventory.GetCurrentGems().OrderBy(gem => gem.gemType).ThenByDescending(gem => gem.level).FirstOrDefault();
            if (best == null || !item.HasFreeGemSlots()) continue;
            best.stackSize -= 1;
            item.EquipGemInSlot(best, Array.IndexOf(item.gems, null), postNotifications: false, updateBackupGems: true);
        }
        NotificationCenter.PostNotification("gemsChanged", inventory);
        inventory.RecalculateCurrentLife();
    }

    static UpgradableObject ItemForFight(ItemType type)
    {
        var inventory = InventoryManager.Instance;
        return inventory.GetInventoryItemOfType(inventory.currentItemChallengeMode.GetValueOrDefault(type), type) as UpgradableObject
            ?? inventory.GetCurrentObjectOfType(type)!;
    }
}
