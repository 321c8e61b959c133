namespace Vorniks;

/// <summary>One day of the calendar.</summary>
public sealed class Fugitive
{
    public string monsterID = "", monsterName = "";

    public BonusObject GetReward() => BonusObject.Spawn(BonusType.Nothing, 0);
}
