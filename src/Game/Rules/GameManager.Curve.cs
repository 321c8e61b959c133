namespace Vorniks;

// How much stronger monsters get from one bounty to the next. The factors are saved, so that a retuning changes no run under way.
partial class GameManager
{
    /// <summary>Marks an additional factor that has yet to be chosen; for the other factors 0 does.</summary>
    public const double AdditionalMultiplierNotChosen = -5;

    const int CurveLength = 5000, AdditionalMultipliers = 7, AdditionalMultiplierStep = 200;

    /// <summary>Entry i leads from bounty level i + 1 to the next.</summary>
    public readonly double[] monsterLifeLevelMultiplierArray = new double[CurveLength];

    /// <inheritdoc cref="monsterLifeLevelMultiplierArray"/>
    public readonly double[] monsterDPSLevelMultiplierArray = new double[CurveLength];

    public double lifeBaseMultiplierCached, dpsBaseMultiplierCached, lifeEvolutionMultiplierCached, dpsEvolutionMultiplierCached;

    /// <summary>Every 200 levels one more of these joins in.</summary>
    public readonly double[] additionalLifeMultipliersCached = new double[AdditionalMultipliers];

    /// <inheritdoc cref="additionalLifeMultipliersCached"/>
    public readonly double[] additionalDPSMultipliersCached = new double[AdditionalMultipliers];

    /// <summary>The next <see cref="LoadMonsterValues"/> takes every factor from the live values.</summary>
    public void ForgetMonsterValues()
    {
        lifeBaseMultiplierCached = dpsBaseMultiplierCached = lifeEvolutionMultiplierCached = dpsEvolutionMultiplierCached = 0;
        Array.Fill(additionalLifeMultipliersCached, AdditionalMultiplierNotChosen);
        Array.Fill(additionalDPSMultipliersCached, AdditionalMultiplierNotChosen);
    }

    /// <summary>Chooses the factors that are missing, and builds both curves from them.</summary>
    public void LoadMonsterValues()
    {
        // A beginner has no curve to be used to yet.
        if (evolutionStage == 1 && BountyLevel < 15) ForgetMonsterValues();

        ChooseFactor(ref lifeBaseMultiplierCached, "lifeBaseMultiplier", 1.3);
        ChooseFactor(ref dpsBaseMultiplierCached, "dpsBaseMultiplier", 1.2);
        ChooseFactor(ref lifeEvolutionMultiplierCached, "lifeEvolutionMultiplier", 1.24);
        ChooseFactor(ref dpsEvolutionMultiplierCached, "dpsEvolutionMultiplier", 1.19);
        ChooseFactors(additionalDPSMultipliersCached, "additionalDPSMultiplier_", [0.017, 0.015, 0.015, 0.015, 0, -0.15, -0.15]);
        ChooseFactors(additionalLifeMultipliersCached, "additionalLifeMultiplier_", [0.017, 0.015, 0.01, 0.01, 0, -0.15, -0.2845]);

        BuildCurve(monsterLifeLevelMultiplierArray,
            lifeBaseMultiplierCached, lifeEvolutionMultiplierCached, additionalLifeMultipliersCached);
        BuildCurve(monsterDPSLevelMultiplierArray,
            dpsBaseMultiplierCached, dpsEvolutionMultiplierCached, additionalDPSMultipliersCached);
    }

    static void ChooseFactor(ref double factor, string key, double fallback)
    {
        var isKept = factor != 0;
        if (!isKept) factor = MonsterParameter(key, fallback);
        Log.Info($"{key} = {factor} ({(isKept ? "cached" : "remote")})");
    }

    static void ChooseFactors(double[] factors, string keyPrefix, ReadOnlySpan<double> fallbacks)
    {
        for (var i = 0; i < factors.Length; i++)
            if (factors[i] < AdditionalMultiplierNotChosen + 1) factors[i] = MonsterParameter($"{keyPrefix}{i + 1}", fallbacks[i]);
    }

    static void BuildCurve(double[] curve, double baseGrowth, double evolutionGrowth, double[] additional)
    {
        var steeperAfter = MonsterParameter("evolutionMultiplierStartLevel", 35);
        for (var i = 0; i < curve.Length; i++)
        {
            curve[i] = baseGrowth;
            if (i <= steeperAfter) continue;
            curve[i] *= evolutionGrowth;
            foreach (var more in additional.AsSpan(0, Math.Min(i / AdditionalMultiplierStep, additional.Length))) curve[i] *= 1 + more;
        }
    }
}
