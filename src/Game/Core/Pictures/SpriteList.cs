namespace Vorniks;

using Named = System.Collections.Generic.IEnumerable<(string Name, Vorniks.Engine.Sprite? Sprite)>;

/// <summary>
/// Lists of pictures by name. They are derived from the drawings and the tables, so a new drawing need not be registered anywhere.
/// </summary>
public static class SpriteList
{
    /// <summary>For lists whose order matters. A name without a picture keeps its place, as null.</summary>
    public static IReadOnlyList<Sprite?> LoadSpriteList(string path) => [.. Entries(path).Select(entry => entry.Sprite)];

    /// <summary>Keeps the order of the list. If two pictures have the same name, the first is used.</summary>
    public static IReadOnlyDictionary<string, Sprite> LoadSpriteDictionary(string path)
    {
        var sprites = new OrderedDictionary<string, Sprite>();
        foreach (var (name, sprite) in Entries(path))
            if (sprite != null && !sprites.TryAdd(name, sprite)) Log.Error($"Duplicate sprite name in SpriteList {path}: {name}");
        return sprites;
    }

    /// <summary>A character in one of its poses, as a single picture.</summary>
    internal static Sprite? Still(string character, string pose, string skin = "") =>
        Resources.FindSprite($"characters/{character}/stills/{pose}/{skin}".TrimEnd('/'));

    static Named Entries(string path) => path switch
    {
        "SpriteLists/artefacts" => Folder("artefacts"),
        "SpriteLists/skillIconsSmall" => Folder("skills"),
        "SpriteLists/skillIconsBig" => Folder("skills").IntersectBy(BigSkillIcons(), icon => icon.Name),
        "SpriteLists/vipMedals" => CSVLoader.LoadMultiple("GameDesign/Inventory/vip").Select((_, i) => Medal(level: i + 1)),
        "SpriteLists/evolutionSkills" => Folder("evolution"),
        "SpriteLists/eventBadges" => Folder("badges"),
        "SpriteLists/avatars_unlockables" => CSVLoader.LoadMultiple("GameDesign/portraits").Select(Portrait),
        "SpriteLists/guildBanners" => Folder("guild/banners"),
        "SpriteLists/guildShields" => Folder("guild/shields"),
        "SpriteLists/blessings" => Blessings(),
        "SpriteLists/bullets" => Inventory.weapons.DistinctBy(weapon => weapon.modelName).Select(Bullet),
        "SpriteLists/guildAvatars" => Inventory.armors.Select(Avatar),
        "SpriteLists/retention_sprites" => [("box 1", "ui/row"), ("box 2", "ui/row_selected"), ("box 3", "ui/row_locked")],
        _ => throw new ArgumentException($"There is no sprite list \"{path}\".", nameof(path)),
    };

    static Named Folder(string folder) => Resources.Names(folder).Select(name => (name, Resources.FindSprite($"{folder}/{name}")));

    // The skills that have a window or a badge of their own. Their big and small icons use the same drawing.
    static IEnumerable<string> BigSkillIcons() => Inventory.skillTree.SelectMany(branch => branch)
        .Select(entry => entry.skill)
        .Concat(Inventory.blessings.blessings.Select(blessing => blessing.skill))
        .Select(skill => skill.iconFileName);

    static (string, Sprite?) Medal(int level) => ($"vip_{level}", Resources.FindSprite($"vip/vip_{level}"));

    // A portrait without a drawing of its own shows a monster or a minion.
    static (string, Sprite?) Portrait(CSVData row)
    {
        var name = row.StringValue("portrait_name");
        return (name, Resources.FindSprite("portraits/" + name) ?? Still(name, "portrait") ?? Still(name, "poster"));
    }

    static Named Blessings()
    {
        foreach (var god in (string[])["none", "uncommon", "epic", "legendary"])
            foreach (var reach in (string[])["", "_global"])
                yield return ($"blessing_{god}_thumb{reach}", Resources.FindSprite($"blessings/blessing_{god}{reach}"));
        foreach (var offering in Folder("hud").Where(icon => icon.Name.StartsWith("offering_tier"))) yield return offering;
    }

    static (string, Sprite?) Bullet(Weapon weapon) =>
        (weapon.modelName, "bullets/bullet_" + InventoryManager.ElementStringFromElementType(weapon.itemElement).ToLowerInvariant());

    static (string, Sprite?) Avatar(Armor armour) => (armour.ItemId + "_avatar", Still("hero", "portrait_animation", armour.modelName));
}
