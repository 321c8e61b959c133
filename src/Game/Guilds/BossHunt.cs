namespace Vorniks;

public enum BossHuntStatus { Pending, Active, Won, Failed, Intermediate }

/// <summary>One hunt of a guild. None comes from the server yet.</summary>
public sealed class BossHunt
{
    public BossHuntStatus status;
    public DateTime startTime, endTime;
}
