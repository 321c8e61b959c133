/*
 * Calls the analytics methods one at a time and compares what two receivers get, the designers'
 * service and the publisher, with lines of plain text. The constructor starts a player with a
 * known stage, gold and credits, so that the expected names and numbers are fixed. Expect does the
 * comparing for most events, with Describe writing the publisher's events as text, while the
 * snapshots of player, gems, equipment and guild are checked as JSON in a test of their own.
 */
namespace Vorniks.Tests;

/// <summary>
/// Checks the names that the dashboards rely on. An event is written as "name, own values, change", and a snapshot as its name only.
/// </summary>
public sealed class AnalyticsCatalogueTests : PublisherTest
{
    /// <summary>
    /// Under these keys an event carries a whole snapshot. Describe prints just the key, so a
    /// changed balance does not disturb the expected lines.
    /// </summary>
    const string PS = "player_stats", GW = "player_gem_wallet", GS = "guild_stats";

    public AnalyticsCatalogueTests()
    {
        Start(A.Player(level: 240, stage: 2, gold: 1500, credits: 70));
        game.Play(seconds: 1);
        // Listening starts after the first second of play, to keep the events of starting up out
        // of the results.
        Listen();
    }

    static BonusObject Shards => BonusObject.Spawn(BonusType.Shards, 9);

    [Fact]
    public void Progress()
    {
        // The level is padded to four digits, so 7 would be written as 0007. A longer one such as
        // 12345 below stays whole.
        var bounty = $"Bounty {Game.BountyLevel:D4}";
        Expect(Analytics.SendLevelStartEvent, $"progression Start Stage 2 {bounty}");
        Expect(Analytics.SendLevelCompletedEvent,
            $"progression Complete Stage 2 {bounty}",
            $"milestone_progression milestone_type=game_progress milestone_name=Stage 2:{bounty}");
        Expect(() => Analytics.SendLevelFailedEvent(12345, 4), "progression Fail Bounty 12345 4");
        // The 7.9 credits are reported as 7, while the time of 5.5 keeps its fraction.
        Expect(() => Analytics.SendBountyCompletedEvent(1, 2, 3, 4, 5.5f, 6, 7.9, new() { ["heal"] = 8 }, "Fire"),
            "bounty.completed stage=1 level=2 stage_taps=3 minions_killed=4 time_spent=5.5 loss_count=6 abilities_used={\"heal\":8} " +
            $"{PS} {GW} equipment condition=Fire | hard/credits=7");
        Expect(() => Analytics.SendFugitiveKilledEvent(1, 2, Shards, 3),
            $"fugitive.killed level=1 stage=2 current_day=3 {PS} | item/shards=9");
        Expect(() => Analytics.SendEvolveEvent(5, 2, 310, 4, "Chest", 6, 7, 8), "design evolve:stage_5 3",
            $"evolve evolve_to_stage=5 current_stage=2 level=310 {PS} {GW} | item/Chest=4 item/{Kind(BonusType.DoubleDamage)}=6 " +
            $"item/{Kind(BonusType.DoubleLife)}=7 item/{Kind(BonusType.EvolutionPoint)}=8");
        // A step of the intro reaches both services, but the closing "tutorial_complete" reaches
        // the designers alone.
        Expect(() => Analytics.SendIntroEvent("show_monster", 3), "design intro:show_monster",
            "milestone_progression milestone_type=FTUE step milestone_name=show_monster milestone_level=3 milestone_version=1");
        Expect(() => Analytics.SendIntroEvent("tutorial_complete", 0), "design intro:tutorial_complete");
        // The lone bar at the end means that a change was sent but is empty. An event without any
        // change has no bar.
        Expect(() => Analytics.SendEvoSkillTreeEvent("", "reset", "", 0, 0, 0),
            $"skills.manage {PS} skill_tree= action=reset ability_upgraded= |");
        // The time is cut, not rounded: 2.9 becomes 2.
        Expect(() => Analytics.SendCheckStatisticsEvent(new Dictionary<string, int[]> { ["taps"] = [1] }, 2.9),
            $"check.statistics taps=[1] time_spent=2 {PS}");
    }

