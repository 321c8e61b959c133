/*
 * Checks the records that the SDK makes for analytics, and what the live operations and
 * attribution services are told of the same calls. A test tracks something and reads the result in
 * one of three places: the tracked list, the SDK's files in the player's folder, or a service's
 * entries through Told. The constructor clears the list after a first event, so it begins with the
 * test's own events. States are kept in a file over a Kill and are compared there with what was
 * last reported.
 */
namespace Vorniks.Tests;

public sealed class RecordTests : PublisherTest
{
    /// <summary>
    /// These constants hold key names in the order in which a record must have them, parted by
    /// blanks, so that one comparison of joined keys checks both names and order. Base contains
    /// Keys and Session.
    /// </summary>
    const string Session = "session_id session_start_time_local session_duration session_duration_focused";
    const string Keys = "ksdb_target ksdb_key_primary ksdb_key_secondary";
    const string Base = $"{Keys} event_version event_id event_name event_time_local event_location {Session}";
    /// <summary>
    /// These come last in a record, after the server's time.
    /// </summary>
    const string Readiness = "session_start_time_server user_id device_ksdid";

    public RecordTests()
    {
        StartSdk();
        SdkAnalytics.TrackCustom("first");
        tracked.Clear();
    }

    static KSStateStore States => KestruneSDK.States;

    [Fact]
    public void One_call_makes_economy_then_state_then_event_records_with_their_keys_in_order()
    {
        States["test", "blue"].Set("test_name", "buttons");
        var change = new EconomyChange("Hard", "Credits", -50) { { "item", "Big Gun", 1 } };
        SdkAnalytics.TrackCustom("bought", new() { ["Where"] = "shop" }, change);

        // Four records come from the one call: two for the economy, as the change carries an added
        // item, then the changed state, then the event. Earlier lines of the file belong to the
        // start.
        var records = File.ReadLines(PathOf("zelsdata/readyevents_v4")).TakeLast(4).Select(line => Json.ReadObject(line)!).ToArray();
        const string economy = "economy_trigger economy_transaction_id economy_offer_id item_type item_name item_amount_changed";
        const string stateIds = "state_id_device state_id_user state_id_game state_id_attribution state_id_tech state_id_test";
        Assert.Equal($"{economy} {Base} event_time_server {Readiness}", string.Join(' ', records[0].Keys));
        Assert.Equal(
            $"state_name state_variant state_expired test_name state_id {Keys} state_version state_time_local {Session} " +
            $"state_time_server {Readiness}",
            string.Join(' ', records[2].Keys));
        // The state ids are taken out here and compared sorted below, so their order among
        // themselves is left open. They are the six keys that follow Where and the transaction id.
        Assert.Equal($"Where economy_transaction_id {Base} event_time_server {Readiness}",
            string.Join(' ', records[3].Keys.Where(key => !key.StartsWith("state_id_"))));
        Assert.Equal(stateIds.Split(' ').Order(), records[3].Keys.Skip(2).Take(6).Order());

        // The currency's type and name are turned to lower case, while the added item keeps "Big
        // Gun" as it was given.
        Assert.Equal([("hard", "credits", -50L), ("item", "Big Gun", 1L)],
            records[..2].Select(record => (record["item_type"], record["item_name"], record["item_amount_changed"])));
        // These keys tie the records together: an economy record points to the event by its
        // transaction id, and the event points to the state by its state id.
        Assert.Equal(records[3]["economy_transaction_id"], records[1]["ksdb_key_secondary"]);
        Assert.Equal(("test_state", "blue", records[3]["state_id_test"]),
            (records[2]["ksdb_target"], records[2]["ksdb_key_secondary"], records[2]["ksdb_key_primary"]));
    }

