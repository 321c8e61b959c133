/*
 * Registers the default values for fights and for the gold and gear around them, one live variable
 * per group. DefineBattleGroups fills the properties, which are null until it has run. Readers
 * then look up a value by its group and key, as GetAlienChance does with AlienDropChances and
 * GetBonusMonsterFrequency with BonusMonster. The key strings are therefore the contract with
 * those readers, and a renamed key must be changed in both places.
 */
namespace Vorniks;

// Defaults: monsters, gear, gold and the alien.
partial class LeanplumManager
{
    public LiveVariable? AlienDropChances { get; private set; }
    public LiveVariable? BonusMonster { get; private set; }
    public LiveVariable? FugitiveParameters { get; private set; }
    public LiveVariable? GoldParameters { get; private set; }
    public LiveVariable? HeroStatsCaps { get; private set; }
    public LiveVariable? ItemProgression { get; private set; }
    public LiveVariable? MonsterParameters { get; private set; }

    void DefineBattleGroups()
    {
        // GetAlienChance accepts a list only if it has 11 entries that add up to 100. The _v2
        // lists do; the others also add up to 100 but have 9 entries, so asking for one of them
        // returns the caller's default.
        AlienDropChances = Define("Alien Drop Chances",
            ("adChance", "0,40,30,4,4,4,6,6,6"), ("adChance_v2", "0,40,10,2,2,8,2,8,8,10,10"),
            ("arenaChance", "30,10,0,0,0,0,20,20,20"), ("arenaChance_v2", "40,10,0,0,0,0,20,15,15,0,0"),
            ("arenaChanceAd", "0,5,5,10,10,10,20,20,20"), ("arenaChanceAd_v2", "0,5,5,2,2,20,6,20,20,10,10"),
            ("normalChance", "40,30,5,5,5,3,4,5,3"), ("normalChance_v2", "40,30,5,0,0,0,5,5,5,5,5"));

        // GetBonusMonsterFrequency keeps the frequency after its first read, so a new value counts
        // only after Reset.
        BonusMonster = Define("Bonus Monster", ("bonus_monster_frequency", 40), ("bonus_monster_health", 5));

        FugitiveParameters = Define("Fugitive Parameters", ("first_fugitive_hero_life", 30), ("first_fugitive_monster_life", 15));

        // With live values switched off, WithoutService prefers OwnValues to these defaults:
        // gold_from_boss is then 0, not 1.5.
        GoldParameters = Define("Gold Parameters",
            ("globalGoldMultiplierInitial", 1f), ("globalGoldMultiplierPerLevel", 0.13f),
            ("gold_from_arena_chest_bronze", 100), ("gold_from_arena_chest_silver", 200), ("gold_from_arena_chest_gold", 300),
            ("gold_from_boss", 1.5f), ("gold_from_bounty_chest", 150), ("gold_from_free_chest", 200), ("gold_from_gold_chest", 2000),
            ("gold_from_mini_boss", 10), ("gold_from_monster", 1.5f),
            ("gold_per_hit_alien", 1), ("gold_per_kill_alien", 50), ("gold_per_kill_alien_ad_watched", 300),
            ("gold_start_game", 625),
            ("itemCostInitial", 1000), ("itemCostLevelMultiplier", 1f),
            ("min_credits_cost", 4), ("min_gold_per_alien_ad", 2000), ("min_gold_per_alien_kill_no_ad", 500),
            ("upgrade_credits_factor", 0.5f));

        // Gold caps are factors, boosts are in hours, heroAutoAttack is in shots per second, and the rest is in percent. 0 means no cap.
        HeroStatsCaps = Define("Hero Stats Caps",
            ("allGold", 4), ("boost_maximum_duration", 120), ("crit", 75), ("dodge", 75), ("heroAutoAttack", 3), ("idleGold", 3),
            ("killingBlow", 0.2), ("minionAutoAttack", 0), ("monsterGold", 6), ("regeneration", 5));

        ItemProgression = Define("Item Progression",
            ("armor_life_initial", 100), ("armor_life_level_multiplier", 0.35f),
            ("minion_damage_initial", 50), ("minion_damage_level_multiplier", 0.35f),
            ("weapon_damage_initial", 10), ("weapon_damage_level_multiplier", 0.35f));

        // The lists are numbered from 1, so their seven values become the keys ending in _1 to _7.
        // OwnValues replaces some values here too: dpsBaseMultiplier is 1.2 without live values,
        // not 1.22.
        MonsterParameters = Define("Monster Parameters",
        [
            .. Numbered("additionalDPSMultiplier_", 1, [0.017, 0.015, 0.015, 0.015, 0, -0.015, -0.015]),
            .. Numbered("additionalLifeMultiplier_", 1, [0.017, 0.015, 0.01, 0.01, 0, -0.15, -0.2845]),
            ("dpsBaseMultiplier", 1.22), ("dpsEvolutionMultiplier", 1.166),
            ("evolutionMultiplierStartLevel", 35),
            ("lifeBaseMultiplier", 1.33), ("lifeEvolutionMultiplier", 1.206),
            ("monsterDPSInitial", 0.5), ("monsterLifeInitial", 50),
        ]);
    }
}
