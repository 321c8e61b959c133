namespace Vorniks;

/// <summary>The guild's boss hunt. No hunt comes from the server yet.</summary>
public sealed class ChallengeManager : Manager<ChallengeManager>
{
    /// <summary>The id of the hunt in which the player has fought, and how often.</summary>
    public string? bossHuntInProgress;
    public int nbFights;

    public double challengeCurrentTime, additionalDodgeChance, additionalKBChance;

    /// <summary>Told whether the guild has won.</summary>
    public Action<bool>? onBossHuntEnded;

    public BossHunt? currentBossHunt => null;

    /// <summary>The stage that is being fought.</summary>
    public ChallengeModel? activeChallenge { get; set; }

    /// <summary>The stage that the hunt has come to.</summary>
    public ChallengeModel? currentChallenge => null;

    /// <summary>During the fight, and while the gear for it is chosen.</summary>
    public bool challengeModeOn
    {
        get => field || IsFighting;
        set
        {
            if (field == value) return;
            field = value;
            InventoryManager.Instance.UpdateCurrentObjectsAccordingToGameMode(true, true);
        }
    }

    static bool IsFighting => GameManager.Instance.currentGameMode == GameMode.BossChallenge;

    public bool IsChallengeRuleActive(string ruleId) => IsFighting && activeChallenge?.rules.ContainsKey(ruleId) == true;

    public bool IsElementChallengeRuleActive(ElementType element, ItemType type) => false;
    public double GetValueForRule(string ruleId) => (activeChallenge ?? currentChallenge)?.rules.GetValueOrDefault(ruleId) ?? 0;

    public string GetCurrentBossID() => GameManager.DefaultGuildBoss;

    public string GetRuleDescription(string rule, bool shortDescription) => "";
    public void Load() { }
    public void OnGuildExit() { }
    public void OnBossHuntDataRetrieved(JsonData reply) { }
    public void ParseRewardTiers(JsonData reply) { }

    /// <summary>A hunt is won, and its reward has not been claimed yet.</summary>
    public bool isWaitingForRewards;

    public void OnPlayerBailedFight() { }

    /// <summary>Seconds that the running fight has lasted.</summary>
    public double fightTime;

    public void BossKilled() { }

    public int bossChallengeLivesLeft { get; set; } = 1;
    public int bossChallengeTotalLives { get; set; } = 1;
}
