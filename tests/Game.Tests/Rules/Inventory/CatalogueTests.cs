namespace Vorniks.Tests;

public sealed class CatalogueTests() : GameTest(A.Player())
{
    [Fact]
    public void Each_tier_opens_later_than_the_one_before()
    {
        var levels = Enumerable.Range(1, Game.maxTier).Select(Inventory.GetUnlockLevelForTier).ToList();
        Assert.Equal(levels.Distinct().Order(), levels);
    }

    [Fact]
    public void The_catalogue_loads_once_and_every_item_is_found_by_its_id()
    {
        var count = Inventory.allUpgradableObjectsArray.Count;
        Inventory.Load();

        Assert.Equal(count, Inventory.weapons.Count + Inventory.armors.Count + Inventory.robots.Count);
        Assert.Equal(["0:1", "1:1", "0:2", "1:2"], Inventory.gems.Take(4).Select(gem => gem.ItemId));
        Assert.Equal(["Nuke", "Heal", "Rage", "Focus", "Shield", "Overdrive"], Inventory.abilities.Select(ability => ability.ItemId));
        InventoryObject[] all = [.. Inventory.allUpgradableObjectsArray, .. Inventory.gems, .. Inventory.abilities, .. Inventory.artefacts];
        Assert.All(all, item => Assert.Same(item, Inventory.GetInventoryItem(item.ItemId)));
        Assert.All(all, item => Assert.Same(item, Inventory.GetInventoryItemOfType(item.ItemId, item.type)));
        Assert.Null(Inventory.GetInventoryItemOfType("Attack", ItemType.Skill));
        Assert.Null(Inventory.GetInventoryItem(null));
    }

    [Fact]
    public void A_dropped_inventory_is_followed_by_an_empty_one_and_hears_nothing_more()
    {
        var dropped = Inventory;
        dropped.gems[0].equippedGemsNumber = 7;
        InventoryManager.ResetInstance();
        Inventory.totalGold = 5;
        NotificationCenter.PostNotification("gemsChanged");

        Assert.Empty(Inventory.weapons);
        Assert.Equal(7, dropped.gems[0].equippedGemsNumber);
    }

    [Fact]
    public void Perks_take_the_unlock_levels_in_order_whatever_columns_are_empty()
    {
        var weapon = Weapon("perkName01,perkValue01,perkName02,perkValue02,perkName03,perkValue03", "tapDamageValue,,,,critDmg,0");

        Assert.Equal([("tapDamageValue", 1, 1.0, 0), ("critDmg", 6, 0.0, 2)],
            weapon.perks.Select(perk => (perk.skill.ItemId, perk.unlockLevel, perk.skillValue, perk.perkIndex)));
        Assert.Equal((1.0, "WEAPON_NAME_7"), (weapon.multiplier, weapon.itemName));
    }

    [Fact]
    public void An_unknown_perk_is_reported_and_left_out()
    {
        Assert.Single(Weapon("perkName01,perkValue01,perkName02,perkValue02", "luck,1,critDmg,5").perks);
        Assert.Equal(["Skill name luck invalid, check CSV!"], game.TakeErrors());
    }

    [Theory]
    [InlineData("element2,element2_ratio", "6,40", ElementType.Dark, .4)]
    [InlineData("element2,element2_ratio", "6,0", ElementType.None, 0)]
    [InlineData("element2", "6", ElementType.None, 0)]
    [InlineData("element2_ratio", "40", ElementType.None, 0)]
    public void A_second_element_needs_a_ratio(string columns, string cells, ElementType element, double ratio)
    {
        var weapon = Weapon(columns, cells);
        Assert.Equal((element, ratio), (weapon.secondaryElement, weapon.SecondaryElementRatio));
    }

    [Fact]
    public void Gem_values_go_by_the_position_of_their_column()
    {
        var special = ItemRows.Gems(Table("level,z,f,e,d,c,b,a", "2,0,1,2,3,4,5,6")[0])[1];

        Assert.Equal([2, 4, 6, 0, 0, 0, 0], Enum.GetValues<ItemType>().Select(special.GetValueForItemType));
        Assert.Throws<InvalidDataException>(() => ItemRows.Gems(Table("level,a,b", "1,2,3")[0]));
    }

    [Fact]
    public void Words_for_types_and_elements_read_back()
    {
        Assert.All(Enum.GetValues<ItemType>(),
            type => Assert.Equal(type, InventoryManager.GetItemTypeFromString(InventoryManager.GetItemStringTypeFromType(type))));
        Assert.All(Enum.GetValues<ElementType>(), element => Assert.Equal(element == ElementType.None ? ElementType.Common : element,
            InventoryManager.ElementTypeFromElementString(InventoryManager.ElementStringFromElementType(element))));
        Assert.Equal(ItemType.Weapon, InventoryManager.GetItemTypeFromString("Armor"));
        Assert.Equal(ElementType.Water, InventoryManager.ElementTypeFromElementString("ICE"));
        Assert.Equal(Locale.GetString("ELEM_TECH"), InventoryManager.ElementStringFromElementTypeLocalized(ElementType.Mech));
    }

    [Theory]
    [InlineData("+{0}% damage", true, .1559, "+15% damage", "+15%", "")]
    [InlineData("+{0}% damage", true, .29, "+29% damage", "+29%", "")]
    [InlineData("Heals {0} % a hit", false, 3, "Heals 3 % a hit", "3 %", "")]
    [InlineData("Killing blow +{0}%", false, .02, "Killing blow ", "+0.02%", "+0.02%")]
    [InlineData("Cooldown -{0}%", false, 4.9, "Cooldown ", "-4%", "-4%")]
    [InlineData("Dégâts de clic +{0} %", true, .05, "Dégâts de clic ", "+5 %", "+5 %")]
    [InlineData("Any\\nelement", false, 1, "Any\nelement", "", "")]
    public void A_perk_shows_its_value_in_its_name(string text, bool multiplies, double value, string name, string shown, string atEnd)
    {
        var perk = Perk(text, multiplies, value);
        Assert.Equal((name, shown, atEnd),
            (perk.PerkInstanceName(), perk.PerkInstanceValueString(), perk.PerkInstanceValueAtEndOfNameString()));
    }

    [Fact]
    public void A_description_keeps_fractions_and_a_nameless_perk_says_nothing()
    {
        var perk = Perk("Steals {0}%", multiplies: false, .25);
        Assert.Equal("Steals 0.25%", perk.PerkInstanceDescription());

        perk.skill.perkName = "";
        Assert.Empty(perk.PerkInstanceName() + perk.PerkInstanceValueString() + perk.PerkInstanceDescription());
    }

    static Weapon Weapon(string columns, string cells) => ItemRows.Weapon(
        Table("objectID,tier,element,objectModel,multiplier,textIndex," + columns, "Stick,1,1,stick,,7," + cells)[0], Inventory.allSkills);

    static IReadOnlyList<CSVData> Table(params string[] lines) =>
        CSVLoader.LoadMultiple(System.Text.Encoding.UTF8.GetBytes(string.Join('\n', lines)));

    static PerkInstance Perk(string text, bool multiplies, double value)
    {
        Locale.AppendStrings(Table("Identifier,en_US", "PERK," + text), overwrite: true);
        var skill = new Skill { perkName = "PERK", perkDescription = "PERK", isSkillMultiplying = multiplies };
        return new() { skill = skill, skillValue = value };
    }
}
