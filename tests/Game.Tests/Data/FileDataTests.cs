using System.Text;

namespace Vorniks.Tests;

/// <summary>Checks the format of the files, and the pictures, sounds and characters that they name.</summary>
public sealed class FileDataTests : DataTest
{
    [Fact]
    public void Tables_are_written_so_that_both_readers_agree()
    {
        foreach (var path in TablesIn("GameDesign").Append("Services/products"))
        {
            var table = Read(path);
            var bytes = File.ReadAllBytes(Path.Combine(Assets, path + ".csv"));
            table.Expect(!bytes.StartsWith(Encoding.UTF8.Preamble), "it begins with a byte order mark");
            foreach (var row in table)
            {
                row.Expect(row.Id != "", "its first cell is empty, so the game would skip it");
                row.Expect(!table.Header.Any(column => row[column].AsSpan().ContainsAny('"', '\n')), "it holds a quote or a line break");
            }
        }
    }

    [Theory]
    [InlineData(Inventory + "perks", "icon", "skills")]
    [InlineData(Inventory + "artefacts", "icon", "artefacts")]
    [InlineData(Inventory + "weapons", "objectModel", "weapons")]
    [InlineData(Inventory + "armors", "objectModel", "armours")]
    [InlineData(Inventory + "robots", "objectModel", "minions")]
    [InlineData(Design + "evoSkillTree", "icon", "evolution")]
    [InlineData(Design + "Monsters/monsters", "skin", "monsters")]
    [InlineData(Design + "Monsters/monsters", "background", "places")]
    [InlineData(Multiplayer + "arenaTiers", "tierDescription", "places")]
    [InlineData(Design + "Guilds/banners", "banner", "guild/banners")]
    [InlineData(Design + "Guilds/shields", "shield", "guild/shields")]
    public void Every_picture_that_a_table_names_is_drawn(string table, string column, string folder)
    {
        foreach (var row in Read(table)) ExpectDrawing(row, row.Text(column), folder);
    }

    [Fact]
    public void Every_portrait_and_medal_is_drawn()
    {
        foreach (var row in Portraits) ExpectDrawing(row, row.Id, "portraits", "minions", "monsters");
        foreach (var row in Read(Inventory + "vip")) ExpectDrawing(row, "vip_" + row["vipLevel"], "vip");
    }

    [Fact]
    public void Every_monster_and_minion_is_a_character_that_moves()
    {
        foreach (var row in Monsters) row.Expect(Rigs.Exists(row.Text("skin")), $"there is no character \"{row["skin"]}\"");
        foreach (var row in Read(Inventory + "robots"))
            row.Expect(Rigs.Exists(row.Text("objectSkin")), $"there is no character \"{row["objectSkin"]}\"");
    }

    [Fact]
    public void The_hero_can_hold_every_weapon_and_wear_every_armour()
    {
        var hero = Rigs.Get("hero");
        foreach (var row in Read(Inventory + "weapons"))
            row.Expect(hero.HasPicture("GUN", row["objectModel"]), $"the hero cannot hold \"{row["objectModel"]}\"");
        foreach (var row in Read(Inventory + "armors"))
            row.Expect(hero.HasSkin(row["objectModel"]), $"the hero cannot wear \"{row["objectModel"]}\"");
    }

    [Fact]
    public void A_guild_boss_has_the_parts_that_it_loses()
    {
        foreach (var boss in Monsters.Where(row => row["skeleton"] == "guildboss"))
        {
            var order = Read(Design + "Monsters/hitOrder_" + boss.Id);
            ExpectUnique(order, "slot");
            order.Expect(order.Count() is >= 8 and <= 12, "a boss loses 8 to 12 parts");
            var drawing = File.ReadAllText(Path.Combine(Assets, $"drawings/monsters/{boss["skin"]}.svg"));
            foreach (var row in order) row.Expect(drawing.Contains($"id=\"{row.Id}\""), $"the drawing has no part \"{row.Id}\"");
        }
    }

    [Fact]
    public void Every_sound_has_a_file_and_can_be_heard()
    {
        var sounds = Read(Design + "Sounds/sounds");
        ExpectUnique(sounds, "sound_id");
        sounds.ExpectAll("sound", sounds.Column("sound_id"), Known("sounds"));
        foreach (var row in sounds)
        {
            row.Expect(Resources.Exists("Sounds/" + row.Text("sound_file")), $"there is no file Sounds/{row["sound_file"]}");
            row.Expect(row.Number("sound_volume") is > 0 and <= 1, "the volume must be above 0 and at most 1");
        }
    }

    static void ExpectDrawing(Place place, string name, params string[] folders) =>
        place.Expect(folders.Any(folder => File.Exists(Path.Combine(Assets, "drawings", folder, name + ".svg"))),
            $"there is no drawing \"{name}\" in {string.Join(" or ", folders)}");
}
