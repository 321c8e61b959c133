/*
 * Lays out pictures with captions on contact sheets. A sample gives Sheet a number of columns and
 * a function that yields pairs of caption and widget; Sheet prepares the player first and calls
 * the function afterwards. Item has Graphics draw an inventory object into an empty box, while
 * Filling wraps a ready sprite or texture so that it fills its cell. Example makes a plausible
 * reward for a bonus type and is open to the rest of the assembly.
 */
namespace Vorniks;

/// <summary>The picture of everything that can be owned, won or fought, with the name that the player reads.</summary>
static class PictureSamples
{
    [Sample("Pictures: weapons")]
    static void Weapons() => Sheet(5, () => Inventory.weapons.Select(item => Item(item)));

    [Sample("Pictures: legendary weapons")]
    static void LegendaryWeapons() => Sheet(5, () => Inventory.weapons.Select(item => Item(item, legendary: true)));

    [Sample("Pictures: armours")]
    static void Armours() => Sheet(6, () => Inventory.armors.Select(item => Item(item)));

    [Sample("Pictures: minions")]
    static void Minions() => Sheet(5, () => Inventory.robots.Select(item => Item(item)));

    [Sample("Pictures: artefacts")]
    static void Artefacts() => Sheet(7, () => Inventory.artefacts.Select(item => Item(item)));

    /// <summary>
    /// Takes tier 1 objects alone, from all kinds of upgradable object together, and asks for the
    /// darkened look that the other sheets leave off.
    /// </summary>
    [Sample("Pictures: not yet owned")]
    static void Locked() => Sheet(4, () =>
        Inventory.allUpgradableObjectsArray.Where(item => item.tier == 1).Select(item => Item(item, darkenLocked: true)));

    /// <summary>
    /// Skills may share an icon, so Distinct runs on the file names before sprites are fetched. The
    /// caption is the file name, not a translated text.
    /// </summary>
    [Sample("Pictures: perks")]
    static void Perks() => Sheet(6, () => Inventory.allSkills.Values.Select(skill => skill.iconFileName).Distinct()
        .Select(icon => (icon, Filling(Graphics.GetSkillSprite(icon)))));

    [Sample("Pictures: monsters")]
    static void Monsters() => Sheet(6, () => Game.allMonsterParameters.Select(row =>
        (Locale.GetString(row["monsterName"]), Filling(Graphics.GetMonsterPortrait(row["index"])))));

    /// <summary>
    /// Joins two sources into pairs of id and name key. Armours bring their own name key; for the
    /// unlockable avatars it is built from the id, so an id "fox" would look up "PORTRAIT_FOX".
    /// ToUpperInvariant keeps the key independent of the system's language.
    /// </summary>
    [Sample("Pictures: avatars")]
    static void Avatars() => Sheet(6, () =>
        Inventory.armors.Select(armour => (Id: armour.ItemId, Key: armour.itemName))
            .Concat(SpriteList.LoadSpriteDictionary("SpriteLists/avatars_unlockables").Keys
                .Select(id => (Id: id, Key: "PORTRAIT_" + id.ToUpperInvariant())))
            .Select(avatar => (Locale.GetString(avatar.Key), Filling(Graphics.GetAvatarSprite(avatar.Id)))));

    /// <summary>
    /// The attribute's number is the page. Chunk puts 32 types on a page, so page 0 holds the 1st
    /// to 32nd and page 1 starts at the 33rd. ElementAt throws for a page that does not exist, and
    /// types past the 96th would need a fourth attribute.
    /// </summary>
    [Sample("Pictures: rewards 1", 0)]
    [Sample("Pictures: rewards 2", 1)]
    [Sample("Pictures: rewards 3", 2)]
    static void Rewards(int page) => Sheet(4, () => Enum.GetValues<BonusType>().Select(Example).Chunk(32).ElementAt(page).Select(reward =>
    {
        var name = CommonUtils.GetBonusObjectNameLocalized(reward, includeNumber: true);
        var box = new Widget();
        Graphics.GetBonusSpriteForType(reward.bonusType, reward.inventoryItemId, box);
        // A reward without a name is captioned with its type in brackets, so that the cell can
        // still be told apart.
        return (name == "" ? $"({reward.bonusType})" : name, box);
    }));

