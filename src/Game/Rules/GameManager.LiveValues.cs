namespace Vorniks;

// The numbers that can be retuned while the game runs. A fallback counts only where the key has no registered default.
partial class GameManager
{
    readonly double[] idleGoldPerHour = [200, 100, 60, 20], idleGoldHourCaps = [1, 5, 50, 1000];

    public bool disableDefaultInfinityWall => LeanplumManager.Instance.GetVariable("disableDefaultInfinityWall", true);
    public int forcedInfinityWallLevel => (int)LeanplumManager.Instance.GetVariable("forcedInfinityWallLevel", 8000d);
    public int forcedMaxLevel => (int)LeanplumManager.Instance.GetVariable("forcedMaxLevel", 8000d);

    public int nbMonstersArenaBase => (int)ArenaParameter("nbMonstersArenaBase", 10);
    public int nbMonstersArenaIncreaseLevelStart => (int)ArenaParameter("nbMonstersArenaIncreaseLevelStart", 50);
    public int nbMonstersArenaIncreaseLevelStep => (int)ArenaParameter("nbMonstersArenaIncreaseLevelStep", 50);
    public int nbMonstersArenaIncreaseValue => (int)ArenaParameter("nbMonstersArenaIncreaseValue", 5);
    public int nbMonstersArenaMax => (int)ArenaParameter("nbMonstersArenaMax", 50);
    public double arenaMonsterLifeMultiplier => ArenaParameter("arenaMonsterLifeMultiplier_v2", 1.07);
    public double arenaMonsterDPSMultiplier => ArenaParameter("arenaMonsterDPSMultiplier_v2", 1.04);
    public double arenaInitialHeroLife => ArenaParameter("arenaInitialHeroLife", 30);
    public double arenaInitialMonsterLife => ArenaParameter("arenaInitialMonsterLife", 0.5);
    public double arenaMaxUpgradeFactor => ArenaParameter("arenaMaxUpgradeFactor", 20);

    public double GoldStartGame => GoldParameter("gold_start_game", 625);
    public double GoldPerHitAlien => GoldParameter("gold_per_hit_alien", 1);
    public double GoldPerKillAlien => GoldParameter("gold_per_kill_alien", 50);
    public double GoldPerKillAlienAdWatched => GoldParameter("gold_per_kill_alien_ad_watched", 300);
    public double MinGoldPerAlienAd => GoldParameter("min_gold_per_alien_ad", 2000);
    public double MinGoldPerAlienKillNoAd => GoldParameter("min_gold_per_alien_kill_no_ad", 500);
    public double GoldFromMonster => GoldParameter("gold_from_monster", 1.5);
    public double GoldFromMiniBoss => GoldParameter("gold_from_mini_boss", 10);
    public double GoldFromBoss => GoldParameter("gold_from_boss", 0);
    public double GoldFromBountyChest => GoldParameter("gold_from_bounty_chest", 150);
    public double GoldFromGoldChest => GoldParameter("gold_from_gold_chest", 2000);
    public double GoldFromFreeChest => GoldParameter("gold_from_free_chest", 200);
    public double GoldFromArenaChestGold => GoldParameter("gold_from_arena_chest_gold", 300);
    public double GoldFromArenaChestSilver => GoldParameter("gold_from_arena_chest_silver", 200);
    public double GoldFromArenaChestBronze => GoldParameter("gold_from_arena_chest_bronze", 100);
    public double MinGoldFromChest => GoldParameter("min_gold_from_chest", 500);
    public double itemCostInitial => GoldParameter("itemCostInitial", 1000);
    public double itemCostLevelMultiplier => GoldParameter("itemCostLevelMultiplier", 1);
    public double[] IdleGoldPerHour => LeanplumManager.Instance.GetIdleGoldPerHour(idleGoldPerHour);
    public double[] IdleGoldHourCaps => LeanplumManager.Instance.GetIdleGoldHourCaps(idleGoldHourCaps);

    public double WeaponDamageInitial => ItemParameter("weapon_damage_initial", 10);
    public double WeaponDamageLevelMultiplier => ItemParameter("weapon_damage_level_multiplier", 0.35f);
    public double MinionDamageInitial => ItemParameter("minion_damage_initial", 50);
    public double MinionDamageLevelMultiplier => ItemParameter("minion_damage_level_multiplier", 0.35f);
    public double ArmorLifeInitial => ItemParameter("armor_life_initial", 100);
    public double ArmorLifeLevelMultiplier => ItemParameter("armor_life_level_multiplier", 0.35f);
    public double legendaryPowerBonus => ItemParameter("legendaryPowerBonus", 0.25);

    public double monsterLifeInitial => MonsterParameter("monsterLifeInitial", 50);
    public double monsterDPSInitial => MonsterParameter("monsterDPSInitial", 0.5);

    static double ArenaParameter(string key, double fallback) => LeanplumManager.Instance.GetArenaDifficultyParameter(key, fallback);
    static double GoldParameter(string key, double fallback) => LeanplumManager.Instance.GetGoldParameter(key, fallback);
    static double ItemParameter(string key, double fallback) => LeanplumManager.Instance.GetItemParameter(key, fallback);
    static double MonsterParameter(string key, double fallback) => LeanplumManager.Instance.GetMonsterParameter(key, fallback);
    static double FugitiveParameter(string key, double fallback) => LeanplumManager.Instance.GetFugitiveParameter(key, fallback);
}