    [Fact]
    public void Each_kind_of_event_records_its_own_values_and_leaves_out_the_empty_ones()
    {
        SdkAnalytics.TrackScreenChange("Shop", "Main");
        // The empty name is left out of the record, but level 0 is a value and stays.
        SdkAnalytics.TrackMilestone("FTUE", "", level: 0);
        SdkAnalytics.TrackAuthConnect(AuthProvider.GooglePlay, null);
        SdkAnalytics.TrackPurchase(IAPEvent.TestPurchase, "pack", "", 4.99m, "EUR", """{"Store":"S","Payload":"paid"}""", "7");
        SdkAnalytics.TrackAd(AdEvent.FailedShow, AdType.Offerwall, adNetwork: "net", adError: new(5, "none"));
        SdkAnalytics.TrackLog(KSLogLevel.Warning, "look");
        // This call and the next leave no event in the tracked list, so the list below ends with
        // the log.
        SdkAnalytics.TrackAd(AdEvent.ad_view, AdType.Offerwall);
        SdkAnalytics.TrackFtueCompleted();
        // Names and values come in pairs, so three arguments leave "b" without a value and are
        // refused.
        Assert.Throws<ArgumentException>(() => Sdk.EventService.TrackEvent("odd", null, null, "a", 1, "b"));

        Assert.Equal(
        [
            """screen_change {"screen_next":"shop","screen_prev":"main"}""",
            """milestone_progression {"milestone_type":"FTUE","milestone_level":0}""",
            """auth_connect {"auth_provider":"googleplay"}""",
            """iap_purchase {"iap_transaction_id":"7","iap_sku":"pack","iap_quantity":1,"iap_price_raw":4.99,""" +
            """ "iap_currency_code":"EUR","iap_receipt":"paid","iap_is_featured":false}""".TrimStart(),
            """ad_failedshow {"ad_type":"offerwall","error_code":5,"error_message":"none"}""",
            """debug_log {"debug_level":"Warning","debug_message":"look"}""",
        ], tracked.Select(one => $"{one.Name} {Json.Serialize(OwnValues(one.Record))}"));
        // The location changes only after the screen change is recorded: that event still has the
        // old, empty one, and the milestone after it has "shop".
        Assert.Equal(["", "shop"], tracked.Take(2).Select(one => one.Record["event_location"]));
    }

    /// <summary>
    /// An absence of exactly three minutes continues the session; one millisecond more, or a clock
    /// that went backwards, begins a new one.
    /// </summary>
    [Theory]
    [InlineData(180_000, "focus_in")]
    [InlineData(180_001, "session_start")]
    [InlineData(-1, "session_start")]
    public void A_long_absence_or_a_clock_put_back_begins_a_new_session(int milliseconds, string then)
    {
        game.Leave(TimeSpan.FromMilliseconds(milliseconds));
        Assert.Equal(["focus_out", then], TrackedNames);
        var (left, back) = (tracked[0].Record, tracked[1].Record);
        Assert.Equal(then == "focus_in", Equals(left["session_id"], back["session_id"]));
        // The absence is not counted as focused time, so the focused duration on return equals the
        // whole duration at leaving.
        if (then == "focus_in")
            Assert.Equal((180_000L, left["session_duration"]), (back["focus_out_duration"], back["session_duration_focused"]));

        game.Step(5);
        SdkAnalytics.TrackCustom("later");
        var later = tracked[^1].Record;
        // The new session must have a start time of the server too, which a few steps are given to
        // provide.
        Assert.InRange((long)later["session_start_time_server"]! - (long)later["session_start_time_local"]!, -100, 100);
    }

    [Fact]
    public void A_night_through_which_the_computer_sleeps_ends_the_session()
    {
        // Nothing tells the game that it was left: the gap between two steps must be enough to
        // make both events.
        game.Clock.Advance(TimeSpan.FromHours(8));
        game.Step();
        Assert.Equal(["focus_out", "session_start"], TrackedNames);
    }

