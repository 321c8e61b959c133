namespace Vorniks;

public enum BossHuntStatus { Pending, Active, Won, Failed, Intermediate }

/// <summary>One hunt of a guild. None comes from the server yet.</summary>
public sealed class BossHunt
{
    public string bossHuntID = "";
    public BossHuntStatus status;
    public int tier, livesLeft, totalLives;
    public ItemType rewardType;
    public double rewardPercentage;
    public DateTime startTime, endTime;
    public readonly BossHuntTimer timer = new();

    public int GetCurrentPlayerWins() => 0;

    public void FromJSON(JsonData data) { }
}

/// <summary>When the player may fight again.</summary>
public sealed class BossHuntTimer
{
    public DateTime nextFightTime;

    public void FromJSON(JsonData data) { }
}
