namespace Vorniks;

/// <summary>Tells the publisher what players do. It sends nothing yet.</summary>
public sealed class AnalyticsManager : Manager<AnalyticsManager>
{
    public void SendIntroEvent(string introStep, int step) { }

    public void SendCreditsSpendEvent(long price, string itemType, string itemId, string location, int itemAmount, long energy) { }

    public void SendEvolveEvent(int evolveToStage, int currentStage, double level, int chestCount, string chestType,
        int doubleDamageBoostNumber, int doubleLifeBoostNumber, int evoPoints)
    { }
}
