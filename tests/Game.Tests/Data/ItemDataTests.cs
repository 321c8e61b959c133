namespace Vorniks.Tests;

public sealed class ItemDataTests : DataTest
{
    static readonly int[] PerksAtTier = [3, 4, 5, 5, 5];

    [Theory]
    [InlineData("weapons", "Weapon")]
    [InlineData("armors", "Armor")]
    [InlineData("robots", "Minion")]
    public void There_is_gear_of_every_element_and_tier(string file, string word)
    {
        var table = Read(Inventory + file);
        var regular = Elements.Append("Generic").SelectMany(element => Numbered($"{element} {word} ", 5));
        table.ExpectAll("item", table.Column("objectID"), regular.Append($"Easter {word} 2019"));
        table.First().Expect(table.First()["tier"] == "1" && table.First()["premium"] == "0", "players start with it: tier 1, not premium");
        foreach (var tier in Numbered("", 5))
            table.Expect(table.Count(row => row["tier"] == tier && row["premium"] == "0") >= 2, $"tier {tier} needs two ordinary items");

        ExpectUnique(table, "textIndex");
        string[] chatter = ["TEXT_EQUIPPED", "TEXT_RANDOM_0", .. Numbered("TEXT_RANDOM_", 3)];
        foreach (var row in table)
            foreach (var text in (string[])["NAME", "DESCRIPTION", .. word == "Minion" ? chatter : []])
                ExpectText(row, $"{word.ToUpperInvariant()}_{text}_{row.Whole("textIndex")}");
    }

    [Fact]
    public void Gear_has_sound_values()
    {
        ExpectUnique(Gear.Concat(Artefacts), "objectID");
        ExpectItem(At("The store"), "equipment", "Extra Weapon 8");
        Read(Inventory + "armors").ExpectWholes("skeletonIndex");
        foreach (var row in Read(Inventory + "robots")) row.Expect(row.Number("fire_speed") > 0, "fire_speed must be above 0");
        foreach (var row in Gear)
        {
            row.Within("premium", 0, 1);
            row.Expect(row.Number("multiplier") > 0, "multiplier must be above 0");
            row.Expect(row.Within("element", 0, 6) != row.Within("element2", 0, 7), "its two elements are the same");
            row.Expect(row["element2"] == "7" == (row.Number("element2_ratio") == 0), "a second element and its ratio belong together");
        }
    }

    [Fact]
    public void Perks_of_gear_exist_and_fit_its_tier()
    {
        foreach (var row in Gear)
        {
            var perks = row.Filled(Numbered("perkName0", 5));
            row.Expect(perks.Length <= PerksAtTier[row.Within("tier", 1, 5) - 1], $"{perks.Length} perks are too many for its tier");
            foreach (var (index, perk) in perks.Index())
            {
                var value = $"perkValue0{index + 1}";
                row.Expect(row[$"perkName0{index + 1}"] == perk, "there is a gap between its perks");
                row.ExpectKnown("perk", perk, Known("skills"));
                row.Expect(row.Number(value) > 0, $"{perk} needs a value above 0");
                if (perk == "giftOfGems") row.Expect(row.Number(value) == 5, "giftOfGems always gives 5");
                if (perk is "rageGold" or "monsterGoldDuringShield") row.Whole(value);
            }
        }
    }

    [Fact]
    public void Every_skill_is_described()
    {
        var perks = Read(Inventory + "perks");
        perks.ExpectExactly("perkName", Known("skills"));
        foreach (var row in perks)
        {
            ExpectText(row, row["name_skill"]);
            foreach (var key in row.Filled(["description_skill", "name_perk", "description_perk"])) ExpectText(row, key, 1, orNone: true);
            var mustBeWorn = row.Id.EndsWith("Equipped") && row.Id != "midasEquipped";
            row.Expect(row.Truth("globalVSequipped") || !mustBeWorn, "it counts only while worn, so globalVSequipped must be true");
        }
    }

    [Fact]
    public void Gems_get_better_with_each_of_their_eight_levels()
    {
        var gems = Read(Inventory + "gems");
        gems.ExpectRows(8, "one for each level");
        gems.ExpectCounting("level", 1);
        gems.Expect(gems.Header.Length >= 8, "a column is missing");
        foreach (var column in gems.Header) gems.ExpectRising(column);
    }

    [Fact]
    public void Artefacts_are_those_that_the_rules_ask_for()
    {
        Artefacts.ExpectExactly("objectID", Known("artefacts"));
        Artefacts.ExpectWholes("obsolete");
        foreach (var row in Artefacts)
        {
            ExpectText(row, row["Name"]);
            ExpectText(row, row["long_description"]);
            ExpectText(row, row["description"], 1, orNone: true);
            ExpectText(row, row["description_short"], 1, orNone: true);
            var namesElement = Elements.Append("Common").Any(element => row.Id.StartsWith(element.ToLowerInvariant() + "_"));
            row.Expect(row.Truth("is_elemental") == namesElement, "is_elemental does not go with its name");
        }
    }

    [Fact]
    public void No_artefact_makes_anything_free()
    {
        string[] discounts =
            ["cost_artefact", "gem_cost_artefact", "reroll_cost", "cooldowns_artefact", "dmg_reduce_artefact", "monster_life_artefact"];
        foreach (var row in Artefacts)
        {
            var top = row.Number("value_initial") + row.Number("value_increment") * (TopLevelAtRarity[row.Within("rarity", 1, 5) - 1] - 1);
            row.Expect(top <= 90 || !discounts.Contains(row.Id), $"it takes {top} % off at its top level, and 90 is the most");
        }
    }

    [Fact]
    public void Every_item_can_be_won_somewhere()
    {
        var given = Read(Design + "missions").Column("Quantity");
        var prizes = Worlds.SelectMany(row => row.Filled([.. Numbered("exclusiveItem_", 4), .. Numbered("artefact_", 6)])).ToArray();
        var toBeWon = Gear.Where(row => !row.Id.StartsWith("Extra") && !row.Id.StartsWith("Easter") && row["textIndex"] != "1");
        foreach (var row in toBeWon.Concat(Artefacts))
            row.Expect(given.Contains(row.Id) || prizes.Contains(row.Id), $"no mission and no arena world gives \"{row.Id}\"");
    }
}
