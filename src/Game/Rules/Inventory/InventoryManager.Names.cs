namespace Vorniks;

// The words for item types and elements. Saved games, rule ids and artefact ids are made of them.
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

    /// <summary>Case matters; an unknown word is a weapon.</summary>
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

    /// <summary>In any case. Never <see cref="ElementType.None"/>: what names no element is common.</summary>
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
