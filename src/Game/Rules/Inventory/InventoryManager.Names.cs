namespace Vorniks;

// The names of item types and elements. Saved games, rule ids and artefact ids contain them.
partial class InventoryManager
{
    public static string? GetItemStringTypeFromType(ItemType type) => type switch
    {
        ItemType.Weapon => "weapon",
        ItemType.Armor => "armor",
        ItemType.Robot => "robot",
        ItemType.Artefact => "artefact",
        ItemType.Ability => "ability",
        ItemType.Gem => "gem",
        ItemType.Skill => "skill",
        _ => null,
    };

    /// <summary>Case-sensitive. Unknown text counts as a weapon.</summary>
    public static ItemType GetItemTypeFromString(string? text) =>
        Enum.GetValues<ItemType>().FirstOrDefault(type => GetItemStringTypeFromType(type) == text, ItemType.Weapon);

    public static string ElementStringFromElementType(ElementType element) => element switch
    {
        ElementType.Common => "Common",
        ElementType.Fire => "Fire",
        ElementType.Water => "Water",
        ElementType.Bio => "Bio",
        ElementType.Mech => "Tech",
        ElementType.Light => "Light",
        ElementType.Dark => "Dark",
        _ => "None",
    };

    public static string ElementStringFromElementTypeLocalized(ElementType element) =>
        Locale.GetString("ELEM_" + ElementStringFromElementType(element).ToUpperInvariant());

    /// <summary>Ignores case. Unknown text gives <see cref="ElementType.Common"/>, never <see cref="ElementType.None"/>.</summary>
    public static ElementType ElementTypeFromElementString(string? text) => text?.ToLowerInvariant() switch
    {
        "fire" => ElementType.Fire,
        "ice" or "water" => ElementType.Water,
        "bio" => ElementType.Bio,
        "mech" or "tech" => ElementType.Mech,
        "light" => ElementType.Light,
        "dark" => ElementType.Dark,
        _ => ElementType.Common,
    };
}
