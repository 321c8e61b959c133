namespace Vorniks;

// Values that are read and converted only once, and then again after each refresh.
partial class LeanplumManager
{
    const int AlienRewardKinds = 11;

    readonly Dictionary<string, List<double>> alienChancesCache = [];
    double? bonusMonsterFrequency;
    double[]? idleGoldPerHour, idleGoldHourCaps;

    public double GetBonusMonsterFrequency(double defaultValue) => ShouldGetDefaults
        ? defaultValue
        : bonusMonsterFrequency ??= KSUtils.GetValue(BonusMonster, "bonus_monster_frequency", defaultValue);

    public double[] GetIdleGoldPerHour() =>
        ShouldGetDefaults || idleGoldPerHour == null ? GetIdleGoldPerHour(DefaultList(IdleGoldPerHour)) : idleGoldPerHour;

    public double[] GetIdleGoldHourCaps() =>
        ShouldGetDefaults || idleGoldHourCaps == null ? GetIdleGoldHourCaps(DefaultList(IdleGoldHourCaps)) : idleGoldHourCaps;

    public double[] GetIdleGoldPerHour(double[] defaultValues) =>
        ShouldGetDefaults ? defaultValues : idleGoldPerHour ??= GetResourceAsList(IdleGoldPerHour, defaultValues);

    public double[] GetIdleGoldHourCaps(double[] defaultValues) =>
        ShouldGetDefaults ? defaultValues : idleGoldHourCaps ??= GetResourceAsList(IdleGoldHourCaps, defaultValues);

    /// <summary>
    /// The percentages for movie, gold, credits, Nuke, Heal, Shield, Overdrive, Focus, Rage, energy and shards, in this order. A list that
    /// has another length, or does not add up to 100, is ignored, and the caller's default is returned.
    /// </summary>
    public List<double> GetAlienChance(string paramName, List<double> defaultValue)
    {
        if (Read<string?>(AlienDropChances, paramName, null) is not { } text) return defaultValue;
        if (alienChancesCache.TryGetValue(paramName, out var known)) return known;
        return ParseChances(text) is { } chances ? alienChancesCache[paramName] = chances : defaultValue;
    }

    void Reset()
    {
        bonusMonsterFrequency = null;
        idleGoldPerHour = null;
        idleGoldHourCaps = null;
        alienChancesCache.Clear();
    }

    static double[] DefaultList(LiveVariable? group) => [.. group?.Defaults.Values.Select(Convert.ToDouble) ?? []];

    static T[] GetResourceAsList<T>(LiveVariable? resourceId, T[] defaultValues) =>
        [.. defaultValues.Select((defaultValue, index) => KSUtils.GetValue(resourceId, $"key{index}", defaultValue))];

    static List<double>? ParseChances(string text)
    {
        List<double> chances = [];
        foreach (var entry in text.Split(',', StringSplitOptions.RemoveEmptyEntries))
        {
            if (!double.TryParse(entry, out var chance)) return null;
            chances.Add(chance);
        }
        return chances.Count == AlienRewardKinds && chances.Sum() == 100 ? chances : null;
    }
}
