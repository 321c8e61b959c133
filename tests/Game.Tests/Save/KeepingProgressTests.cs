using Vorniks.Backend;
using Vorniks.LocalServices;

namespace Vorniks.Tests;

public sealed class KeepingProgressTests : SaveFolderTest
{
    const double StartingCredits = 60;

    static double Credits
    {
        get => Inventory.totalCredits;
        set => Inventory.totalCredits = value;
    }

    [Theory]
    [InlineData(0)]
    [InlineData(-3)]
    public void A_kill_while_a_window_is_open_loses_a_minute_at_most(int clockMovesByHours)
    {
        var killed = Start(A.Player(level: 30));
        Scene.ShowInfo("ARENA", "NO_ARENA");
        killed.Play(seconds: 45);
        clock.Advance(TimeSpan.FromHours(clockMovesByHours));
        Credits = 77;
        killed.Play(seconds: 60);
        killed.World.Abandon();

        using var game = Start();
        Assert.Equal(77, Credits);
    }

    [Fact]
    public void A_killed_game_earns_its_absence()
    {
        var killed = Start(A.Player(level: 30));
        Saves.SaveToFile(false);
        killed.World.Abandon();
        clock.Advance(TimeSpan.FromHours(5));

        using var game = Start();
        Assert.InRange(Game.GetMinimizedTimeSeconds(), 5 * 3600 - 1, 5 * 3600 + 5);
    }

    [Fact]
    public void After_a_damaged_save_the_player_goes_on_from_the_one_before_and_is_told()
    {
        SaveWithCredits(10, 20);
        Change("gdata1", stored => new byte[stored.Length]);

        using var game = Start();
        game.PlayUntil(() => Shows("SAVE_DAMAGED"), atMostSeconds: 2);
        Assert.Equal(10, Credits);
        Assert.Equal(["kept-aside/gdata1-1"], PlayerFiles.List("kept-aside"));
    }

