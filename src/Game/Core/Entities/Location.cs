namespace Vorniks;

/// <summary>One place to fight: some monsters and, last of them, a boss.</summary>
public sealed class Location
{
    /// <summary>The name of the boss, as the player reads it.</summary>
    public string locationName = "";

    /// <summary>A name that <see cref="BackgroundManager"/> knows.</summary>
    public string backgroundImage = "";

    /// <summary>The boss's id in the monsters table.</summary>
    public string bossIndex = "";

    public int numberOfMonsters, monsterLevel;
    public BonusObject? locationReward;
}
