namespace Vorniks;

/// <summary>One world of the arena.</summary>
public sealed class ArenaTier
{
    /// <summary>A key of the locale table.</summary>
    public string name = "";

    /// <summary>Also the name of its place.</summary>
    public string description = "";

    /// <summary>Of the energy in chests, while the player is in this tier.</summary>
    public double energyMultiplier = 1;

    /// <summary>In cups.</summary>
    public int unlockRequirement;

    /// <summary>The ids of the items that only a win here gives, and for each the win that first gives it.</summary>
    public List<string> exclusiveItems = [];
    public List<int> exclusiveItemsWins = [];

    /// <summary>The ids of the artefacts that can be found from this tier on.</summary>
    public List<string> artefacts = [];

    public int nbWins
    {
        get;
        set
        {
            field = value;
            RefreshExclusiveItem();
        }
    }

    /// <summary>What the next win gives.</summary>
    public string? currentExclusiveItem { get; private set; }

    /// <summary>Every prize and every artefact of it.</summary>
    public bool IsFullyOwned => exclusiveItems.Concat(artefacts).All(IsOwned);

    /// <summary>A tier keeps its place to itself until all its prizes are won.</summary>
    public static bool IsBackgroundUnlocked(string bName) => Arena.arenaTiers
        .TrueForAll(tier => !tier.description.Equals(bName, StringComparison.OrdinalIgnoreCase) || tier.exclusiveItems.TrueForAll(IsOwned));

    /// <summary>Of two prizes the first is given until the second is due; after that they take turns.</summary>
    public void RefreshExclusiveItem() => currentExclusiveItem = (exclusiveItems, exclusiveItemsWins) switch
    {
        ([_, var second], [_, var wins]) when nbWins + 1 == wins => second,
        ([_, _], [_, var wins]) when nbWins >= Math.Max(0, wins) => exclusiveItems[nbWins % 2],
        _ => exclusiveItems.FirstOrDefault(),
    };

    static bool IsOwned(string id) => Inventory.GetInventoryItem(id) is { IsUnlocked: true };
}
