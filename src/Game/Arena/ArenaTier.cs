namespace Vorniks;

/// <summary>One league of the arena.</summary>
public sealed class ArenaTier
{
    /// <summary>The ids of the artefacts that can be found from this tier on.</summary>
    /// <summary>Also the name of its place.</summary>
    public string description = "";

    public List<string> artefacts = [];

    /// <summary>No tier keeps a place to itself yet.</summary>
    public static bool IsBackgroundUnlocked(string name) => true;

    /// <summary>Of the energy in chests, while the player is in this tier.</summary>
    public double energyMultiplier = 1;

    public int nbWins { get; set; }
}
