/*
 * Serves typed game settings from named groups, preferring live values over defaults.
 * DefineResources has to run first, because it fills the group properties that the getters pass
 * on. Most getters go through Read, which checks ShouldGetDefaults and then asks KSUtils.GetValue.
 * The fugitive, evolution and stage reset getters go through ReadKept instead, which shares one
 * dictionary per group between calls. A refresh notification resets the manager and flags the
 * bundles for reloading.
 */
namespace Vorniks;

/// <summary>
/// All tuning values that the live-operations service may override. Normally you pass only the key: its default is registered in this
/// class, and an unknown key is logged as an error. Getters with a default value are for keys that may be missing. They return the caller's
/// default if the key is neither registered nor delivered, and while live values are switched off.
/// </summary>
public sealed partial class LeanplumManager : Manager<LeanplumManager>
{
    // These three groups keep the values of their first read until the game is reloaded.
    Dictionary<string, object?>? fugitiveParameters, evolutionParameter, stageReset;

    /// <summary>
    /// Subscribing in the constructor means that a refresh is noticed even if it arrives before
    /// DefineResources has run.
    /// </summary>
    public LeanplumManager() => Observe("remote_resource_refresh", OnRemoteResourcesChanged);

    /// <summary>
    /// Either flag is enough to switch live values off. If there is no Cheats instance, neither
    /// pattern matches and live values stay on. The property is evaluated on each read, so a
    /// changed flag counts from the next call. GetAlways does not consult it.
    /// </summary>
    static bool ShouldGetDefaults => Cheats.Instance is { testRun: true } or { disableRemoteResources: true };

    /// <summary>Registers all groups. Until this has run, getters with a default value return the caller's default.</summary>
    public void DefineResources()
    {
        // The groups are filled one after another, so a getter called from within one of these
        // steps may still find a later group null.
        DefineBattleGroups();
        DefineProgressGroups();
        DefineOnlineGroups();
        DefineStoreGroups();
        DefineOfferGroups();
        DefineBundleSlots();
        DefineAutoBundleSlots();
    }

    /// <summary>
    /// Without a caller's default, Read&lt;T&gt; takes its fallback from WithoutService. T is the
    /// caller's choice and should fit the type under which the key's default was registered.
    /// </summary>
    public T GetBundleConfigParameter<T>(string paramName) => Read<T>(BundleConfig, paramName);
    public T GetCreditPackOfferParameter<T>(string paramName) => Read<T>(CreditPacksOffers, paramName);
    public T GetDailySpecialParameter<T>(string paramName) => Read<T>(DailySpecialOffers, paramName);
    public T GetGuildConfigParameter<T>(string paramName) => Read<T>(GuildConfig, paramName);
    public T GetHeroStatCap<T>(string paramName) => Read<T>(HeroStatsCaps, paramName);
    public T GetLTEParameter<T>(string paramName) => Read<T>(LTEParameters, paramName);
    public T GetPlayerCompensationParameter<T>(string paramName) => Read<T>(PlayerCompensation, paramName);
    public T GetStoreParameter<T>(string paramName) => Read<T>(StoreParameters, paramName);
    public T GetVariable<T>(string paramName) => Read<T>(Variables, paramName);

    public double GetGoldParameter(string paramName) => Read<double>(GoldParameters, paramName);
    public double GetItemParameter(string paramName) => Read<double>(ItemProgression, paramName);
    public double GetMonsterParameter(string paramName) => Read<double>(MonsterParameters, paramName);
    public double GetArenaDifficultyParameter(string paramName) => Read<double>(ArenaDifficulty, paramName);
    public double GetDailyAdsTime(string paramName) => Read<double>(DailyAdsTimes, paramName);
    public float GetArenaRefreshParameter(string paramName) => Read<float>(ServerRefreshRates, paramName);
    public int GetGuildFightCost(string paramName) => Read<int>(GuildFightsConfig, paramName);

    /// <summary>
    /// Delegates to the overload with a default rather than to Read, so that both forms share the
    /// kept dictionary. Calling Read here could return a newer value than the other overload does
    /// for the same key.
    /// </summary>
    public double GetFugitiveParameter(string paramName) =>
        GetFugitiveParameter(paramName, WithoutService<double>(FugitiveParameters, paramName));

    public int GetEvolutionParameter(string paramName) => GetEvolutionParameter(paramName, WithoutService<int>(EvolutionParameters, paramName));
    public double GetStageResetParameter(string paramName) => GetStageResetParameter(paramName, WithoutService<double>(StageReset, paramName));

    /// <summary>Reads the service's value even while live values are switched off.</summary>
    public static T GetAlways<T>(LiveVariable? group, string key) => KSUtils.GetValue(group, key, WithoutService<T>(group, key));

    /// <summary>
    /// With live values off, these overloads return the caller's default even for a registered key.
    /// For example, GetStoreParameter("goldChestCost", 80) then gives 80, although 100 is
    /// registered.
    /// </summary>
    public T GetAdReportingParameter<T>(string paramName, T defaultValue) => Read(AdReporting, paramName, defaultValue);
    public T GetBlessingParameter<T>(string paramName, T defaultValue) => Read(Blessings, paramName, defaultValue);
    public T GetBundleConfigParameter<T>(string paramName, T defaultValue) => Read(BundleConfig, paramName, defaultValue);
    public T GetCreditPackOfferParameter<T>(string paramName, T defaultValue) => Read(CreditPacksOffers, paramName, defaultValue);
    public T GetDailySpecialParameter<T>(string paramName, T defaultValue) => Read(DailySpecialOffers, paramName, defaultValue);
    public T GetGuildConfigParameter<T>(string paramName, T defaultValue) => Read(GuildConfig, paramName, defaultValue);
    public T GetHeroStatCap<T>(string paramName, T defaultValue) => Read(HeroStatsCaps, paramName, defaultValue);
    public T GetLTEParameter<T>(string paramName, T defaultValue) => Read(LTEParameters, paramName, defaultValue);
    public T GetPlayerCompensationParameter<T>(string paramName, T defaultValue) => Read(PlayerCompensation, paramName, defaultValue);
    public T GetStoreParameter<T>(string paramName, T defaultValue) => Read(StoreParameters, paramName, defaultValue);
    public T GetVariable<T>(string paramName, T defaultValue) => Read(Variables, paramName, defaultValue);

