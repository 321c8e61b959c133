namespace Vorniks;

public sealed class ArenaReward
{
    public int arenaPoints, chestNumber, credits, shards;
    public BonusType chestType;
}
