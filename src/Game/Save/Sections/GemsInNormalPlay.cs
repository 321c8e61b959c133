namespace Vorniks;

/// <summary>
/// Works out where every gem would be if the player left the boss hunt now, because a loaded game starts outside the hunt. No gem is
/// actually moved, so that saving does not disturb the running fight.
/// </summary>
sealed class GemsInNormalPlay
{
    readonly Dictionary<Gem, int> changedStacks = [];
    readonly Dictionary<UpgradableObject, Gem?[]> sockets = [];

    public GemsInNormalPlay()
    {
        if (!Hunts.challengeModeOn) return;
        var owned = Inventory.allUpgradableObjectsArray.FindAll(item => item.IsUnlocked);
        foreach (var gem in owned.SelectMany(item => item.gems).OfType<Gem>()) changedStacks[gem] = StackOf(gem) + 1;
        foreach (var item in owned) sockets[item] = Array.ConvertAll(item.gemsNormalMode, TakeFromStack);
    }

    public int StackOf(Gem gem) => changedStacks.GetValueOrDefault(gem, gem.stackSize.Get());

    public Gem?[] SocketsOf(UpgradableObject item) => sockets.GetValueOrDefault(item) ?? item.gems;

    // A socket may remember a gem that has been fused since. Loading must not bring that gem back.
    Gem? TakeFromStack(Gem? gem)
    {
        if (gem == null || StackOf(gem) <= 0) return null;
        changedStacks[gem] = StackOf(gem) - 1;
        return gem;
    }
}
