/*
 * Hands key and default pairs to Define and keeps the returned groups in properties that the
 * getters of LeanplumManager read. DefineResources calls DefineProgressGroups, and until then each
 * property here is null. EvolutionParameters and StageReset are read through ReadKept, which holds
 * on to the values of the first live read, while Blessings, PlayerCompensation and Variables are
 * looked up anew on each call.
 */
namespace Vorniks;

// Defaults: evolution, unlocks, blessings and the time away.
partial class LeanplumManager
{
    public LiveVariable? Blessings { get; private set; }
    public LiveVariable? EvolutionParameters { get; private set; }
    public LiveVariable? FeatureUnlockLevel { get; private set; }
    public LiveVariable? IdleGoldHourCaps { get; private set; }
    public LiveVariable? IdleGoldPerHour { get; private set; }
    public LiveVariable? PlayerCompensation { get; private set; }
    public LiveVariable? StageReset { get; private set; }
    public LiveVariable? Variables { get; private set; }

    void DefineProgressGroups()
    {
        // Each price is the tier number times the tier 1 price, such as 3 × 100 = 300 for
        // tier3_price_epic. All are literals, so changing a tier 1 price leaves the higher tiers
        // as they are.
        Blessings = Define("Blessings",
            ("tier1_price_uncommon", 50), ("tier1_price_epic", 100), ("tier1_price_legendary", 250),
            ("tier2_price_uncommon", 100), ("tier2_price_epic", 200), ("tier2_price_legendary", 500),
            ("tier3_price_uncommon", 150), ("tier3_price_epic", 300), ("tier3_price_legendary", 750),
            ("tier4_price_uncommon", 200), ("tier4_price_epic", 400), ("tier4_price_legendary", 1000),
            ("tier5_price_uncommon", 250), ("tier5_price_epic", 500), ("tier5_price_legendary", 1250));

        EvolutionParameters = Define("Evolution Parameters",
            ("evolutionRequirementIncrement", 50), ("maxEvolutionRequirementBase", 7000),
            ("unlockLevel1", 200), ("unlockLevel2", 400), ("unlockLevel3", 800));

        FeatureUnlockLevel = Define("Feature Unlock Level",
            ("unlock_events", 111), ("unlock_evolution", 71), ("unlock_guilds", 151), ("unlock_tournament", 101));

        // Gives key0 = 1, key1 = 5, key2 = 50 and key3 = 1000. A value inserted in the middle
        // would move the later ones to other keys.
        IdleGoldHourCaps = Define("Idle Gold Hour Caps", Numbered("key", 0, [1, 5, 50, 1000]));
        IdleGoldPerHour = Define("Idle Gold Per Hour", Numbered("key", 0, [200, 100, 60, 20]));

        PlayerCompensation = Define("Player Compensation",
            ("abilitiesMinNumberForCompensation", 20), ("creditsPerAbility", 3), ("maxCredits", 2000));

        StageReset = Define("Stage Reset", ("more", 1000), ("second", 200), ("third", 500));

        // The second default is text and the first an integer, so callers of GetVariable must
        // choose T to suit the key.
        Variables = Define("Variables", ("free_chest_timer_hours", 4), ("maxVersionToCheck", "1.7.0"));
    }
}
