namespace Vorniks;

// The numbers that stay the same while the game runs: built in, or read at the start from the table of variables and the live values.
partial class GameManager
{
    public readonly double creditsStartGame = 60;

    public readonly int maxTier = 5;

    /// <summary>
    /// How many more levels an item of the tier below needs to be just as strong. The value for tier 5 only decides when that tier opens.
    /// </summary>
    public readonly int levelIncrementForTier2 = 10, levelIncrementForTier3 = 14, levelIncrementForTier4 = 18, levelIncrementForTier5 = 28;

    /// <summary>The highest level of an item or artefact, by tier, from tier 1 on.</summary>
    public readonly int[] numberOfLevelsForItems = [12, 16, 20, 30, 50];

    public readonly double perkValueMultiplier = 1, gemPowerLevelValue = 0.25, skillPointIncrease = 0.1;
    public readonly double bountyElementBonus = 1, arenaElementBonus = 2;
    public readonly int gemFuseCostLevelEquivalent = 8;

    /// <summary>By tier, from tier 1 on.</summary>
    public readonly double[] artefactEnergyCostInitial = [100, 300, 500, 500, 1000], artefactEnergyCostIncrement = [20, 40, 50, 50, 100];

    public readonly int energyFromGoldChest = 80, energyFromSilverChest = 60, energyFromBronzeChest = 40;
    public readonly double miniBossLifeMultiplier = 3, bossLifeMultiplier = 10, miniBossDmgMultiplier = 2, bossDmgMultiplier = 5;
    public readonly double minIdleGold = 500, maxIdleGold = 6000;

    /// <summary>In seconds.</summary>
    public readonly double minAwayTimeForBonus = 300, minAwayTimeForAd = 3600;

    /// <summary>How long a speech bubble of the minion stays, in seconds.</summary>
    public readonly double minionMessageDuration = 5;
    public double minionMessageIntervalMin = 40, minionMessageIntervalMax = 80;

    /// <summary>Evolving is easier before this stage.</summary>
    public readonly int maxStageEvolutionLevelDiff = 6;

    /// <summary>The number of points that complete a branch of the skill tree.</summary>
    public int maxNumberSkillPoints;

    /// <summary>The number of monsters in the first bounty of stage 1, and how many each further bounty adds.</summary>
    public double nbMonstersInitial, nbMonstersIncrement;

    /// <summary>In seconds.</summary>
    public double fugitiveInterval;

    public double tournamentGoldValueInitial, tournamentGoldValueModifier;

    /// <summary>The chance is in percent, the damage is a factor.</summary>
    public double initialCriticalChance, initialCriticalDamage;

    /// <summary>By tier, with the keys "unlockLevel", "doubleDamage" and "gold_chest".</summary>
    public Dictionary<int, Dictionary<string, int>> evolutionRewards = [];

    public int evolutionRequirementIncrement, evolutionRequirementTier2Increase, evolutionRequirementTier3Increase;
    public int maxEvolutionRequirementBase, maxNumberOfEvolutionChests, evolutionAdditionalLevelsForChest;

    readonly int[][] perkUnlockLevels = [[1, 6, 12], [1, 6, 12, 16], [1, 6, 12, 16, 20], [1, 6, 12, 20, 30], [1, 10, 20, 35, 50]];
    double bonusMonsterFrequencyInTable;

    /// <summary>The item level at which each perk opens; null for a tier that does not exist.</summary>
    public int[]? PerkUnlockLevelsForTier(int tier) => perkUnlockLevels.ElementAtOrDefault(tier - 1);

    /// <summary>The level at which an item of tier 1 is just as strong and just as expensive.</summary>
    public int GetLevelEquivalentForTierAndLevel(int tier, int level) => level + tier switch
    {
        2 => levelIncrementForTier2,
        3 => levelIncrementForTier2 + levelIncrementForTier3,
        4 => levelIncrementForTier2 + levelIncrementForTier3 + levelIncrementForTier4,

        // levelIncrementForTier5 only decides when tier 5 opens. For the strength of its items, the increment of tier 4 is added a second
        // time.
        5 => levelIncrementForTier2 + levelIncrementForTier3 + 2 * levelIncrementForTier4,
        _ => 0,
    };

