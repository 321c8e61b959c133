namespace Vorniks;

/// <summary>A place to fight in: some monsters, followed by a boss.</summary>
public sealed class Location
{
    /// <summary>The name of the boss: either a key of the locale table, or the name itself.</summary>
    public string locationName = "";

    /// <summary>The name by which <see cref="BackgroundManager"/> finds the picture.</summary>
    public string backgroundImage = "";

    /// <summary>The boss's id in the monsters table.</summary>
    public string bossIndex = "";

    public int numberOfMonsters, monsterLevel;
    public BonusObject? locationReward;

    public string DisplayName => Locale.StringExists(locationName) ? Locale.GetString(locationName) : locationName;
}
