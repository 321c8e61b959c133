namespace Vorniks;

/// <param name="locked">True if the banner or shield is no longer offered. Guilds that already use it keep it.</param>
public abstract record IGuildResource(string name, bool locked);

public sealed record GuildSprite(string name, Sprite sprite, bool locked = false) : IGuildResource(name, locked);

/// <summary>The banners and shields that the emblem of a guild is made of.</summary>
public static class GuildResources
{
    public const string defaultBanner = "ABYSS", defaultShield = "BIO";

    public static List<GuildSprite> banners => Shared.Made<Catalogues>().Banners;
    public static List<GuildSprite> shields => Shared.Made<Catalogues>().Shields;

    public static void Load()
    {
        LoadBanners();
        LoadShields();
    }

    public static void LoadBanners() => Fill(banners, "SpriteLists/guildBanners", "GameDesign/Guilds/banners", "banner");
    public static void LoadShields() => Fill(shields, "SpriteLists/guildShields", "GameDesign/Guilds/shields", "shield");

    /// <summary>Returns the default for an unknown name.</summary>
    public static Sprite? GetBanner(string? id) => Find(banners, id) ?? Find(banners, defaultBanner);

    /// <inheritdoc cref="GetBanner"/>
    public static Sprite? GetShield(string? id) => Find(shields, id) ?? Find(shields, defaultShield);

    static Sprite? Find(List<GuildSprite> catalogue, string? id) => catalogue.Find(entry => entry.name == id)?.sprite;

    static void Fill(List<GuildSprite> catalogue, string spriteList, string table, string kind)
    {
        catalogue.Clear();
        foreach (var (name, sprite) in SpriteList.LoadSpriteDictionary(spriteList)) catalogue.Add(new(name, sprite));
        foreach (var row in CSVLoader.LoadMultiple(table))
        {
            var index = catalogue.FindIndex(entry => entry.name == row[kind]);
            if (index < 0) Log.Warning($"[GuildResources] Cannot find {kind} named {row[kind]}");
            else catalogue[index] = catalogue[index] with { locked = row.IntValue("unlocked") != 1 };
        }
    }

    sealed class Catalogues
    {
        public readonly List<GuildSprite> Banners = [], Shields = [];
    }
}