    public double GetGoldParameter(string paramName, double defaultValue) => Read(GoldParameters, paramName, defaultValue);
    public double GetItemParameter(string paramName, double defaultValue) => Read(ItemProgression, paramName, defaultValue);
    public double GetMonsterParameter(string paramName, double defaultValue) => Read(MonsterParameters, paramName, defaultValue);
    public double GetArenaDifficultyParameter(string paramName, double defaultValue) => Read(ArenaDifficulty, paramName, defaultValue);
    public double GetDailyAdsTime(string paramName, double defaultValue) => Read(DailyAdsTimes, paramName, defaultValue);
    public float GetArenaRefreshParameter(string paramName, float defaultValue) => Read(ServerRefreshRates, paramName, defaultValue);
    /// <summary>
    /// Credit packs and VIP points have only this form, so the caller has to supply a sensible
    /// amount itself.
    /// </summary>
    public int GetCreditPackParameter(string paramName, int defaultValue) => Read(CreditPacks, paramName, defaultValue);
    public int GetVipAmount(string paramName, int defaultValue) => Read(VIPPoints, paramName, defaultValue);
    public int GetGuildFightCost(string paramName, int defaultValue) => Read(GuildFightsConfig, paramName, defaultValue);
    public string GetBossHuntModel(string paramName, string defaultValue) => Read(BossHuntModels, paramName, defaultValue);

    /// <summary>
    /// The tier becomes part of the key: tier 3 reads "credits_tier3". The number is not checked
    /// against a range, so a tier without an entry ends in the caller's default.
    /// </summary>
    public int GetCreditsRewardForArenaTier(int tier, int defaultValue) => Read(ArenaRewards, $"credits_tier{tier}", defaultValue);
    public int GetShardsRewardForArenaTier(int tier, int defaultValue) => Read(ArenaRewards, $"shards_tier{tier}", defaultValue);
    public int GetChestCountForArenaTier(int tier, int defaultValue) => Read(ArenaRewards, $"chests_tier{tier}", defaultValue);
    public int GetCupsCountForArenaTier(int tier, int defaultValue) => Read(ArenaRewards, $"cups_tier{tier}", defaultValue);

    /// <summary>
    /// The field is passed by ref so that ReadKept can store the dictionary in it on the first live
    /// read.
    /// </summary>
    public double GetFugitiveParameter(string paramName, double defaultValue) =>
        ReadKept(FugitiveParameters, ref fugitiveParameters, paramName, defaultValue);

    public int GetEvolutionParameter(string paramName, int defaultValue) =>
        ReadKept(EvolutionParameters, ref evolutionParameter, paramName, defaultValue);

    public double GetStageResetParameter(string paramName, double defaultValue) =>
        ReadKept(StageReset, ref stageReset, paramName, defaultValue);

    /// <summary>
    /// Runs on each "remote_resource_refresh" notification. The bundles are only marked here by a
    /// flag, so whoever reloads them must look at it.
    /// </summary>
    void OnRemoteResourcesChanged()
    {
        Reset();
        Bundles.bundleReloadPending = true;
    }

    /// <summary>
    /// The fallback is an argument, so WithoutService runs before the service's value is looked up,
    /// and also when that value exists. A key known only to the service therefore still passes
    /// through WithoutService.
    /// </summary>
    static T Read<T>(LiveVariable? group, string key) => Read(group, key, WithoutService<T>(group, key));

    /// <summary>
    /// A null group is passed on to KSUtils.GetValue, whereas ReadKept handles null itself.
    /// </summary>
    static T Read<T>(LiveVariable? group, string key, T defaultValue) =>
        ShouldGetDefaults ? defaultValue : KSUtils.GetValue(group, key, defaultValue);

    /// <summary>
    /// The first live read of any key stores group.Value for the whole group, and later reads of
    /// its other keys use that same dictionary. If live values are off or the group is null, the
    /// method returns before the assignment, so an early call does not fix the values too soon.
    /// Without ref, ??= would set only a local copy, and each call would take group.Value again.
    /// </summary>
    static T ReadKept<T>(LiveVariable? group, ref Dictionary<string, object?>? kept, string key, T defaultValue) =>
        ShouldGetDefaults || group == null ? defaultValue : group.Read(key, defaultValue, kept ??= group.Value);

    /// <summary>The type of a default matters: 0.13f is read as 0.12999999523162842.</summary>
    static LiveVariable Define(string name, params ReadOnlySpan<(string, object)> defaults) =>
        LiveVariables.Instance.Define(name, defaults);

    /// <summary>Entries whose keys count up: "tier_1", "tier_2", …</summary>
    static (string, object)[] Numbered(string prefix, int first, object[] values) =>
        [.. values.Select((value, index) => ($"{prefix}{first + index}", value))];
}
