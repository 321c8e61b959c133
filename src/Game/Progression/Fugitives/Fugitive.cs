namespace Vorniks;

/// <summary>One day of the calendar.</summary>
public sealed class Fugitive
{
    public string monsterID = "", monsterName = "";
}