    [Fact]
    public void A_state_is_reported_once_for_its_changes_also_over_a_restart_and_a_damaged_file()
    {
        States["user"].Set("user_age", 20);
        // The key is found whatever its case, so this changes the age from 20 to 21, and both
        // calls are reported as one change of "user".
        States["user"].Set(postChanges: true, "User_Age", 21, "user_friends", new[] { 1 });
        Assert.Equal(["user"], Captured());
        // A change that is not to be posted, and a value equal to the old one, both leave nothing
        // to report.
        States["user"].Set(postChanges: false, "user_city", "Zorbo");
        States["user"].Set("user_age", 21);
        Assert.Empty(Captured());

        States["test", "blue"].Set("test_id", 1);
        Assert.Equal(["blue"], Captured());
        // Adds an incomplete state, an empty one and a line that breaks off. The age must still be
        // 21 after the restart, and not 99.
        File.AppendAllText(PathOf("zelsdata/states_v4"), "{\"state_name\":\"user\",\"user_age\":99}\n{}\n{\"state_na");
        Kill();
        States["user"].Set("user_age", 21);
        Assert.Empty(Captured());
        // Whole numbers come back as long, the city is kept although it was not posted, and the
        // list of friends is not kept.
        Assert.Equal((21L, "Zorbo", null), (States["user"]["user_age"], States["user"]["user_city"], States["user"]["user_friends"]));

        // Removes the variants that the given list does not name. Here that is "blue", which is
        // reported one last time and is gone from the file.
        Assert.Single(States.RemoveVariantsByDiff("test", ["red"]));
        Assert.Equal(["blue"], Captured());
        Assert.DoesNotContain("blue", File.ReadAllText(PathOf("zelsdata/states_v4")));
    }

    [Fact]
    public void Live_operations_hear_events_without_their_bookkeeping_and_purchases_as_such()
    {
        States["test", "blue"].Set("test_id", 1);
        SdkAnalytics.TrackCustom("won", new() { ["list"] = new[] { 1, 2 }, ["nothing"] = null }, new("hard", "credits", -500));
        SdkAnalytics.TrackPurchase(IAPEvent.Success, "pack", "offer", 5, "XTS", null, "7", new("item", "vip", 3));

        // The changed state is told as an event of its own, before "won". The purchase does not
        // appear among the events, so "won" is the last one.
        var events = Told("live-operations", "event");
        Assert.Equal(["update_test", "won"], events[^2..].Select(told => told["name"]));
        var won = Part(events[^1], "parameters");
        Assert.Equal("list economy_transaction_id event_id event_location device_ksdid economy_change", string.Join(' ', won.Keys));
        // Lists and economy changes are passed as JSON text, with type and name joined into one
        // key.
        Assert.Equal(("[1,2]", """{"hard_credits":-500}"""), (won["list"], won["economy_change"]));
        var purchase = Assert.Single(Told("live-operations", "purchase"));
        Assert.Equal((5L, "XTS", "offer"), (purchase["value"], purchase["currency"], Part(purchase, "parameters")["economy_offer_id"]));
    }

    [Fact]
    public void Attribution_hears_only_what_it_counts()
    {
        // The start has already told some events, and these are skipped below.
        var before = Told("attribution", "event").Length;
        foreach (var adEvent in Enum.GetValues<AdEvent>()) SdkAnalytics.TrackAd(adEvent, AdType.RewardedVideo);
        foreach (var kind in Enum.GetValues<IAPEvent>()) SdkAnalytics.TrackPurchase(kind, "big pack", null, 5, "XTS", null, "7");
        SdkAnalytics.TrackMilestone("stage", "one", level: 3, grade: 4);
        SdkAnalytics.TrackMilestone("stage", "two", level: 3);
        Sdk.helpshiftSessionBegan("");
        Sdk.userCompletedCustomerSatisfactionSurvey("{}");
        Sdk.userCompletedCustomerSatisfactionSurvey("""{"rating":5}""");

        // Each entry is named by the first of three parameters it has. A space in a sku is
        // percent-encoded, level 3 with grade 4 is told as 7 and without a grade as 0, and the
        // survey without a rating is not told.
        Assert.Equal(["ad_view", "ad_completed", "wasclosed", "big%20pack", "big%20pack", "7", "0", "session_begin", "completed_survey"],
            from told in Told("attribution", "event")[before..]
            let parameters = Part(told, "parameters")
            select parameters.GetValueOrDefault("evtname_sub") ?? parameters.GetValueOrDefault("sku") ?? parameters["current_level"]);
        Assert.Equal("True", Part(Told("attribution", "event")[0], "parameters")["is_first_launch"]);
    }

    /// <summary>
    /// Returns the keys of the states that changed since the last capture: the variant's name if
    /// there is one, otherwise the state's. Calling it uses the changes up, so a second call
    /// returns nothing.
    /// </summary>
    static string[] Captured()
    {
        string[] keys = [];
        States.CaptureStates((_, changed) => keys = [.. changed.Select(state => state.Key)]);
        return keys;
    }
}
