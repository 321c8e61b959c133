/*
 * Checks how the SDK starts and what it keeps: registration, consent, the server's time, the
 * configuration, legal texts and currency rates, also when a service fails or the network is away.
 * Answers and network states are prepared before StartSdk, because that call already sends the
 * first requests and steps the game on. Some tests use a single class of the SDK without starting
 * it. What has to outlast the process is checked after a Kill, which makes a new game on the same
 * folder and clock.
 */
using System.Net;
using System.Text;
using Vorniks.LocalServices;

namespace Vorniks.Tests;

public sealed class SdkStartTests : PublisherTest
{
    [Fact]
    public void A_delivery_that_fails_when_the_queue_opens_silences_no_service()
    {
        var service = new Moody();
        // Must be in place before the start, so that the SDK finds this service when it begins to
        // deliver.
        Shared.Set<IAttribution>(service);

        // The event for the launch has been waiting, too, and is the one that fails.
        StartSdk(consents: false);
        SdkAnalytics.TrackFtueCompleted();
        ConsentHelper.Data.Value = true;
        SdkAnalytics.TrackFtueCompleted();
        // The launch, the event that waited and the one after the consent make 3. A service
        // dropped after its first exception would stay at 1.
        Assert.Equal(3, service.Tracked);
    }

    sealed class Moody : IAttribution
    {
        public int Tracked { get; private set; }
        public string DeviceId => "moody";

        public void Start(AttributionConfig config) { }

        public void Track(AttributionEvent tracked)
        {
            // The call is counted before it throws, so the failed delivery is included in the
            // number.
            if (Tracked++ == 0) throw new InvalidOperationException("Not today.");
        }
    }

    [Fact]
    public void A_device_registers_after_the_load_and_keeps_its_id_even_when_the_states_are_lost()
    {
        Start(A.Player());
        // Registration only begins after the load, so the id is still empty here and is there a
        // few steps later.
        Assert.Equal("", Sdk.Ksdid);
        game.Step(5);
        var ksdid = Sdk.Ksdid;
        Assert.Matches("^[0-9a-f]{32}$", ksdid);
        Assert.Equal(ksdid, SavePacking.Unpack(Saves.SaveGameState())["device_id"].AsString());
        Kill();
        // The id can be read in the new process before the SDK has been started.
        Assert.Equal(ksdid, Sdk.Ksdid);
        Kill();
        // Without this file the id has to come from somewhere other than the states.
        File.Delete(PathOf("zelsdata/states_v4"));
        StartSdk();
        Assert.Equal(ksdid, Sdk.Ksdid);
    }

    [Fact]
    public void Starting_twice_registers_once_with_all_members_in_order()
    {
        List<string> bodies = [];
        Shared.Get<LocalTransport>().Serve(Sdk.AppConfig!.RegistrationEndpoint, request =>
        {
            bodies.Add(TransmitRegData.DecodedDataAsJsonString(new StreamReader(request.Content!.ReadAsStream()).ReadToEnd()));
            return new(HttpStatusCode.InternalServerError);
        });
        // StartSdk initializes again, and a single body must arrive all the same. It is compared
        // as text, so the order of its members counts too.
        Sdk.Initialize();
        StartSdk();
        Assert.Equal(
            $$"""{"ksdid":"","primary_id":"{{KSDeviceInfo.InstallId}}","secondary_id":"","install_key":"","platform":"android",""" +
            "\"device_name\":\"Headless\",\"device_model\":\"Headless\"}", Assert.Single(bodies));
    }

    [Theory]
    [InlineData("")]
    [InlineData("[]")]
    [InlineData("""{"data":"*"}""")]
    [InlineData("""{"data":"bm8ganNvbg=="}""")]
    public void An_answer_that_cannot_be_read_holds_nothing_up(string answer)
    {
        ScriptedServer.Instance.Answer("register", answer);
        StartSdk();
        // A registration that is completed with a null result has given up: the start goes on, and
        // the device stays without an id.
        Assert.Equal((true, true, null, ""), (Sdk.IsInitialized, Registration.Completed, Registration.Result, Sdk.Ksdid));
    }

    /// <summary>
    /// The first row is back online after 7 seconds, while the registration still waits, and so it
    /// gets an id. The second comes back after 61, when the minute is over, and gets none, though
    /// the SDK has started.
    /// </summary>
    [Theory]
    [InlineData(7, true)]
    [InlineData(61, false)]
    public void Offline_the_start_waits_ten_seconds_and_the_registration_a_minute(int secondsOffline, bool registers)
    {
        Device.IsReachable = false;
        StartSdk();
        game.Play(seconds: 6);
        Assert.False(Sdk.IsInitialized);
        game.Play(secondsOffline - 6);
        Device.IsReachable = true;
        game.Play(seconds: 5);
        Assert.Equal((true, true, registers), (Sdk.IsInitialized, Registration.Completed, Sdk.Ksdid != ""));
        Assert.True(KSTimeKeeper.ServerTimeReady.Completed);
    }

