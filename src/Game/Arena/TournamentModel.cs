namespace Vorniks;

/// <summary>The boss and the rules of a tournament.</summary>
public sealed class TournamentModel
{
    public string modelID = "", bossModel = "";
    public List<string> rulesList = [];
}
