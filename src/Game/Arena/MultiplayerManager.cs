namespace Vorniks;

/// <summary>The arena's client. No tournament comes from the server yet.</summary>
public sealed partial class MultiplayerManager : Manager<MultiplayerManager>
{
    public readonly Dictionary<string, TournamentModel> tournamentModels = [];
    public DateTime lastestTournamentCloseDate;
    public long tournamentsPlayed;
    public long arenaPoints;
    public bool forceRefresh, versionUnsupported;
    public int consecutiveRefreshErrors;
    public bool isConnectionEstablished;

    /// <summary>Empty until the player has one.</summary>
    public string userID = "";

    /// <summary>The secret with which he logs in. It never goes into a log.</summary>
    public string userToken = "";

    public Tournament? currentTournament;
    public List<ArenaTier> arenaTiers = [];

    public int currentArenaIndex { get; set; }

    public int GetMaxUnlockedArenaTierIndex() => 0;

    public bool isElementRuleActive(ElementType element) => false;

    public bool IsRuleActive(string ruleId) =>
        currentTournament != null && GameManager.Instance.currentGameMode == GameMode.Tournament
        && currentTournament.tournamentModel.rulesList.Contains(ruleId);

    public void CheckArenaMonsterDPS() { }
    public void CheckArenaMonsterLife() { }
    public void Update(float deltaTime) { }

    public string GetShortDescriptionForRule(string rule) => "";
    public void Load() { }
    public void RefreshCurrentTournament() { }
    public void SendScore() { }

    // The arena has no curve of its own yet: all its monsters are as strong as the very first.
    public double GetArenaLifeForLevel(int level) => GameManager.Instance.monsterLifeInitial;
    public double GetArenaDPSForLevel(int level) => GameManager.Instance.monsterDPSInitial;
}