    /// <summary>Reads the rules of evolution. They then stay the same until the next start, even if the live values change.</summary>
    public void InitTuningVariables()
    {
        evolutionRewards = new()
        {
            [1] = Tier("unlockLevel1", doublings: 1, chests: 4),
            [2] = Tier("unlockLevel2", doublings: 2, chests: 8),
            [3] = Tier("unlockLevel3", doublings: 3, chests: 16),
        };
        evolutionRequirementIncrement = Read("evolutionRequirementIncrement");
        maxEvolutionRequirementBase = Read("maxEvolutionRequirementBase");
        evolutionRequirementTier2Increase = Read("evolutionRequirementTier2Increase");
        evolutionRequirementTier3Increase = Read("evolutionRequirementTier3Increase");
        maxNumberOfEvolutionChests = Read("maxNumberOfEvolutionChests");
        evolutionAdditionalLevelsForChest = Read("evolutionAdditionalLevelsForChest");

        static int Read(string key) => Remote.GetEvolutionParameter(key);

        static Dictionary<string, int> Tier(string key, int doublings, int chests) =>
            new() { ["unlockLevel"] = Read(key), ["doubleDamage"] = doublings, ["gold_chest"] = chests };
    }

    /// <summary>Call this after loading the inventory, because it also tunes the abilities.</summary>
    public void LoadGameVariables()
    {
        var table = CSVLoader.LoadKeyValuePairs("GameDesign/variables");
        nbMonstersInitial = table.DoubleValue("monster_number_initial");
        nbMonstersIncrement = table.DoubleValue("monster_increment_per_level");
        fugitiveInterval = table.DoubleValue("premium_bounty_time_in_hours") * TimeSpan.SecondsPerHour;
        tournamentGoldValueInitial = table.DoubleValue("bossTournament_gold_initial");
        tournamentGoldValueModifier = table.DoubleValue("bossTournament_gold_modifier");

        var freeChestHours = Remote.GetVariable("free_chest_timer_hours", table.DoubleValue("freeChest_timer_hours"));
        Bonuses.freeChestWaitTime = TimeSpan.FromSeconds((int)(freeChestHours * TimeSpan.SecondsPerHour));
        Bonuses.bountyChestCreditsValue = table.DoubleValue("bounty_chest_credits_value");
        bonusMonsterFrequencyInTable = table.DoubleValue("alienFrequency");

        TuneAbilities(table);
        initialCriticalDamage = table.DoubleValue("initial_crit_damage");
        initialCriticalChance = table.DoubleValue("initial_crit_chance");
    }

    static void TuneAbilities(CSVData table)
    {
        Timed(Inventory.getNukeAbility(), "nuke", duration: 1).NukeModifier = table.DoubleValue("nuke_initial_value");
        Timed(Inventory.getExtraCCAbility(), "focus").ExtraCCModifier = table.DoubleValue("focus_initial_value");
        Timed(Inventory.getAutoFireAbility(), "overdrive").OverdriveSpeedMultiplier = table.DoubleValue("overdrive_initial_value");
        Timed(Inventory.getExtraDPTAbility(), "rage").ExtraDPTModifier = table.DoubleValue("rage_initial_value");
        Timed(Inventory.getShieldAbility(), "shield");

        var heal = Inventory.getHealAbility();
        heal.HealPoints = table.DoubleValue("heal_initial_value");
        heal.CooldownTime = table.DoubleValue("heal_cooldown");

        T Timed<T>(T ability, string name, double? duration = null) where T : Ability
        {
            ability.DurationTime = duration ?? table.DoubleValue($"{name}_duration");
            ability.CooldownTime = table.DoubleValue($"{name}_cooldown");
            return ability;
        }
    }
}
