namespace Vorniks;

/// <summary>The boss and the rules of a tournament.</summary>
public sealed class TournamentModel
{
    public string modelID = "", bossModel = "";

    /// <summary>A key of the locale table.</summary>
    public string tournamentName = "ARENA";
    public List<string> rulesList = [];

    /// <summary>The number that the back end uses for this model, starting at 1.</summary>
    public int modelIndex;
}
