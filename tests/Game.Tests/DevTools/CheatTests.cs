namespace Vorniks.Tests;

public sealed class CheatTests : GameTest
{
    public CheatTests() => Cheats.Instance.hasTools = true;

    static CheatsWindow_v2 Full => CheatsWindow_v2.Instance;

    [Fact]
    public void Without_the_switch_there_is_no_way_in()
    {
        Cheats.Instance.hasTools = false;
        Start(A.Player());
        game.Play(seconds: 1);
        Assert.Null(Scenes.Root.FindBelow<DevBar>());
        Assert.Throws<InvalidOperationException>(() => CheatsWindow_v2.Instance);
    }

    [Theory]
    [InlineData("Cheats", "bounty"), InlineData("Cheats", "arena"), InlineData("Cheats", "guild")]
    [InlineData("In short", "bounty"), InlineData("In short", "arena"), InlineData("In short", "guild")]
    public void Every_button_can_be_pressed_and_the_game_saves_and_plays_on(string door, string place)
    {
        if (place == "guild") A.Player(level: 300, stage: 3).PlaysInGuild(game);
        else Start(place == "arena" ? ArenaSetup.Contender() : A.Player(level: 12));
        if (place == "arena") game.JoinTournament();
        var window = Open(door);

        var page = window.Object.FindAll<ScrollList>().First();
        foreach (var button in page.FindAll<Pressable>().SkipLast(2).ToArray())
        {
            button.Press();
            game.Step();
        }
        Assert.Empty(game.TextFaults());
        window.OnClose();
        Saves.SaveToFile(forceRemoteSave: false);
        game.Play(seconds: 10);
    }

    [Fact]
    public void The_buttons_change_what_they_say_and_the_readouts_follow()
    {
        Start(A.Player(gold: 7, credits: 3, level: 12));
        Open("Cheats");
        foreach (var button in (string[])["Gold +5K", "Gold x100M", "Credits -500", "Shards"]) game.Tap(button);
        Assert.Equal((5007e8, -497, 1000), ((double)Inventory.totalGold, (double)Inventory.totalCredits, Inventory.TotalShards));

        Full.evolutionLabel.Parent!.FindAll<Button>().Last().Press();
        Assert.Equal((11, "Evolution 11"), (Game.evolutionStage, Full.evolutionLabel.Text));
    }

    [Theory, InlineData(100, 1, -1, 100), InlineData(-1, -1, 100, -1), InlineData(5, 1, 6, 6)]
    public void The_end_rank_wraps_in_the_full_window_and_stops_in_the_short_one(int rank, int step, int wrapped, int stopped)
    {
        Start(A.Player());
        var (full, brief) = (Load<CheatsWindow_v2>(), Load<CheatsWindow>());
        Assert.Equal(wrapped, After(step > 0 ? full.OnArenaRankIncrease : full.OnArenaRankDecrease));
        Assert.Equal(stopped, After(step > 0 ? brief.OnArenaRankIncrease : brief.OnArenaRankDecrease));

        static T Load<T>() where T : Component => Templates.Instantiate<T>(Scene.uiRoot);

        int After(Action press)
        {
            Cheats.Instance.arenaEndRank = rank;
            press();
            return Cheats.Instance.arenaEndRank;
        }
    }

    [Fact]
    public void A_reset_keeps_the_flags_and_a_missing_save_changes_nothing()
    {
        Start(A.Player(level: 40));
        Open("Cheats");
        Full.OnNukeKillsToggle(true);
        Full.OnLoadGame("");
        Full.OnLoadGame("nobody");
        Assert.False(Scene.Loading);

        Full.OnResetGame();
        game.Step();
        game.PlayUntil(() => Shared.Find<GameplayScene>() is { Loading: false });
        Assert.Equal((0, true), (Game.BountyLevel, Cheats.Instance.nukeKills));
    }

    [Theory]
    [InlineData("first-hour", 20), InlineData("first-day", 50), InlineData("first-week", 250), InlineData("first-month", 600)]
    public void The_simulated_players_saved_games_load_and_play_on(string name, int leastRecord)
    {
        Start(A.Player());
        Open("Cheats");
        Assert.Contains(name, Resources.Text("Savegames/list")!.Split(','));

        Full.OnLoadGame(name);
        game.Step();
        game.PlayUntil(() => Shared.Find<GameplayScene>() is { Loading: false });
        game.Play(seconds: 10);
        Assert.InRange(MissionManager.GetCurrentLevel(), leastRecord, 2 * leastRecord + 50);
        Assert.NotNull(Game.currentLevel);
    }

    [Fact]
    public void The_console_joins_the_pieces_of_a_line_and_drops_one_old_line_for_each_message()
    {
        Start(A.Player());
        var console = Scenes.Root.FindBelow<ScreenConsole>()!;
        Assert.EndsWith("show the battle...done in 0.00 secs\n", console.text.Text);
        Assert.False(console.text.IsRunning);

        foreach (var message in (object[])["a", 1, "\nb\nc\n"]) ScreenConsole.Log(message);
        Assert.EndsWith("secs\na1\nb\nc\n", console.text.Text);
        Assert.Equal(console.maxLines + 2, console.text.Text.Count('\n'));
    }

    [Fact]
    public void The_profiler_lists_named_textures_from_the_largest() => Assert.Equal(
        "2 textures, memory: 3 M\n 3072 K - page\n    0 K - dot\n",
        TextureProfiler.Report([new("dot", 1000), new("", 1 << 24), new("page", 3 << 20)]));

    CheatsBase Open(string door)
    {
        game.Play(seconds: 1);
        for (var windows = 0; windows < 5 && !game.CanTap(door); windows++)
        {
            game.Back();
            game.Play(seconds: 1);
        }
        game.Tap(door);
        game.Play(seconds: 1);
        return Scenes.Root.FindBelow<CheatsBase>()!;
    }
}
