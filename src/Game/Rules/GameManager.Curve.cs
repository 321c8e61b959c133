namespace Vorniks;

// How much stronger monsters get from one bounty to the next. The factors are saved, so new live values don't change a run midway.
partial class GameManager
{
    /// <summary>
    /// Marks an additional growth factor that has not been chosen yet. 0 cannot mean that, because it is a valid value for these factors.
    /// </summary>
    public const double AdditionalMultiplierNotChosen = -5;

    const int CurveLength = 5000, AdditionalMultipliers = 7, AdditionalMultiplierStep = 200;

    /// <summary>Entry i is the growth factor from bounty level i + 1 to the next.</summary>
    public readonly double[] monsterLifeLevelMultiplierArray = new double[CurveLength];

    /// <inheritdoc cref="monsterLifeLevelMultiplierArray"/>
    public readonly double[] monsterDPSLevelMultiplierArray = new double[CurveLength];

    public double lifeBaseMultiplierCached, dpsBaseMultiplierCached, lifeEvolutionMultiplierCached, dpsEvolutionMultiplierCached;

    /// <summary>Additional growth factors: every 200 bounty levels, one more of them applies.</summary>
    public readonly double[] additionalLifeMultipliersCached = new double[AdditionalMultipliers];

    /// <inheritdoc cref="additionalLifeMultipliersCached"/>
    public readonly double[] additionalDPSMultipliersCached = new double[AdditionalMultipliers];

    /// <summary>Makes the next <see cref="LoadMonsterValues"/> read every factor from the live values again.</summary>
    public void ForgetMonsterValues()
    {
        lifeBaseMultiplierCached = dpsBaseMultiplierCached = lifeEvolutionMultiplierCached = dpsEvolutionMultiplierCached = 0;
        Array.Fill(additionalLifeMultipliersCached, AdditionalMultiplierNotChosen);
        Array.Fill(additionalDPSMultipliersCached, AdditionalMultiplierNotChosen);
    }

    /// <summary>Chooses the factors that are missing, and builds both curves from them.</summary>
    public void LoadMonsterValues()
    {
        // Beginners always get the latest factors: a change in difficulty does not disturb them yet.
        if (evolutionStage == 1 && BountyLevel < 15) ForgetMonsterValues();

        ChooseFactor(ref lifeBaseMultiplierCached, "lifeBaseMultiplier");
        ChooseFactor(ref dpsBaseMultiplierCached, "dpsBaseMultiplier");
        ChooseFactor(ref lifeEvolutionMultiplierCached, "lifeEvolutionMultiplier");
        ChooseFactor(ref dpsEvolutionMultiplierCached, "dpsEvolutionMultiplier");
        ChooseFactors(additionalDPSMultipliersCached, "additionalDPSMultiplier_");
        ChooseFactors(additionalLifeMultipliersCached, "additionalLifeMultiplier_");

        BuildCurve(monsterLifeLevelMultiplierArray,
            lifeBaseMultiplierCached, lifeEvolutionMultiplierCached, additionalLifeMultipliersCached);
        BuildCurve(monsterDPSLevelMultiplierArray,
            dpsBaseMultiplierCached, dpsEvolutionMultiplierCached, additionalDPSMultipliersCached);
    }

    static void ChooseFactor(ref double factor, string key)
    {
        var isKept = factor != 0;
        if (!isKept) factor = MonsterParameter(key);
        Log.Info($"{key} = {factor} ({(isKept ? "cached" : "remote")})");
    }

    static void ChooseFactors(double[] factors, string keyPrefix)
    {
        for (var i = 0; i < factors.Length; i++)
            if (factors[i] < AdditionalMultiplierNotChosen + 1) factors[i] = MonsterParameter($"{keyPrefix}{i + 1}");
    }

    static void BuildCurve(double[] curve, double baseGrowth, double evolutionGrowth, double[] additional)
    {
        var steeperAfter = MonsterParameter("evolutionMultiplierStartLevel");
        for (var i = 0; i < curve.Length; i++)
        {
            curve[i] = baseGrowth;
            if (i <= steeperAfter) continue;
            curve[i] *= evolutionGrowth;
            foreach (var more in additional.AsSpan(0, Math.Min(i / AdditionalMultiplierStep, additional.Length))) curve[i] *= 1 + more;
        }
    }
}
