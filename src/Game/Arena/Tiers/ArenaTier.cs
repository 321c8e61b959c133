namespace Vorniks;

/// <summary>One world of the arena.</summary>
public sealed class ArenaTier
{
    /// <summary>A key of the locale table.</summary>
    public string name = "";

    /// <summary>The name of the world's background, and of its picture in the list of worlds.</summary>
    public string description = "";

    /// <summary>Multiplies the energy in chests while the player is in this tier.</summary>
    public double energyMultiplier = 1;

    /// <summary>The number of cups that unlocks this tier.</summary>
    public int unlockRequirement;

    /// <summary>
    /// The ids of the items that can only be won in this tier and, for each of them, the number of the win that first gives it.
    /// </summary>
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

    /// <summary>The id of the item that the next win gives.</summary>
    public string? currentExclusiveItem { get; private set; }

    /// <summary>True if the player has every prize and every artefact of this tier.</summary>
    public bool IsFullyOwned => exclusiveItems.Concat(artefacts).All(IsOwned);

    /// <summary>
    /// True if the normal run may use this background. The background of an arena tier has to wait until the player owns all prizes of the
    /// tier.
    /// </summary>
    public static bool IsBackgroundUnlocked(string bName) => Arena.arenaTiers
        .TrueForAll(tier => !tier.description.Equals(bName, StringComparison.OrdinalIgnoreCase) || tier.exclusiveItems.TrueForAll(IsOwned));

    /// <summary>If the tier has two prizes, wins give the first one until the second is due. After that they alternate.</summary>
    public void RefreshExclusiveItem() => currentExclusiveItem = (exclusiveItems, exclusiveItemsWins) switch
    {
        ([_, var second], [_, var wins]) when nbWins + 1 == wins => second,
        ([_, _], [_, var wins]) when nbWins >= Math.Max(0, wins) => exclusiveItems[nbWins % 2],
        _ => exclusiveItems.FirstOrDefault(),
    };

    static bool IsOwned(string id) => Inventory.GetInventoryItem(id) is { IsUnlocked: true };
}
