using System.Text.Json.Nodes;

namespace Vorniks.Tests;

/// <summary>Checks the data of the arena and the guilds.</summary>
public sealed class ContestDataTests : DataTest
{
    static JsonNode Settings => JsonNode.Parse(File.ReadAllText(Path.Combine(Assets, "Services/world.json")))!;

    [Theory]
    [InlineData("banner", "ABYSS")]
    [InlineData("shield", "BIO")]
    public void A_guild_has_its_first_emblem(string kind, string first)
    {
        var emblems = Read($"{Design}Guilds/{kind}s");
        ExpectUnique(emblems, kind);
        emblems.ExpectAll(kind, emblems.Column(kind), [first]);
        foreach (var row in emblems) row.Within("unlocked", 0, 1);
    }

    [Fact]
    public void Every_rule_is_explained()
    {
        var rules = Read(Multiplayer + "tournament_rules");
        rules.ExpectExactly("rule_id", Known("arena rules"));
        foreach (var form in (string[])["", "_SHORT"])
        {
            foreach (var row in rules) ExpectText(row, row["rule_description"] + form);
            foreach (var rule in Known("hunt rules")) ExpectText(At("Locale"), $"{rule.ToUpperInvariant()}_DESCRIPTION{form}");
            foreach (var rule in Known("hunt rules with a value"))
                ExpectText(At("Locale"), $"{rule.ToUpperInvariant()}_DESCRIPTION{form}", 1);
        }
    }

    [Fact]
    public void Every_stage_of_a_boss_hunt_can_be_won()
    {
        var stages = Read(Design + "Guilds/challenge_models");
        ExpectUnique(stages, "challenge_id");
        foreach (var tier in Enumerable.Range(1, 5))
            stages.Expect(stages.Count(row => row.Whole("tier") == tier) >= 3, $"tier {tier} has fewer than 3 stages");
        foreach (var row in stages)
        {
            ExpectText(row, row["description"]);
            foreach (var column in (string[])["hero_life", "boss_life", "weight"]) row.Within(column, 1);
            foreach (var number in Numbered("", 4))
            {
                var (rule, value) = (row["rule_" + number], "rule_param_" + number);
                if (rule == "") row.Expect(row[value] == "", $"{value} has no rule");
                else if (Known("hunt rules with a value").Contains(rule))
                    row.Expect(row.Number(value) > 0, $"{rule} needs a value above 0");
                else row.ExpectKnown("rule", rule, Known("hunt rules"));
            }
            ExpectNeverTogether(row, Numbered("rule_", 4),
                ("no_tap_dmg", "no_minion_dmg"), ("crit_only", "boss_heal_crit"), ("boss_invulnerable", "no_killing_blow"));
        }
    }

    [Fact]
    public void Tournaments_use_every_rule_and_make_sense()
    {
        var models = Read(Multiplayer + "tournament_models");
        var rules = Numbered("rule_", 3);
        ExpectUnique(models, "tournament_id");
        models.ExpectAll("tournament", models.Column("tournament_id"), ["bio_arena"]);
        models.ExpectExactly("tournament_index", Numbered("", models.Count()));
        models.ExpectAll("rule", models.SelectMany(row => row.Filled(rules)), Known("arena rules"));
        foreach (var row in models)
        {
            ExpectText(row, row["tournament_name"]);
            row.ExpectKnown("monster", row["boss_model"], Monsters.Column("index"));
            foreach (var rule in row.Filled(rules).Append(row["rule_1"])) row.ExpectKnown("rule", rule, Known("arena rules"));
            ExpectNeverTogether(row, rules,
                ("critical_only", "criticals_off"), ("no_hero_damage", "no_minion"), ("monster_life_boost", "monster_life_boost_5"),
                ("hero_regen", "regeneration_off"), ("dodge_off", "heal_on_dodge"), ("abilities_off", "nuke_kills"));
        }
    }

    [Fact]
    public void Arena_worlds_ask_more_and_give_more()
    {
        Worlds.ExpectRows(10, "one for each world");
        Worlds.First().Expect(Worlds.First().Whole("unlockRequirement") == 0, "the first world must be free");
        Worlds.ExpectRising("unlockRequirement");
        Worlds.ExpectOrder("energyMultiplier", "not fall", (before, after) => after >= before);
        HashSet<string> artefacts = [];
        foreach (var row in Worlds)
        {
            ExpectText(row, row["tierName"]);
            var wins = 0;
            foreach (var number in Numbered("", 4).Where(number => number == "1" || row["exclusiveItem_" + number] != ""))
            {
                var prize = ExpectItem(row, "equipment", row["exclusiveItem_" + number]);
                row.Expect(prize?["premium"] != "0", $"{prize?.Id} is not premium");
                wins = row.Within("exclusiveItemWins_" + number, wins + 1);
            }
            foreach (var artefact in row.Filled(Numbered("artefact_", 6)))
            {
                ExpectItem(row, "artefact", artefact);
                row.Expect(artefacts.Add(artefact), $"{artefact} is in an earlier world too");
            }
        }
    }

    [Fact]
    public void A_worse_rank_never_pays_more()
    {
        var rewards = Read(Multiplayer + "arenaRewards");
        rewards.ExpectCounting("rewardsTier", 0);
        rewards.ExpectRising("level");
        var seats = $"{Settings["arena"]!["bucketSize"]}";
        rewards.Expect(rewards.Column("level") is ["0", .., var last] && last == seats, $"the ranks must run from 0 to the {seats} of a board");
        foreach (var column in (string[])["credits", "shards", "chestNumber", "arenaPoints"])
            rewards.ExpectOrder(column, "not rise", (before, after) => after <= before);
        foreach (var row in rewards) row.ExpectKnown("chest", row["chestType"], ["gold_chest", "silver_chest", "bronze_chest"]);
    }

    [Fact]
    public void Every_live_event_has_its_pictures_texts_and_prizes()
    {
        var events = Settings["events"]!;
        foreach (var theme in events["themes"]!.AsArray())
        {
            var (picture, prefix) = ($"{theme!["background"]}", $"{theme["localePrefix"]}");
            var place = At($"Services/world.json, event {prefix}");
            place.Expect(picture == "event_" + prefix.TrimEnd('_'), $"its picture is named {picture}, not after its texts");
            foreach (var drawing in (string[])[picture, picture.Replace("event_", "patron_")])
                place.Expect(File.Exists(Path.Combine(Assets, $"drawings/events/{drawing}.svg")), $"there is no drawing {drawing}.svg");
            foreach (var text in (string[])["NAME", "PATRON"]) ExpectText(place, prefix.ToUpperInvariant() + text);
            ExpectRewards(place, theme["prize"]!);
        }
        foreach (var range in events["ranks"]!.AsArray()) ExpectRewards(At($"Services/world.json, ranks {range!["rank"]}"), range);

        static void ExpectRewards(Place place, JsonNode prize)
        {
            foreach (var reward in prize["rewards"]!.AsArray())
                place.ExpectKnown("reward", $"{reward!["type"]}", BonusManager.KindsByKey.Keys);
        }
    }

    static void ExpectNeverTogether(DataRow row, string[] columns, params (string One, string Other)[] pairs)
    {
        var rules = row.Filled(columns);
        foreach (var (one, other) in pairs) row.Expect(!rules.Contains(one) || !rules.Contains(other), $"{one} does not go with {other}");
    }
}
