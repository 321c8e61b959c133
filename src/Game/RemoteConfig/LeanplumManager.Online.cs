/*
 * Registers the default values for the arena, guilds and live events, from difficulty and rewards
 * to the rates at which the server is asked again. DefineOnlineGroups creates each group and
 * stores it in its property, which is null before that. Values for tiers are written as lists,
 * which Numbered turns into one key per tier.
 */
namespace Vorniks;

// Defaults: arena, guilds and live events.
partial class LeanplumManager
{
    public LiveVariable? ArenaDifficulty { get; private set; }
    public LiveVariable? ArenaRewards { get; private set; }
    public LiveVariable? BossHuntModels { get; private set; }
    public LiveVariable? GuildBossDifficulty { get; private set; }
    public LiveVariable? GuildConfig { get; private set; }
    public LiveVariable? GuildFightsConfig { get; private set; }
    public LiveVariable? LTEParameters { get; private set; }
    public LiveVariable? ServerRefreshRates { get; private set; }

    void DefineOnlineGroups()
    {
        // The hoarding values equal the normal ones here, but not in OwnValues: without live
        // values, arenaMaxHeroLife_hoarding_1 is 30 and arenaMaxHeroLife_hoarding_2 is 15.
        ArenaDifficulty = Define("Arena Difficulty",
            ("arenaInitialHeroLife", 30), ("arenaInitialMonsterLife", 0.5),
            ("arenaMaxHeroLife", 45), ("arenaMaxHeroLife_hoarding_1", 45), ("arenaMaxHeroLife_hoarding_2", 45),
            ("arenaMinMonsterLife", 0.2), ("arenaMinMonsterLife_hoarding_1", 0.2), ("arenaMinMonsterLife_hoarding_2", 0.2),
            ("arenaMonsterDPSMultiplier", 1.05), ("arenaMonsterDPSMultiplier_v2", 1.075),
            ("arenaMonsterLifeMultiplier", 1.1), ("arenaMonsterLifeMultiplier_v2", 1.105));

        // Tiers count from 0 here, and tier 0 gets the most: credits_tier0 is 50 and credits_tier8
        // is 5. Each list needs nine values, or some tier lacks a reward of that kind.
        ArenaRewards = Define("Arena Rewards",
        [
            .. Numbered("chests_tier", 0, [9, 8, 6, 5, 4, 3, 3, 2, 2]),
            .. Numbered("credits_tier", 0, [50, 40, 30, 20, 15, 10, 5, 5, 5]),
            .. Numbered("cups_tier", 0, [30, 25, 20, 15, 12, 10, 8, 6, 4]),
            .. Numbered("shards_tier", 0, [75, 60, 40, 30, 25, 20, 15, 10, 5]),
        ]);

        // Five equal entries, tier_1 to tier_5, so that the service can change the model of a
        // single tier.
        BossHuntModels = Define("Boss Hunt Models", Numbered("tier_", 1, [.. Enumerable.Repeat("the_iron_king", 5)]));

        // The keys are the same as in Boss Hunt Models, so only the group tells a difficulty from
        // a model name.
        GuildBossDifficulty = Define("Guild Boss Difficulty", Numbered("tier_", 1, [0.7, 0.5, 0.5, 0.5, 0.5]));

        GuildConfig = Define("Guild Config",
            ("chat_msg_batch", 20), ("creation_price", 300),
            ("gift_cloud_save_days_limit", 7), ("gift_limit_duration_days", 10), ("gift_maximum_budget", 50000),
            ("guild_gifting_enabled", true), ("max_join_per_day", 3));

        GuildFightsConfig = Define("Guild Fights Config", ("base", 50), ("first", 100), ("second", 200), ("third", 300), ("maximum", 500));

        LTEParameters = Define("LTE Parameters", ("backup_reward_number", 5), ("backup_reward_type", "legendary_chest"));

        ServerRefreshRates = Define("Server Refresh Rates",
            ("arenaInProgress", 20), ("arenaNotStarted", 60),
            ("arenaProcessResultsMax", 13), ("arenaProcessResultsMin", 7), ("arenaWaitingResults", 10),
            ("lteNormal", 120), ("lteWaitingResults", 30));
    }
}
