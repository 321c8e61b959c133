using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using Vorniks.LocalServices;

namespace Vorniks.Tests;

/// <summary>Checks what the local services provide: live values and news.</summary>
public sealed class ServiceDataTests : DataTest
{
    const string LiveValues = "Services/live_values.json";
    const string News = "Services/news.json";

    /// <summary>The value of one piece in credits, at the best price in the store.</summary>
    static readonly Dictionary<string, double> Worth = new()
    {
        ["mystery_chest"] = 1000 / 12.0, ["gold_chest"] = 1000 / 15.0, ["legendary_chest"] = 250, ["gold_arena_chest"] = 100,
        ["power_gem"] = 20, ["special_gem"] = 20, ["auto_tap"] = 400 / 1440.0, ["gold_boost_timed_x2"] = 400 / 1440.0,
        ["gold_boost_timed_x4"] = 750 / 1440.0, ["energy"] = 1000 / 1500.0, ["shards"] = 1000 / 1500.0, ["mutagen"] = 2000,
        ["red_pill"] = 500, ["credits"] = 1,
    };

    [Fact]
    public void Our_bundles_are_complete_and_worth_what_they_claim()
    {
        HashSet<string> ids = [];
        foreach (var (name, slot) in Json(LiveValues).Where(group => group.Key.StartsWith("Bundle Slot")))
        {
            var place = At($"{LiveValues}, {name}");
            place.ExpectKnown("group", name, Numbered("Bundle Slot ", 15));
            place.Expect(ids.Add($"{slot!["bundleId"]}"), "its bundleId is taken");
            place.Expect(slot["isEnabled"]?.GetValueKind() is JsonValueKind.True or JsonValueKind.False, "isEnabled must be true or false");
            place.Expect($"{slot["sku"]}" == "none", "a bundle for credits has the sku \"none\"");
            ExpectText(place, $"{slot["localePrefix"]}_BUNDLE".ToUpperInvariant());
            foreach (var key in (string[])["vipPoints", "maxPurchases", "priority", "minLevel", "maxLevel", "minStage", "maxStage"])
                Whole(key, least: -1);
            Whole("minTierUnlocked", least: -1);
            Whole("durationHours");

            var worth = 0.0;
            foreach (var number in Numbered("", 3))
            {
                var kind = $"{slot["itemType_" + number]}";
                if (ItemsOf(kind) != null) ExpectItem(place, kind, $"{slot["itemQuantity_" + number]}");
                else if (place.ExpectKnown("reward", kind, Worth.Keys)) worth += Worth[kind] * Whole("itemQuantity_" + number);
            }
            place.Expect(worth >= Whole("multiplier") * Whole("priceCredits"), $"it is worth {worth:F0} credits, less than it claims");

            int Whole(string key, int least = 1)
            {
                place.Expect(int.TryParse(slot[key]?.ToJsonString(), out var value) && value >= least, $"{key} must be {least} or more");
                return value;
            }
        }
    }

    [Fact]
    public void Offers_are_switched_on_and_each_hunt_has_its_own_boss()
    {
        var (live, place) = (Json(LiveValues), At(LiveValues));
        foreach (var group in Numbered("Auto Bundle Slot ", 19).Append("Credit Packs Offers"))
            place.Expect($"{live[group]?["isEnabled"]}" == "true", $"{group} is not switched on");

        var sale = live["Credit Packs Offers"]!;
        place.Expect(IsDate(sale["ends"], "yyyy_MM_dd_HH_mm_ss"), $"the sale ends at \"{sale["ends"]}\", which is no date");
        place.Expect($"{sale["promotion_id"]}" != "" && (int?)sale["purchaseCount"] > 0, "the sale lacks promotion_id or purchaseCount");

        var bosses = Numbered("tier_", 5).Select(tier => $"{live["Boss Hunt Models"]?[tier]}").ToHashSet();
        place.Expect(bosses.Count == 5, "two tiers of the boss hunt have the same boss");
        foreach (var boss in bosses) place.ExpectKnown("guild boss", boss, Monsters.Column("index"));
    }

