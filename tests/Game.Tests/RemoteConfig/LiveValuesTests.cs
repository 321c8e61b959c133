/*
 * Checks how the player's live_values.json overlays the shipped values while the game runs, and
 * how the Kestrune bridge starts and pauses the game. WriteFile stores the JSON and plays long
 * enough for the change to be noticed, after which the Remote getters and the count of refresh
 * notifications show the result. Every test begins with a started scene, and disposing the game
 * ends it.
 */
using Vorniks.LocalServices;

namespace Vorniks.Tests;

public sealed class LiveValuesTests : IDisposable
{
    readonly HeadlessGame game = new();
    KestruneManager bridge;
    int refreshes;

    public LiveValuesTests()
    {
        bridge = StartScene();
        // Added after the first scene has started, so the count covers only later changes.
        NotificationCenter.AddObserver(_ => refreshes++, "remote_resource_refresh");
    }

    static double StartGold => Remote.GetGoldParameter("gold_start_game", 0);

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_players_file_overlays_the_shipped_one_while_the_game_runs()
    {
        Assert.Equal(40, Remote.GetBonusMonsterFrequency(0));
        // Cleared by hand, so that the assertion below proves that the file change set it.
        Bundles.bundleReloadPending = false;

        // Slot names count from 1 and the getter from 0, so "Bundle Slot 1" is slot 0. Its
        // isEnabled is not in this file and must still come from the shipped values, as the
        // fallback is false.
        WriteFile("""{ "Bonus Monster": { "bonus_monster_frequency": 2.5 }, "Bundle Slot 1": { "priceCredits": 7 } }""");
        Assert.Equal(1, refreshes);
        Assert.True(Bundles.bundleReloadPending);
        Assert.Equal(2.5, Remote.GetBonusMonsterFrequency(0));
        Assert.Equal(7, Remote.GetBundleParameter(0, false, "priceCredits", 0));
        Assert.True(Remote.GetBundleParameter(0, false, "isEnabled", false));

        PlayerFiles.Delete(LocalLiveOperations.FileName);
        game.Play(seconds: 10);
        Assert.Equal(2, refreshes);
        Assert.Equal(40, Remote.GetBonusMonsterFrequency(0));
    }

    /// <summary>
    /// The place is where parsing stops making sense: with the comma missing after 1, that is the
    /// quote of "other" in row 3, column 3.
    /// </summary>
    [Theory]
    [InlineData("{ \"Gold Parameters\": {\n  \"gold_start_game\": 1\n  \"other\": 2 } }", "row 3, column 3")]
    [InlineData("{ \"Gold Parameters\": {\n  \"gold_start_game\": [1] } }", "row 2, column 22")]
    [InlineData("{ \"Gold Parameters\": 4 }", "row 1, column 22")]
    [InlineData("{ \"Gold Parameters\": { \"gold_start_game\": 1 }", "row 1")]
    [InlineData("", "row 1, column 1")]
    public void A_damaged_file_is_named_once_and_the_defaults_go_on(string json, string place)
    {
        var shipped = StartGold;
        // A valid overlay comes first, so the final check shows that a damaged file leads back to
        // the shipped value and does not keep the 5.
        WriteFile("""{ "Gold Parameters": { "gold_start_game": 5 } }""");
        WriteFile(json);
        game.Play(seconds: 10);
        Assert.Contains($"live_values.json, {place}", Assert.Single(game.TakeErrors()));
        Assert.Equal(shipped, StartGold);
    }

    [Fact]
    public void A_value_of_the_wrong_type_is_named_once_and_costs_only_itself()
    {
        WriteFile("""{ "Gold Parameters": { "gold_start_game": "plenty", "other": 7 } }""");
        // StartGold falls back to 0, so any other result means that the shipped value replaced
        // "plenty".
        Assert.NotEqual(0, StartGold);
        Assert.Equal((StartGold, 7), (StartGold, Remote.GetGoldParameter("other", 0)));
        Assert.Contains("live_values.json: \"gold_start_game\" of \"Gold Parameters\"", Assert.Single(game.TakeErrors()));
    }

    [Fact]
    public void After_a_reload_the_values_are_still_there_and_only_the_new_scene_listens()
    {
        WriteFile("""{ "Gold Parameters": { "gold_start_game": 5 } }""");
        bridge.Object.Destroy();
        LeanplumManager.ResetInstance();
        bridge = StartScene();
        Assert.Equal(5, StartGold);

        // Starting the scene may have posted notifications of its own. From zero, a single change
        // must count once; a listener left from the destroyed scene would make it more.
        refreshes = 0;
        game.SetLiveValue("Gold Parameters", "gold_start_game", 6);
        Assert.Equal((1, 6), (refreshes, StartGold));
    }

    [Fact]
    public void The_game_stands_still_while_a_message_shows()
    {
        A.Player().Plays(game);
        KestruneSDK.OnMessageReceived("welcome", "Hello", "player", 0);
        Assert.True(Scene.GameplayPaused);
        KestruneSDK.OnActionContextResponse("Accept");
        Assert.False(Scene.GameplayPaused);
    }

    [Fact]
    public void The_SDK_is_fully_started_only_with_a_player_id()
    {
        var starts = 0;
        KestruneSDK.OnKestruneSDKFullyStarted.OnCompleted(() => starts++);
        Arena.userID = "";
        bridge.InitTempUser();
        game.Step();
        Assert.Contains(game.Log, line => line.Text.EndsWith("playerId cannot be null"));
        Assert.Equal(0, starts);

        Arena.userID = "player";
        bridge.InitTempUser();
        // The repeated call must not complete the start a second time.
        bridge.InitTempUser();
        Assert.Equal(1, starts);
    }

    [Fact]
    public void Watching_the_files_makes_no_garbage()
    {
        // The first seconds absorb one-time allocations, so the measured 20 seconds show only the
        // steady cost.
        game.Play(seconds: 5);
        var before = GC.GetAllocatedBytesForCurrentThread();
        game.Play(seconds: 20);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    KestruneManager StartScene()
    {
        var started = SceneObject.Create("Scene").AddComponent<KestruneManager>();
        // The new component needs a step to start before a test can use it.
        game.Step();
        return started;
    }

    void WriteFile(string json)
    {
        PlayerFiles.WriteText(LocalLiveOperations.FileName, json);
        // Changes are noticed by watching during play, not by the write itself, so time has to
        // pass.
        game.Play(seconds: 3);
    }
}
