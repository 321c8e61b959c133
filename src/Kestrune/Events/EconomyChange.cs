namespace Kestrune;

/// <summary>A currency or an item. Two objects are never equal, so a change can have two entries with the same type and name.</summary>
/// <param name="type">"hard", "soft" or "item".</param>
public sealed class EconomyItem(string type, string name)
{
    public string Type => type;
    public string Name => name;
}

/// <summary>The changes that one event made to the player's currencies and items, in order. Losses are negative.</summary>
public sealed class EconomyChange : OrderedDictionary<EconomyItem, long>
{
    /// <param name="itemChanges">The type, name and amount of each entry in turn. Strings are converted to lower case.</param>
    public EconomyChange(params object[] itemChanges)
    {
        if (itemChanges.Length % 3 != 0)
            throw new ArgumentException("event attributes must contain the correct number of parameters (type/name/val)");
        foreach (var entry in itemChanges.Chunk(3))
            Add(((string)entry[0]).ToLowerInvariant(), ((string)entry[1]).ToLowerInvariant(), Convert.ToInt64(entry[2]));
    }

    /// <summary>The offer or the part of the shop that caused the change.</summary>
    public string? OfferId { get; set; }

    /// <summary>Unlike the constructor, keeps the strings as they are.</summary>
    public void Add(string type, string name, long amount) => Add(new EconomyItem(type, name), amount);
}
