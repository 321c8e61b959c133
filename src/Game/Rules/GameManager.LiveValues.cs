namespace Vorniks;

// The numbers that can be retuned while the game runs.
partial class GameManager
{
    public bool disableDefaultInfinityWall => Remote.GetVariable<bool>("disableDefaultInfinityWall");
    public int forcedInfinityWallLevel => (int)Remote.GetVariable<double>("forcedInfinityWallLevel");
    public int forcedMaxLevel => (int)Remote.GetVariable<double>("forcedMaxLevel");

    public int nbMonstersArenaBase => (int)ArenaParameter("nbMonstersArenaBase");
    public int nbMonstersArenaIncreaseLevelStart => (int)ArenaParameter("nbMonstersArenaIncreaseLevelStart");
    public int nbMonstersArenaIncreaseLevelStep => (int)ArenaParameter("nbMonstersArenaIncreaseLevelStep");
    public int nbMonstersArenaIncreaseValue => (int)ArenaParameter("nbMonstersArenaIncreaseValue");
    public int nbMonstersArenaMax => (int)ArenaParameter("nbMonstersArenaMax");
    public double arenaMonsterLifeMultiplier => ArenaParameter("arenaMonsterLifeMultiplier_v2");
    public double arenaMonsterDPSMultiplier => ArenaParameter("arenaMonsterDPSMultiplier_v2");
    public double arenaInitialHeroLife => ArenaParameter("arenaInitialHeroLife");
    public double arenaInitialMonsterLife => ArenaParameter("arenaInitialMonsterLife");
    public double arenaMaxUpgradeFactor => ArenaParameter("arenaMaxUpgradeFactor");

    public double GoldStartGame => GoldParameter("gold_start_game");
    public double GoldPerHitAlien => GoldParameter("gold_per_hit_alien");
    public double GoldPerKillAlien => GoldParameter("gold_per_kill_alien");
    public double GoldPerKillAlienAdWatched => GoldParameter("gold_per_kill_alien_ad_watched");
    public double MinGoldPerAlienAd => GoldParameter("min_gold_per_alien_ad");
    public double MinGoldPerAlienKillNoAd => GoldParameter("min_gold_per_alien_kill_no_ad");
    public double GoldFromMonster => GoldParameter("gold_from_monster");
    public double GoldFromMiniBoss => GoldParameter("gold_from_mini_boss");
    public double GoldFromBoss => GoldParameter("gold_from_boss");
    public double GoldFromBountyChest => GoldParameter("gold_from_bounty_chest");
    public double GoldFromGoldChest => GoldParameter("gold_from_gold_chest");
    public double GoldFromFreeChest => GoldParameter("gold_from_free_chest");
    public double GoldFromArenaChestGold => GoldParameter("gold_from_arena_chest_gold");
    public double GoldFromArenaChestSilver => GoldParameter("gold_from_arena_chest_silver");
    public double GoldFromArenaChestBronze => GoldParameter("gold_from_arena_chest_bronze");
    public double MinGoldFromChest => GoldParameter("min_gold_from_chest");
    public double itemCostInitial => GoldParameter("itemCostInitial");
    public double itemCostLevelMultiplier => GoldParameter("itemCostLevelMultiplier");
    public double[] IdleGoldPerHour => Remote.GetIdleGoldPerHour();
    public double[] IdleGoldHourCaps => Remote.GetIdleGoldHourCaps();

    public double WeaponDamageInitial => ItemParameter("weapon_damage_initial");
    public double WeaponDamageLevelMultiplier => ItemParameter("weapon_damage_level_multiplier");
    public double MinionDamageInitial => ItemParameter("minion_damage_initial");
    public double MinionDamageLevelMultiplier => ItemParameter("minion_damage_level_multiplier");
    public double ArmorLifeInitial => ItemParameter("armor_life_initial");
    public double ArmorLifeLevelMultiplier => ItemParameter("armor_life_level_multiplier");
    public double legendaryPowerBonus => ItemParameter("legendaryPowerBonus");

    public double monsterLifeInitial => MonsterParameter("monsterLifeInitial");
    public double monsterDPSInitial => MonsterParameter("monsterDPSInitial");

    static double ArenaParameter(string key) => Remote.GetArenaDifficultyParameter(key);
    static double GoldParameter(string key) => Remote.GetGoldParameter(key);
    static double ItemParameter(string key) => Remote.GetItemParameter(key);
    static double MonsterParameter(string key) => Remote.GetMonsterParameter(key);
    static double FugitiveParameter(string key) => Remote.GetFugitiveParameter(key);
}