    [Theory]
    [InlineData(new double[] { 10, 20 }, "gdata1", 10)]
    [InlineData(new double[] { 20 }, "gdata", StartingCredits)]
    public void One_broken_section_costs_only_itself(double[] credits, string newest, double rescued)
    {
        SaveWithCredits(credits);
        ChangeKey(newest, "totalCredits", "many");
        ChangeKey(newest, "nickname", "Newest");

        using var game = Start();
        game.PlayUntil(() => Shows("SAVE_PARTLY_DAMAGED"), atMostSeconds: 2);
        Assert.Equal((rescued, "Newest", true), (Credits, Game.nickname, Saves.gdprAccepted));
        Assert.Single(PlayerFiles.List("kept-aside"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_section_that_cannot_be_saved_keeps_its_last_values(bool savedBefore)
    {
        SaveWithCredits(10);
        using var game = Start();
        var items = Inventory.allUpgradableObjectsArray;
        var keys = Keys(savedBefore ? SavePacking.Unpack(Saves.SaveGameState()) : Saves.gameData!);

        Credits = 20;
        items.Add(null!);
        var saved = SavePacking.Unpack(Saves.SaveGameState());
        items.RemoveAt(items.Count - 1);

        Assert.NotEmpty(game.TakeErrors());
        Assert.Equal(keys, Keys(saved));
        Assert.Equal(20, saved["totalCredits"].AsDouble());

        static string?[] Keys(SaveMap map) => [.. map.Select(entry => entry.Key.AsString()).Order()];
    }

    [Fact]
    public void What_is_not_a_number_is_neither_loaded_nor_saved()
    {
        SaveWithCredits(10, 20);
        ChangeKey("gdata1", "totalCredits", double.NaN);
        using var game = Start();
        Assert.Equal(10, Credits);

        Saves.SaveGameState();
        Credits = double.NaN;
        Assert.Equal(10, SavePacking.Unpack(Saves.SaveGameState())["totalCredits"].AsDouble());
        Assert.Contains("totalCredits", Assert.Single(game.TakeErrors()));
        Credits = 10;
    }

    [Fact]
    public void A_folder_that_is_out_of_reach_stops_the_start()
    {
        if (OperatingSystem.IsWindows()) return;
        // Nobody can open a link to itself. Missing permissions would not stop an administrator.
        var loop = Directory.CreateSymbolicLink(PathOf("loop"), PathOf("loop")).FullName;
        using var game = new HeadlessGame(setup => setup with { PlayerFolder = loop });
        LoadingScene.Begin();
        game.PlayUntil(() => !game.World.IsLoading);
        Assert.True(Shows("BOOT_FAILED"));
        Assert.NotEmpty(game.TakeErrors());
    }

    [Fact]
    public void A_steady_save_makes_next_to_no_garbage()
    {
        using var game = Start(A.RichPlayer());
        Assert.InRange(Enumerable.Range(0, 3).Min(_ => Garbage()), 0, 6_000);

        // Only this thread is measured. The benchmark covers the writer's thread, because other tests run at the same time as this one.
        static long Garbage()
        {
            Saves.saveRoller.WaitForWriter();
            var before = GC.GetAllocatedBytesForCurrentThread();
            Saves.SaveToFile(false);
            return GC.GetAllocatedBytesForCurrentThread() - before;
        }
    }

    [Fact]
    public void A_new_game_begins_over_unreadable_files_only_when_the_player_says_so()
    {
        SaveWithCredits(10);
        Change("gdata", stored => stored[..100]);
        using (var refusing = Start())
        {
            refusing.Play(seconds: 60);
            refusing.Tap(Locale.GetString("CLOSE_TEXT"));
            Assert.True(refusing.World.WantsToQuit);
        }
        Assert.Equal([PathOf("gdata")], Directory.GetFiles(folder, "gdata*"));

        using var game = Start();
        game.Play(seconds: 1);
        game.Tap(Locale.GetString("SAVE_NEW_GAME"));
        game.PlayUntil(() => !Scene.Loading);
        Assert.Equal(100, PlayerFiles.Length("kept-aside/gdata-1"));
    }

    [Fact]
    public void A_save_of_a_newer_version_is_neither_loaded_nor_written_over()
    {
        SaveWithCredits(10);
        ChangeKey("gdata", "gameVersion", "99.0.0");
        using (var game = Start())
        {
            game.Play(seconds: 60);
            Assert.True(Shows("OLD_VERSION_TEXT"));
            game.Tap(Locale.GetString("CLOSE_TEXT"));
            Assert.True(game.World.WantsToQuit);
            Assert.Equal(0, Credits);
            Assert.Contains("Newer save in older version", Assert.Single(game.TakeErrors()));
        }
        Assert.Single(Directory.GetFiles(folder, "gdata*"));
    }

    [Fact]
    public void A_second_game_on_the_folder_says_so_and_changes_nothing()
    {
        using var first = Start(A.Player());
        File.WriteAllText(PathOf("gdata.1.unfinished"), "about to be renamed");
        var before = Contents();
        using (var second = Start())
        {
            second.Play(seconds: 60);
            Assert.True(Shows("ALREADY_RUNNING"));
        }
        Assert.Equal(before, Contents());
    }

    [Fact]
    public void The_player_is_told_when_the_disk_keeps_refusing()
    {
        using var game = Start(A.Player());
        for (var slot = 0; slot < GameSaveRoller.maxSaves; slot++) Directory.CreateDirectory(GameSaveRoller.GetSavePath(slot));
        Saves.SaveToFile(false);
        Saves.SaveToFile(false);
        Saves.saveRoller.WaitForWriter();
        game.PlayUntil(() => Shows("SAVE_REFUSED"), atMostSeconds: 2);

        game.Play(seconds: 1);
        game.Tap("OK");
        game.Play(seconds: 200);
        game.Send(InputEvent.Move(Vector2.Zero));
        game.Play(seconds: 59);
        Assert.False(Shows("SAVE_REFUSED"));

        // The message waits until somebody is there to read it.
        game.Play(seconds: 100);
        Assert.False(Shows("SAVE_REFUSED"));
        game.Send(InputEvent.Move(Vector2.One));
        game.PlayUntil(() => Shows("SAVE_REFUSED"), atMostSeconds: 10);
        game.Play(seconds: .5);
        game.Tap(new Vector2(0, -11));
        game.Play(seconds: 1);
        Assert.True(Shows("SAVE_REFUSED"));
    }

    [Theory]
    [InlineData("the cross")]
    [InlineData("the back key")]
    public void Leaving_asks_first_if_progress_would_be_lost(string way)
    {
        using var game = Start(A.Player());
        for (var slot = 0; slot < GameSaveRoller.maxSaves; slot++) Directory.CreateDirectory(GameSaveRoller.GetSavePath(slot));
        game.Play(seconds: 1);
        Assert.False(Saves.SaveAndWait());
        Leave();
        game.PlayUntil(() => Shows("SAVE_REFUSED_LEAVE"), atMostSeconds: 2);
        game.Play(seconds: 1);
        game.Tap("NO");
        game.Play(seconds: 1);
        Assert.False(game.World.WantsToQuit);

        Leave();
        game.PlayUntil(() => Shows("SAVE_REFUSED_LEAVE"), atMostSeconds: 2);
        game.Play(seconds: 1);
        game.Tap("YES");
        Assert.True(game.World.WantsToQuit);

        Directory.Delete(GameSaveRoller.GetSavePath(0));
        Assert.True(game.World.MayClose());

        void Leave()
        {
            if (way == "the cross")
            {
                Assert.False(game.World.MayClose() || game.World.MayClose());
                return;
            }
            game.Back();
            game.Play(seconds: 1);
            game.Tap("YES");
        }
    }

    [Fact]
    public void Consent_outlasts_the_preferences()
    {
        SaveWithCredits(10);
        Assert.All(Directory.GetFiles(folder, "preferences*"), File.Delete);
        using var game = Start();
        Assert.True(ConsentHelper.Data.Value);
    }

    [Fact]
    public void Frequent_requests_save_every_forty_seconds_and_a_simulation_never()
    {
        using (var simulated = Start(A.Player().Simulated())) simulated.Play(seconds: 100);
        using var game = Start(A.Player());
        game.Play(seconds: 39);
        Assert.False(Saves.saveRoller.HasSave());
        game.Play(seconds: 45);
        Saves.saveRoller.WaitForWriter();
        Assert.Equal(2, Directory.GetFiles(folder, "gdata*").Length);
    }

    [Fact]
    public void A_downloaded_save_takes_over_only_if_it_is_one()
    {
        using var game = Start(A.Player(credits: 5, level: 30));
        var (downloaded, id) = (GameStateManager.EncodeData(Saves.SaveGameState().ToArray()), Arena.userID);
        Credits = 6;
        game.Play(seconds: 5);
        Assert.Throws<InvalidDataException>(() => Saves.OverrideAndLoadGameData(downloaded[..^1]));
        Assert.Throws<InvalidDataException>(() => Saves.OverrideAndLoadGameData(Stored([])));
        Assert.False(Saves.saveRoller.HasSave());

        Saves.OverrideAndLoadGameData(downloaded);
        Saves.SaveToFile(false);
        PlayThroughReload(game);
        Assert.Equal((5, id), (Credits, Arena.userID));
    }

    [Theory]
    [InlineData("download", "clock put back", "kill")]
    [InlineData("download", "clock put back", "quit")]
    [InlineData("download", "folder copied without its times", "kill")]
    [InlineData("reset", "clock put back", "quit")]
    [InlineData("reset", "folder copied without its times", "kill")]
    public void A_game_that_was_given_up_does_not_come_back(string how, string mishap, string end)
    {
        using (var game = Start(A.Player(credits: 5, level: 30)))
        {
            Assert.True(Saves.SaveAndWait());
            if (mishap == "clock put back") clock.Advance(TimeSpan.FromDays(-1));
            var other = GameStateManager.EncodeData(Saves.SaveGameState().ToArray());
            Credits = 6;
            game.Play(seconds: 250);
            if (how == "reset") Saves.ResetGameState();
            else Saves.OverrideAndLoadGameData(other);
            if (end == "kill") game.World.Abandon();
        }
        if (mishap != "clock put back")
        {
            clock.Advance(TimeSpan.FromDays(3));
            foreach (var file in Directory.GetFiles(folder, "gdata*")) File.SetLastWriteTimeUtc(file, clock.UtcNow);
        }
        using var again = Start();
        Assert.Equal(how == "reset" ? StartingCredits : 5, Credits);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(50)]
    public void The_game_that_was_chosen_from_the_cloud_after_an_update_outlasts_a_kill(int secondsBeforeTheChoice)
    {
        using var backend = new GameBackend(new() { AssetFolder = WorldSetup.FindAssets(), Clock = clock });
        byte[] other;
        using (var older = Bare(backend))
        {
            A.Player(credits: 5, level: 30).Plays(older);
            Cloud.Enabled = true;
            Cloud.Login();
            older.Step(6);
            var map = SavePacking.Unpack(Saves.SaveGameState());
            map.Add("device_id", "another");
            other = Stored(map);
            Credits = 6;
            older.Play(seconds: 250);
        }
        foreach (var file in Directory.GetFiles(folder, "gdata*")) RemoveNumber(file);
        backend.Inspect(world => world.Db.Run($"UPDATE accounts SET saved_game = {other}"));

        var killed = Start(backend);
        killed.PlayUntil(() => Scene.cloudSaveWindow.IsModalWindowActive());
        killed.Play(1 + secondsBeforeTheChoice);
        killed.Tap("CLOUD_SAVE_USE_REMOTE");
        killed.Play(seconds: 1);
        killed.Tap("Yes");
        killed.Step(2);
        PlayThroughReload(killed);
        Assert.Equal(5, Credits);
        killed.World.Abandon();

        using var again = Start(backend);
        Assert.Equal(5, Credits);
    }

    [Theory]
    [InlineData("gdata*")]
    [InlineData("gdata4")]
    public void A_clock_that_is_put_back_twice_costs_no_save_of_an_older_version(string withoutNumber)
    {
        foreach (var (hoursBack, seconds) in new[] { (0, 50), (24, 250), (1, 5) })
        {
            clock.UtcNow -= TimeSpan.FromHours(hoursBack);
            using var game = hoursBack == 0 ? Start(A.Player(level: 30)) : Start();
            game.Play(seconds);
            Credits = seconds;
        }
        foreach (var file in Directory.GetFiles(folder, withoutNumber)) RemoveNumber(file);
        using var again = Start();
        Assert.Equal(5, Credits);
    }

    [Fact]
    public void A_download_with_an_unreadable_section_keeps_what_the_older_file_has()
    {
        using var game = Start(A.Player(credits: 5, level: 30));
        var copy = SavePacking.Unpack(Saves.SaveGameState());
        copy.Add("totalCredits", "many");
        copy.Add("nickname", "Newest");
        Credits = 6;
        Assert.True(Saves.SaveAndWait());
        Saves.OverrideAndLoadGameData(Stored(copy));
        PlayThroughReload(game);
        Assert.Equal((6, "Newest"), (Credits, Game.nickname));
    }

    [Fact]
    public void A_copy_from_one_servers_cloud_gives_no_identity_for_another()
    {
        const string Planted = "11111111-2222-3333-4444-555555555555";
        using var game = Start(A.Player());
        var copy = SavePacking.Unpack(Saves.SaveGameState());
        copy.Add("userServer", "https://another");
        copy.Add("userID", Planted);
        Saves.OverrideAndLoadGameData(Stored(copy));
        PlayThroughReload(game);
        RequestWrapper.Initialize("https://another");
        Saves.LoadMultiplayerIdFromFile();
        Assert.NotEqual(Planted, Arena.userID);
    }

    [Fact]
    public void Starting_over_makes_a_new_player()
    {
        using var game = Start(A.Player(credits: 5, level: 30));
        var id = Arena.userID;
        Saves.ResetGameState();
        PlayThroughReload(game);
        Assert.Equal((StartingCredits, 0), (Credits, Game.BountyLevel));
        Assert.NotEqual(id, Arena.userID);
    }

    static void PlayThroughReload(Headless game)
    {
        game.PlayUntil(() => Shared.Find<GameplayScene>() is { Loading: false });
        game.Play(seconds: 5);
    }

    void SaveWithCredits(params double[] amounts)
    {
        using var game = Start(A.Player(level: 30));
        Cheats.Instance.disableSaveOnQuit = true;
        foreach (var amount in amounts)
        {
            Credits = amount;
            Saves.SaveToFile(false);
        }
    }

    void ChangeKey(string name, string key, object value) => Change(name, stored =>
    {
        var map = SavePacking.Unpack(GameStateManager.EncodeData(stored));
        map.Add(key, value);
        return Stored(map);
    });

    /// <summary>Removes the number of a save, because older versions of the game did not write any.</summary>
    void RemoveNumber(string file) => Change(Path.GetFileName(file), stored =>
    {
        var map = SavePacking.Unpack(GameStateManager.EncodeData(stored));
        map.Remove(GameSaveRoller.NumberKey);
        return Stored(map);
    });

    void Change(string name, Func<byte[], byte[]> change)
    {
        using var game = Bare();
        SafeFile.Replace(PathOf(name), change(PlayerFiles.Read(name)!), PlayerFiles.WriteTimeUtc(name));
    }
}