    [Sample("Pictures: made of skeletons")]
    static void MadeOfSkeletons() => Sheet(3, () =>
    {
        // One region feeds two renderers: the first keeps its automatic size, the second turns
        // that off and stretches to its cell. The third has no region and so is given a width and
        // height of its own. In the armour pairs below, the first number is the tier and the
        // second the scale of the hero.
        var region = Graphics.GetWeaponRegion("weapon_fire_3", legendary: false);
        return
        [
            ("region, its own size", new SpineRegionUIRenderer { Region = region }),
            ("region, stretched", new SpineRegionUIRenderer { autoSize = false, Region = region, Anchor = Anchor.Fill }),
            ("no region", new SpineRegionUIRenderer { Tint = Theme.Neon, Width = 200, Height = 100 }),
            .. new[] { (1, .85f), (4, .85f), (5, 1.25f) }.Select(armour => ($"armour, tier {armour.Item1}", Filling(
                SpineToTexture.GetArmorImage(
                    new("hero") { Scale = new(armour.Item2) }, $"armour_fire_{armour.Item1}", "armor_poster", 400, 400, armour.Item1)))),
            .. new[] { "minion_bio_1", "minion_fire_3", "minion_bio_5" }.Select(minion =>
                (minion, Filling(SpineToTexture.GetPetImage(new(minion), "", "idle_animation")))),
            .. new[] { "raptor", "cobra", "dragon" }.Select(monster =>
                (monster, Filling(SpineToTexture.GetMonsterImage(new(monster), "portrait", "", 400, 400)))),
        ];
    });

    /// <summary>
    /// The cast to Widget is needed because tuples are value types: a sequence of (string,
    /// BackgroundView) does not convert to the (string, Widget) that Sheet expects.
    /// </summary>
    [Sample("Pictures: backgrounds")]
    static void Backgrounds() => Sheet(3, () => new[] { "event_default", "event_sock", "patron_sock", "starter", "news_1", "vip" }
        .Select(name => (name, (Widget)new BackgroundView(Graphics.backgrounds.Get(name, isGameUsable: false)))));

    /// <summary>
    /// Takes a function and not a finished sequence, so that inventory and graphics are first read
    /// once the player has been set up.
    /// </summary>
    static void Sheet(int columns, Func<IEnumerable<(string, Widget)>> pictures)
    {
        A.Player().Plays();
        ContactSheet.Open(columns, pictures());
    }

    static (string, Widget) Item(InventoryObject item, bool legendary = false, bool darkenLocked = false)
    {
        var box = new Widget();
        Graphics.GetGraphicalRepresentationOfInventoryObject(item, box, darkenLocked, legendary);
        return (Locale.GetString(item.itemName), box);
    }

    static Widget Filling(Texture texture) => Filling(new Sprite(texture));

    static Widget Filling(Sprite? sprite) => new Picture(sprite) { Anchor = Anchor.Fill };

    /// <summary>
    /// An untimed bonus gets the number 3. Timed ones get 150 if they are declared with a value
    /// below GoldBoostTimed and 100 from there on, so the order of BonusType matters. Types that
    /// refer to a particular item get a sample id; the rest get an empty one.
    /// </summary>
    internal static BonusObject Example(BonusType type) => new()
    {
        bonusType = type,
        bonusNumber = !BonusManager.IsTimedBonus(type) ? 3 : type < BonusType.GoldBoostTimed ? 150 : 100,
        inventoryItemId = type switch
        {
            BonusType.Object or BonusType.LegendaryObject => "Fire Weapon 3",
            BonusType.Artefact => "damage_artefact",
            BonusType.Gem => "1:4",
            BonusType.Offering => "offering_tier2",
            BonusType.ProfilePortrait => "portrait_legendary_1",
            _ => "",
        },
    };
}