    [Fact]
    public void A_table_agrees_with_the_live_values()
    {
        using var game = new HeadlessGame(A.Player());
        foreach (var row in Read(Multiplayer + "arenaRewards"))
            foreach (var (column, key) in new[]
                { ("credits", "credits"), ("shards", "shards"), ("chestNumber", "chests"), ("arenaPoints", "cups") })
                ExpectLive(row, column, "Arena Rewards", $"{key}_tier{row["rewardsTier"]}");
        foreach (var (index, row) in Read(Design + "blessing_cost").Index())
            foreach (var (column, kind) in new[]
                { ("reroll_common", "uncommon"), ("reroll_epic", "epic"), ("reroll_legendary", "legendary") })
                ExpectLive(row, column, "Blessings", $"tier{index + 1}_price_{kind}");
        foreach (var row in Read(Design + "inAppProducts"))
        {
            ExpectLive(row, "credits", "Credit Packs", row.Id);
            ExpectLive(row, "vipPoints", "VIP Points", row.Id);
        }
        foreach (var row in Read(Inventory + "stackedAdRewards"))
            foreach (var time in Numbered("time_", DailyAdsManager.VideosInARow)) ExpectLive(row, time, "Daily Ads Times", time);
        foreach (var row in Read(Design + "missions").Where(row => row["Unlock feature"] == "1"))
            ExpectLive(row, "Level", "Feature Unlock Level", $"unlock_{row["mission_id"]}");
        foreach (var row in Read(Design + "variables", "name", "value"))
        {
            if (row.Id == "freeChest_timer_hours") ExpectLive(row, "value", "Variables", "free_chest_timer_hours");
            if (row.Id == "alienFrequency") ExpectLive(row, "value", "Bonus Monster", "bonus_monster_frequency");
        }

        var prices = Json("Services/world.json")["hunts"]!["fightPrices"]!.AsArray().Select(price => (double)price!);
        string[] fights = ["base", "first", "second", "third", "maximum"];
        At("Services/world.json").Expect(prices.SequenceEqual(fights.Select(fight => Live("Guild Fights Config", fight)!.Value)),
            "fightPrices differ from the live values \"Guild Fights Config\", which the game asks");
    }

    [Fact]
    public void News_fit_their_window_and_their_buttons_work()
    {
        HashSet<string> ids = [];
        foreach (var item in Json(News)["news"]!.AsArray())
        {
            var (id, action) = ($"{item!["id"]}", $"{item["action"]}");
            var place = At($"{News}, {id}");
            place.Expect(Regex.IsMatch(id, "^[a-z0-9_]+$") && ids.Add(id), "the id must be unique and fit for a file name");
            place.Expect(IsDate(item["start_date"], "R") && IsDate(item["end_date"], "R"), "a date or its day of the week is wrong");
            place.Expect(English("Title") is { Length: > 0 and <= 30 }, "the title must have 1 to 30 letters");
            place.Expect(English("Content") is { Length: > 0 and <= 240 }, "the content must have 1 to 240 letters");
            place.Expect(English("ActionLabel") is { Length: <= 21 } label && label == "" == (action == ""),
                "an action and a label of up to 21 letters belong together");
            if (action != "")
                place.Expect(action.StartsWith("dlink:") && action["dlink:".Length..].Split('&').All(IsGift),
                    $"\"{action}\" is no gift, and would count as new until somebody follows it");

            string? English(string text) => (string?)item["strings"]?[text]?["en_US"];
        }
    }

    /// <summary>Returns the live value; null if only the table has this key.</summary>
    static double? Live(string group, string key) => LiveVariables.Instance.Define(group).Value.GetValueOrDefault(key) is { } value
        ? Convert.ToDouble(value)
        : null;

    static void ExpectLive(DataRow row, string column, string group, string key)
    {
        if (Live(group, key) is { } live)
            row.Expect(row.Number(column) == live, $"{column} is {row[column]}, but \"{key}\" of \"{group}\" is {live}, and that counts");
    }

    bool IsGift(string link) => link.Split('=') switch
    {
        [var kind and not "offering", var amount] =>
            BonusManager.KindsByKey.ContainsKey(kind) && ItemsOf(kind) == null && Regex.IsMatch(amount, @"^\d{1,4}$"),
        _ => false,
    };

    static JsonObject Json(string file) => JsonNode.Parse(File.ReadAllText(Path.Combine(Assets, file)))!.AsObject();

    static bool IsDate(JsonNode? text, string pattern) =>
        DateTime.TryParseExact($"{text}", pattern, CultureInfo.InvariantCulture, DateTimeStyles.None, out _);
}