    [Fact]
    public void Economy()
    {
        // Spending is negative and what was bought is positive, one piece unless a number is
        // given.
        Expect(() => Analytics.SendCreditsSpendEvent(500, "bundle", "Big", "Store"), "resource Sink credits 500 bundle Big",
            $"credits_spend {PS} {GW} {GS} location=Store bundle_id=Big | hard/credits=-500 item/Big=1");
        // For a guild fight the id goes under guild_fight_id instead of bundle_id, and the 30
        // energy gained is listed beside the 2 fights.
        Expect(() => Analytics.SendCreditsSpendEvent(5, "fight_now", "F", "guild", 2, 30), "resource Sink credits 5 fight_now F",
            $"credits_spend {PS} {GW} {GS} location=guild guild_fight_id=F | hard/credits=-5 soft/energy=30 item/F=2");
        Expect(() => Analytics.SendEnergyRewardEvent(3, "gift"),
            "resource Source energy 3 reward gift", $"energy_reward {PS} {GW} {GS} reward_type=gift | soft/energy=3");
        // The two blanks stand around an empty value, which is kept in the line. The action is
        // also spelled differently for the two services, and each spelling is part of its name.
        Expect(() => Analytics.SendEnergySpendEvent(4, "Hat"), "resource Sink energy 4  upgradeArtefact",
            $"energy_spend {PS} {GW} {GS} action=upgradeArtifact | soft/energy=-4 item/Hat=1");

        var (pack,
            receipt) = (new StoreProduct("pack", "", "", "", "EUR", 4.99f), """{"Payload":"{\"json\":\"j\",\"signature\":\"s\"}"}""");
        // The price is sent in hundredths, 4.99 as 499, and j and s come from the JSON text nested
        // inside the receipt's payload.
        Expect(() => Analytics.SendPurchaseEvent(pack, receipt, "7"), "business EUR 499 CreditsPack pack Store j s");
        // A payload that is not text yields no event for either service, and no exception.
        Expect(() => Analytics.SendPurchaseEvent(pack, """{"Payload":5}""", "7"));
    }

    [Fact]
    public void Adverts_and_news_are_tracked()
    {
        Expect(() => Analytics.SendAdShownEvent(Shards, "alien", accepted: false), "design ads:shown:shards:alien 0");
        // At the guild the advert is named guild_accelerate whatever the bonus is, here shards.
        Expect(() => Analytics.SendAdShownEvent(Shards, "guild", accepted: true), "design ads:shown:guild_accelerate:guild 1");
        // Exactly one social event after two adverts: only the accepted one was passed on.
        Assert.Equal("guild", Part(Assert.Single(Told("social", "event")), "parameters")["fb_content_id"]);
        Expect(() => Analytics.SendAdSkippedEvent(Shards, "alien"), "ad_wascompleted ad_type=rewardedvideo | soft/shards=9");
        // Gold is reported as one piece, not as its amount of 99.
        Expect(() => Analytics.SendAdSkippedEvent(BonusObject.Spawn(BonusType.GoldBig, 99), ""),
            "ad_wascompleted ad_type=rewardedvideo | item/gold=1");
        Expect(() => Analytics.SendNewsFeedEvent(null), "design newsfeed:", $"newsfeed {PS}");
    }

    [Fact]
    public void Tournaments()
    {
        Arena.currentTournament = null;
        // Without a tournament nothing is expected, neither an event nor a fault.
        Expect(Analytics.SendTournamentJoinedEvent);

        var tournament = ArenaSetup.MakeUpTournament(score: 12, "special_gem_boost");
        tournament.lteId = 4;
        tournament.ltePrefix = "soap_";
        // The half hour left is the 30 at the end of the designers' event.
        tournament.endDate = Clock.Now.AddMinutes(30);
        Expect(Analytics.SendTournamentJoinedEvent, $"design arenaJoined:tier_1:model_{tournament.tournamentModel.modelID} 30",
            $$"""arena.start {{PS}} condition={"condition1":"special_gem_boost"} lte_info={"id":4,"name":"SOAP_NAME"}""");
    }

    [Fact]
    public void A_hunt_is_reported_once_and_names_its_bonus_only_when_won()
    {
        var hunt = new BossHunt { bossHuntID = "7", status = BossHuntStatus.Won, rewardType = ItemType.Armor, rewardPercentage = 12.5 };
        Analytics.SendGuildHuntResultEvent(hunt);
        // The same hunt is sent twice and a second one once, but only two events may arrive. The
        // armor reward is named "life" with its percentage, and the failed hunt has no bonus
        // entry, which reads as null.
        Analytics.SendGuildHuntResultEvent(hunt);
        Analytics.SendGuildHuntResultEvent(new() { bossHuntID = "8", status = BossHuntStatus.Failed });
        Assert.Equal([("H7", "success", "life_12.5_percent"), ("H8", "failed", null)], tracked.Select(one => (
            Part(one.Record, "hunt_info")["hunt_id"],
            Part(one.Record, "hunt_info")["status"], one.Record.GetValueOrDefault("hunt_guild_bonus"))));
    }