    [Fact]
    public void A_test_device_is_told_so_and_from_its_next_start_reports_the_live_values()
    {
        game.Publisher.KnowsTestDevice = true;
        StartSdk();
        game.Play(seconds: 1);
        Assert.True(game.Sees("registered as a test device"));
        Kill();
        // The new process has a publisher of its own, which must be told about the device again.
        game.Publisher.KnowsTestDevice = true;
        StartSdk();
        var ops = KestruneSDK.States["ops"];
        Assert.Equal((false, """{"open_bidding_enabled":false,"iap_timeout":86400000}"""),
            (ops["GDPR Popout Enabled"], ops["ks_sdk_settings"]));
    }

    [Fact]
    public void The_servers_time_is_kept_for_the_next_launch_and_forgotten_by_a_reset()
    {
        // Without any answer from a server, local times pass unchanged and the server's time is
        // not a number.
        Assert.Equal((5, double.NaN), (KSTimeKeeper.LocalToServerInt64(5), KSTimeKeeper.Server));
        KSTimeKeeper.UpdateTimeDiff($"{KSTimeKeeper.LocalInt64 + 10_000}");
        // None of these is a usable time; "1e999" is too large for a double. The difference of
        // 10,000 must survive them all, so that 5 still becomes 10,005 after the restart.
        foreach (var nonsense in (string[])["", "soon", "NaN", "1e999"]) KSTimeKeeper.UpdateTimeDiff(nonsense);
        Kill();
        Assert.Equal((true, 10_005, "10000"),
            (KSTimeKeeper.ServerTimeReady.Completed, KSTimeKeeper.LocalToServerInt64(5), Preferences.GetText("time_diff")));
        KSTimeKeeper.ResetSync();
        Assert.False(KSTimeKeeper.ServerTimeReady.Completed || Preferences.Has("time_diff"));
    }

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 0)]
    public void What_is_meant_for_live_operations_waits_for_consent_and_a_start_that_succeeds(bool fails, int told)
    {
        game.LiveOperations.FailsToStart = fails;
        StartSdk(consents: false);
        // These calls come before the consent, so they have to wait. Of the two names only the
        // later one matters, and it must be told once, or not at all if the service fails to
        // start.
        Sdk.EnablePush();
        Sdk.SetPlayerProperty("InGameName", "Old");
        Sdk.SetPlayerProperty("InGameName", "New");
        Assert.Empty(Told("live-operations", "user"));

        ConsentHelper.Data.Value = true;
        game.Step();
        Assert.Equal(told, Told("live-operations", "user").Length);
        Assert.Equal(told, Told("live-operations", "event").Count(line => line["name"] is "push_showdialog"));
        Assert.Equal(told, Told("live-operations", "attributes").Count(line => Part(line, "attributes").ContainsValue("New")));
    }

    [Fact]
    public void A_consent_runs_its_waiting_handlers_once()
    {
        var (consent, heard) = (new Consent("ks.test"), new List<string>());
        consent.OnGiven += () => heard.Add("given");
        consent.OnRevoked += () => heard.Add("revoked");
        consent.OnChanged += value => heard.Add($"{value}");
        // The second true is heard by OnChanged but not by OnGiven, whose handler has already run.
        // The new object with the same key finds the consent given and runs its handler at once.
        foreach (var answer in (bool[])[false, true, true]) consent.Value = answer;
        new Consent("ks.test").OnGiven += () => heard.Add("at once");
        Assert.Equal(["revoked", "False", "given", "True", "True", "at once"], heard);
    }

    [Fact]
    public void A_downloaded_legal_text_replaces_the_shipped_one_in_its_language_only()
    {
        var terms = ConsentHelper.TermsAndConditions;
        ScriptedServer.Instance.Answer("privacy.txt", "Newer");
        // An answer with an error status must not replace the text, even though it has a body.
        ScriptedServer.Instance.Answer("terms.txt", "Not found", status: 404);
        ConsentHelper.LoadLegal();
        game.Step(3);
        Assert.Equal(("Newer", terms), (KSUserConsent.PrivacyPolicy, KSUserConsent.TermsAndConditions));
        game.Speak("de_DE");
        // The download was for the earlier language, so German still shows its own text.
        Assert.NotEqual("Newer", KSUserConsent.PrivacyPolicy);
    }

    [Fact]
    public void A_rate_is_asked_for_once_and_a_useless_one_fails()
    {
        List<object> results = [];
        ScriptedServer.Instance.Answer("ruvel/v1/GBP", """{"currency_code":"GBP","rate":0}""");
        // Dollars need no rate. Ten euros become 12.5 at a rate of 1.25, which the next conversion
        // uses again without a second call. A rate of 0 fails with status 200, as the call itself
        // succeeded, and an unknown currency with 404.
        foreach (var (value, code) in ((double, string)[])[(19.999, "usd"), (10, "eur"), (1, "EUR"), (1, "GBP"), (1, "XYZ")])
        {
            RuvelCurrencyService.ConvertToUSD(value, code).OnTrue(dollars => results.Add(dollars))
                .OnFalse(error => results.Add(((ApiError)error!).Code));
            // Lets the answer arrive before the next conversion, which can then find the rate.
            game.Step(3);
        }
        Assert.Equal([19.999, 12.5, 1.25, 200L, 404L], results);
        Assert.StartsWith("Bearer", Assert.Single(ScriptedServer.Instance.Calls("ruvel/v1/EUR")).Headers["Authorization"]);
    }

    /// <summary>
    /// A wrong tap loses the whole sequence and does not count as a new beginning. In "010123" the
    /// second 0 is wrong, and the 1, 2 and 3 after it lead nowhere; in "0100123" another 0 follows,
    /// which begins afresh.
    /// </summary>
    [Theory]
    [InlineData("0123", true)]
    [InlineData("010123", false)]
    [InlineData("0100123", true)]
    public void Tapping_the_corners_in_order_copies_the_device_id(string corners, bool copies)
    {
        StartSdk();
        Vector2[] points = [new(-6, 11), new(6, 11), new(6, -11), new(-6, -11)];
        foreach (var corner in corners) game.Tap(points[corner - '0']);
        Assert.Equal(copies ? Sdk.Ksdid : "", Device.Clipboard);
    }

    [Fact]
    public void A_configuration_is_made_from_a_key_and_never_shows_its_credentials()
    {
        var config = new KestruneSDKConfig([]);
        config.InitFromConfigKeyString(new("Game", "id", "g", "system", "not Base64"));
        Assert.False(config.SandboxMode || config.IsValid);

        const string json = """
            { "ks_api_key": "secret-1", "attribution": { "adjust_android": { "app_token": "secret-2", "cs_event": "cs" } },
              "analytics": { "amplitude": { "api_key": "secret-3", "sandbox_api_key": "secret-4" } },
              "crm": { "leanplum": { "app_id": "a" } } }
            """;
        config.InitFromConfigKeyString(new("Game", "id", "g", "system", Convert.ToBase64String(Encoding.UTF8.GetBytes(json))));
        // Both Amplitude keys are given, and the one for the sandbox is expected.
        Assert.Equal((true, "id", "cs", "a", "secret-4"),
            (config.IsValid, config.KsGameId, config.AdjustCSEvent, config.LeanplumAppId, config.AmplitudeApiKey));
        Assert.Equal(5, game.Log.Count(line => line.Text.EndsWith("could not reach desired json depth")));
        // The four credentials share this word, so one search covers them all.
        Assert.DoesNotContain("secret", config.ToString());
    }

    [Fact]
    public void A_simulation_writes_no_file_of_the_SDK()
    {
        // With the consent given, a missing consent cannot be the reason why no files appear.
        ConsentHelper.Data.Value = true;
        Start(A.RichPlayer().Simulated());
        game.Play(seconds: 300);
        Assert.False(Directory.Exists(PathOf("zelsdata")) || Directory.Exists(PathOf("publisher")) || File.Exists(PathOf("purse.json")));
    }

    /// <summary>
    /// Hebrew and Norwegian go by IW and NO with the publisher, and a language without a code of
    /// its own, such as "hi", falls back to English.
    /// </summary>
    [Theory]
    [InlineData("de", "DE")]
    [InlineData("he", "IW")]
    [InlineData("nb", "NO")]
    [InlineData("hi", "EN")]
    public void A_language_has_the_publishers_code(string language, string code)
    {
        Device.Pretended.Facts = Device.Pretended.Facts with { Language = language };
        Assert.Equal(code, LanguageHelper.Get2LetterISOCodeFromSystemLanguage());
    }

    static IOnce<RegistrationResponse> Registration => KestruneSDK.OnDeviceRegistrationComplete;
}
