namespace Vorniks;

/// <summary>The arena's client. No tournament comes from the server yet.</summary>
public sealed class MultiplayerManager : Manager<MultiplayerManager>
{
    /// <summary>Empty until the player has one.</summary>
    public string userID = "";

    public Tournament? currentTournament;
    public List<ArenaTier> arenaTiers = [];

    public int currentArenaIndex => 0;

    public bool IsRuleActive(string ruleId) =>
        currentTournament != null && GameManager.Instance.currentGameMode == GameMode.Tournament
        && currentTournament.tournamentModel.rulesList.Contains(ruleId);

    public void CheckArenaMonsterDPS() { }
    public void CheckArenaMonsterLife() { }
    public void Update(float deltaTime) { }
}