    [Fact]
    public void The_snapshots_describe_the_player_correctly()
    {
        Inventory.skillPoints = 4;
        // In the snapshot the assigned points come first and the free ones last, hence [0,2,0,4].
        Inventory.skillPointsAssigned[1] = 2;
        Inventory.evolutionRedPills = 3;
        // Shards are cut to whole ones, so 8.9 appears as 8.
        Inventory.TotalShards = 8.9;
        Inventory.evolutionMutagenPoints = 6;
        var gem = Inventory.gems.Single(one => one is { gemType: GemType.Special, level: 8 });
        gem.stackSize = 5;
        Inventory.GetCurrentObjectOfType(ItemType.Armor)!.EquipGemInSlot(gem, 1, postNotifications: false, updateBackupGems: true);
        // The gem was equipped without notices, so the count of equipped gems is brought up to
        // date by hand before the wallet reports it.
        Inventory.RecalculateEquippedGemsNumber();
        Events.currentEvent = null;

        // Both levels are matched as any number, everything else exactly. TrimStart applies to
        // each continued piece alone and removes the blank that separates its first quote from the
        // three opening ones.
        Assert.Matches(
            """^{"hc_balance":70,"max_level":\d+,"level":\d+,"stage":2,"arena_world":1,"skill_points":\[0,2,0,4\],""" +
            """ "evolution_points":\[0,0,0,0\],"trophy":"0","energy":0,"mutagens":"6","red_pills":"3","vip":0,"shards":8,""".TrimStart() +
            """ "boosts":\[\],"lte_id":"","lte_name":"","cup_balance":"","lte_status":"","guild_id":""}$""".TrimStart(),
            Analytics.GetPlayerStatsJSON());
        // The stack size is read again here because equipping may have changed the 5 set above.
        Assert.Contains($$"""blue_8":{"unequipped":"{{gem.stackSize}}","equipped":1}""", Analytics.GetGemWalletJSON());
        Assert.Contains("""armor_buff_value":"","armor_buff_scope":"","armor_gems":{"gem0":"","gem1":"blue_8","gem2":""}""",
            Analytics.GetEquipmentJSON());
        Assert.Equal("", Analytics.GetGuildStatsJSON());

        Guilds.activeGuild = new() { id = "9", privacy = Guild.Privacy.Private, localRank = 3 };
        // The id gains a G in front, and a private guild is reported as "Closed".
        Assert.StartsWith("""{"guild_id":"G9","leader":"","mem_count":0,"entry_pwr":0,"privacy":"Closed","guild_pwr":0,"local rank":3,""",
            Analytics.GetGuildStatsJSON());
        Guilds.activeGuild = null;
    }

    [Fact]
    public void A_test_run_is_silent_and_a_fault_of_the_SDK_never_reaches_the_game()
    {
        Expect(Analytics.SendRestartStageEvent, "design reset_stage:stage_2:reset_0");
        Cheats.Instance.testRun = true;
        Expect(Analytics.SendLevelStartEvent);
        Expect(() => Analytics.SendKSCustomEvent("any", []));

        Cheats.Instance.testRun = false;
        // The handler throws while an event is being tracked. The exception must end as one logged
        // error instead of reaching the caller.
        SdkAnalytics.OnEventTracked += (_, _, _, _) => throw new InvalidOperationException();
        Analytics.SendMissionUpdate("check_missions");
        // "errorSystem." is no slip of the test: the message runs straight on into the full name
        // of the exception's type.
        Assert.StartsWith("Kestrune custom event failed for event mission.update with errorSystem.", Assert.Single(game.TakeErrors()));
    }

    static string Kind(BonusType type) => Bonuses.BonusStringFromBonusType(type);

    /// <param name="expected">What the designers' service receives, and then what the publisher receives.</param>
    void Expect(Action send, params string[] expected)
    {
        var diary = new LocalServices.Diary("design");
        // The diary may already hold lines from before, so they are counted first and skipped
        // after sending.
        var before = diary.Read().Count();
        tracked.Clear();
        send();
        // The first value of each line is left out and nulls are dropped, but empty texts remain
        // and show as a double blank.
        var designers = diary.Read().Skip(before).Select(line => string.Join(' ', line.Values.Skip(1).OfType<object>()));
        // With nothing expected, this demands that both services stayed silent.
        Assert.Equal(expected, designers.Concat(tracked.Select(one => Describe(one.Name, OwnValues(one.Record), one.Change))));
    }

    static string Describe(string name, Dictionary<string, object?> values, EconomyChange? change) => string.Join(' ',
    [
        name, .. values.Select(value => value.Key is PS or GW or GS or "equipment" ? value.Key : $"{value.Key}={value.Value}"),
        .. change?.Select(entry => $"{entry.Key.Type}/{entry.Key.Name}={entry.Value}").Prepend("|") ?? [],
    ]);
}
