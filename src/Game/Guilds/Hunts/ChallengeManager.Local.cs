namespace Vorniks;

// Lets developers fight any stage from the table instead of the guild's own. The cheat windows can change the stage's values.
partial class ChallengeManager
{
    const int LocalLives = 10;

    public readonly Dictionary<string, ChallengeModel> challengeModels = [];
    public readonly Dictionary<int, List<ChallengeModel>> challengeTierToModelMapping = [];
    public string? currentChallengeId;

    static bool IsLocal => Cheats.Instance.IsLocalChallenge();

    public void Load()
    {
        challengeModels.Clear();
        challengeTierToModelMapping.Clear();
        foreach (var row in CSVLoader.LoadMultiple("GameDesign/Guilds/challenge_models"))
        {
            if (row.IntValue("weight") == 0) continue;
            var model = new ChallengeModel();
            model.FromCSV(row);
            challengeModels[model.challengeID] = model;
            challengeTierToModelMapping.TryAdd(model.tier, []);
            challengeTierToModelMapping[model.tier].Add(model);
        }
        currentChallengeId = null;
    }

    public void GetNextChallenge() => StepChallenge(1);

    public void GetPreviousChallenge() => StepChallenge(-1);

    /// <summary>Goes back to the first stage of the tier that the developer has chosen.</summary>
    public void ResetCurrentChallengeModel()
    {
        currentChallengeId = null;
        GetNextChallenge();
    }

    /// <summary>Does nothing unless the current stage has this rule.</summary>
    public void SetValueForRule(string ruleId, double value)
    {
        if (currentChallenge is { } stage && stage.rules.ContainsKey(ruleId)) stage.rules[ruleId] = value;
    }

    void StepChallenge(int step)
    {
        if (!challengeTierToModelMapping.TryGetValue(Cheats.Instance.localChallengeTier, out var models)) return;
        var index = models.FindIndex(model => model.challengeID == currentChallengeId) + step;
        currentChallengeId = models[Math.Clamp(index, 0, models.Count - 1)].challengeID;
    }
}
