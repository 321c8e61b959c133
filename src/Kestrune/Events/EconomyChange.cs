namespace Kestrune;

/// <summary>A currency or an item. Two of the same type and name are still two entries of a change.</summary>
/// <param name="type">"hard", "soft" or "item".</param>
public sealed class EconomyItem(string type, string name)
{
    public string Type => type;
    public string Name => name;
}

/// <summary>What a happening did to the player's currencies and items, in order. A loss is negative.</summary>
public sealed class EconomyChange : OrderedDictionary<EconomyItem, long>
{
    /// <param name="itemChanges">Type, name and amount for each entry. The texts are put in lower case.</param>
    public EconomyChange(params object[] itemChanges)
    {
        if (itemChanges.Length % 3 != 0)
            throw new ArgumentException("event attributes must contain the correct number of parameters (type/name/val)");
        foreach (var entry in itemChanges.Chunk(3))
            Add(((string)entry[0]).ToLowerInvariant(), ((string)entry[1]).ToLowerInvariant(), Convert.ToInt64(entry[2]));
    }

    /// <summary>The offer or the part of the shop that caused it.</summary>
    public string? OfferId { get; set; }

    /// <summary>The texts stay as they are.</summary>
    public void Add(string type, string name, long amount) => Add(new EconomyItem(type, name), amount);
}
