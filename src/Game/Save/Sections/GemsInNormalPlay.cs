namespace Vorniks;

/// <summary>
/// Where every gem would be if the player left the boss hunt now, which is how a saved game starts. It is worked out on the side, so
/// that a save never touches the running fight.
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

    // A socket may remember a gem that was fused away meanwhile; loading must not make a new one of that.
    Gem? TakeFromStack(Gem? gem)
    {
        if (gem == null || StackOf(gem) <= 0) return null;
        changedStacks[gem] = StackOf(gem) - 1;
        return gem;
    }
}
