namespace Vorniks;

/// <summary>
/// Finds the drawing for each item, element, skill and so on, or null if there is none. The atlas knows all sprites from the start, and
/// reads their pixels when they are first drawn, so nothing has to be loaded here.
/// </summary>
public sealed partial class GraphicsManager : Manager<GraphicsManager>
{
    static readonly Colour GreyedOut = new(.16f, .16f, .16f), HalfThere = new(1, 1, 1, .55f);

    readonly Dictionary<string, IReadOnlyDictionary<string, Sprite>> lists = [];

    IReadOnlyList<Sprite?> vipMedalSprites => field ??= SpriteList.LoadSpriteList("SpriteLists/vipMedals");

    public BackgroundManager backgrounds { get; } = new();
    public ProfileAvatarManager avatars => field ??= new(this);

    public Sprite? GetGemSprite(GemType type, int level) =>
        Resources.FindSprite(type == GemType.Power ? $"hud/gem_power_{level}" : $"hud/gem_special_{level}");

    public Sprite? GetElementSprite(ElementType type) => type switch
    {
        ElementType.Common => "hud/common",
        ElementType.Fire => "hud/fire",
        ElementType.Water => "hud/water",
        ElementType.Bio => "hud/bio",
        ElementType.Mech => "hud/tech",
        ElementType.Light => "hud/light",
        ElementType.Dark => "hud/dark",
        _ => null,
    };

    /// <summary>The picture of a gun, placed as the hero carries it.</summary>
    public PlacedPicture? GetWeaponRegion(string modelName, bool legendary) =>
        Rigs.Region("hero", "GUN", legendary ? modelName + "2" : modelName);

    public Sprite? GetArmorSprite(string? name) => SpriteList.Still("hero", "armor_poster", name ?? "");
    public Sprite? GetPetSprite(string? name) => SpriteList.Still(name ?? "", "poster");
    public Sprite? GetArtefactSprite(string? name) => Listed("SpriteLists/artefacts", name);
    public Sprite? GetBlessingSprite(string? id) => Listed("SpriteLists/blessings", id);
    public Sprite? GetEventBadge(EventBadge badge) => Listed("SpriteLists/eventBadges", GameEventBadges.GetName(badge));

    /// <param name="name">The model of the weapon that fires the bullet.</param>
    public Sprite? GetBulletSprite(string? name) => Listed("SpriteLists/bullets", name);

    /// <param name="bigSprite">
    /// True for the icon in a pop-up or badge. Only skills that have a pop-up or badge of their own have such an icon.
    /// </param>
    public Sprite? GetSkillSprite(string? name, bool bigSprite = false) =>
        Listed(bigSprite ? "SpriteLists/skillIconsBig" : "SpriteLists/skillIconsSmall", name);

    /// <param name="index">The branch of the skill tree: attack, defence, minion.</param>
    public Sprite? GetSkillProgressSprite(int index) => index switch
    {
        0 => "hud/weapon",
        1 => "hud/armour",
        2 => "hud/minion",
        _ => null,
    };

    public Sprite? GetVipMedalSprite(int vipLevel) => vipMedalSprites.ElementAtOrDefault(vipLevel - 1);

    public Sprite? GetArenaChestSprite(BonusType type) =>
        type is BonusType.ArenaBronzeChest or BonusType.ArenaSilverChest or BonusType.ArenaGoldChest ? RewardDrawings.Thing(type) : null;

    /// <summary>If dark, the image turns nearly black, for things that the player does not own yet.</summary>
    public void SetGreyscaleSprite(Widget image, bool dark) => (image.Grey, image.Tint) = (dark, dark ? GreyedOut : Colour.White);

    public void SetTransparentImage(Widget image, bool transparent) => image.Tint = transparent ? HalfThere : Colour.White;
    public Colour GetGrayscaleColor() => GreyedOut;

    Sprite? Listed(string list, string? name)
    {
        if (!lists.TryGetValue(list, out var sprites)) lists[list] = sprites = SpriteList.LoadSpriteDictionary(list);
        return sprites.GetValueOrDefault(name ?? "");
    }
}
