namespace Vorniks.Tests;

public sealed class RewardDataTests : DataTest
{
    [Fact]
    public void Every_slot_of_every_chest_has_its_chances()
    {
        var slots = Read(Inventory + "chestItemChances");
        slots.ExpectExactly("rewardItemName", Known("chests").SelectMany(chest => Numbered(chest + "_", 3)));
        var rewards = slots.Header[1..];
        foreach (var reward in rewards) slots.ExpectKnown("reward", reward, Known("chest rewards"));
        foreach (var row in slots)
        {
            ExpectHundred(row, rewards);
            row.Expect(rewards.All(reward => row.Within(reward, 0) % 10 == 0), "chances go in tens");
        }
        slots.Expect(slots.Any(row => row.Id.StartsWith("legendary") && row.Whole("legendary") > 0), "no chest holds a legendary item");
    }

    [Theory]
    [InlineData("chests")]
    [InlineData("arenaChests")]
    public void The_first_chests_hold_what_exists(string file)
    {
        var chests = Read(Inventory + file);
        chests.ExpectCounting("chestIndex", 1);
        foreach (var row in chests)
            foreach (var drop in Numbered("drop", 3))
            {
                var (kind, value) = (row[drop + "Type"], row[drop + "Value"]);
                row.ExpectKnown("reward", kind, Known("chest rewards"));
                if (kind is "equipment" or "artefact") ExpectItem(row, kind, value);
                else row.ExpectKnown($"value of {kind}", value, kind == "gem" ? ["Power Gem", "Special Gem"] : [""]);
            }
    }

    [Fact]
    public void Chances_of_offerings_and_of_the_alien_add_up()
    {
        var offerings = Read(Inventory + "offeringTierChances");
        offerings.ExpectRows(5, "one for each tier");
        offerings.ExpectCounting("tier_unlocked", 1);
        foreach (var row in offerings) ExpectHundred(row, Numbered("", 5));

        string[] gifts = ["movie", "gold", "premiumCurrency", "Nuke", "Heal", "Shield", "Overdrive", "Focus", "Rage", "energy", "shards"];
        var alien = Read(Design + "Monsters/alienGold");
        alien.ExpectNumbers(gifts);
        foreach (var row in alien.Where(row => row.Text("type").EndsWith("Chance"))) ExpectHundred(row, gifts);
    }

    [Fact]
    public void Every_day_has_a_reward_that_is_an_amount()
    {
        var days = Read(Inventory + "dailyRewards");
        days.ExpectRows(28, "one for each day");
        var amounts = Known("chest rewards").Where(kind => ItemsOf(kind) == null).Except(["offering", "gem", "ability", "nothing"]);
        foreach (var row in days)
        {
            row.ExpectKnown("reward", row["reward_type"], amounts);
            row.Within("number", 1);
        }
    }

    [Fact]
    public void Every_boost_for_an_ad_has_its_values()
    {
        var boosts = Read(Inventory + "stackedAdRewards");
        boosts.ExpectExactly("bonus_type", Rewards(kind => kind is >= BonusType.GoldBoostTimed and <= BonusType.MonsterGoldTimed));
        boosts.ExpectNumbers(["multiplier", .. Numbered("time_", 3)]);
    }

    [Fact]
    public void A_portrait_has_a_name_and_one_source()
    {
        foreach (var row in Portraits)
        {
            ExpectText(row, "PORTRAIT_" + row.Text("portrait_name"));
            ExpectText(row, "PORTRAIT_" + row.Id.ToUpperInvariant());
            row.Expect(row.Whole("legendary") + row.Whole("missions") + row.Whole("bundles") == 1, "it must come from exactly one place");
        }
    }

    static void ExpectHundred(DataRow row, string[] columns) =>
        row.Expect(columns.Sum(row.Number) == 100, $"its chances add up to {columns.Sum(row.Number)}, not 100");
}
