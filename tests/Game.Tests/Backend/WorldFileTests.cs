using System.Collections.Concurrent;
using System.Text;
using Vorniks.Backend;

namespace Vorniks.Tests;

/// <summary>A back end that is stored on disk and has its own thread.</summary>
public sealed class WorldFileTests : IDisposable
{
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(20);

    readonly string folder = Directory.CreateTempSubdirectory("vorniks-").FullName;
    readonly ManualClock clock = new();
    readonly ConcurrentQueue<string> log = [];
    Func<string, long?> freeSpace = WorldFile.FreeSpace;
    int recoveries;

    string Path => System.IO.Path.Combine(folder, WorldFile.Name);

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public async Task Calls_that_come_together_are_all_kept_and_no_secret_is()
    {
        Caller[] callers;
        using (var backend = Start())
        {
            Assert.Empty(Directory.GetFiles(folder));
            callers = [.. Enumerable.Range(0, 200).Select(_ => new Caller(backend))];
            var outcomes = await Task.WhenAll(callers.Select((caller, i) => caller.Login("top-secret", version: i % 4 == 0 ? "0" : "1")));
            Assert.Equal(150, outcomes.Count(outcome => outcome == "ok"));
        }
        Assert.Equal(150, Players());
        var stored = Encoding.Latin1.GetString(File.ReadAllBytes(Path));
        Assert.DoesNotContain("top-secret", stored);
        Assert.DoesNotContain(callers[1].Authorization!["Bearer ".Length..], stored);
    }

    [Theory]
    [InlineData(0, true, 1)]
    [InlineData(5000, true, 1)]
    [InlineData(5000, false, 0)]
    public async Task A_damaged_file_is_set_aside_for_the_days_copy_or_a_new_world(int length, bool isCopyWhole, int survivors)
    {
        await LogInSomebody();
        await LogInSomebody();
        await LogInSomebody();
        Spoil(Path, length);
        if (!isCopyWhole) Spoil(System.IO.Path.Combine(folder, WorldFile.CopyName), length);

        using (var server = Start(isServer: true)) Assert.True(WorldFile.IsDamage(Assert.ThrowsAny<Exception>(server.Open)));
        Assert.Equal("ok", await LogInSomebody());
        Assert.Equal((survivors, 1), (Math.Min(Players() - 1, 1), recoveries));
        Assert.Equal(length, new FileInfo(Directory.GetFiles(folder, "damaged-world-*.db").Single()).Length);
    }

    [Fact]
    public async Task The_journal_of_a_damaged_world_stays_out_of_its_copy()
    {
        await LogInSomebody();
        clock.Advance(TimeSpan.FromDays(2));
        await LogInSomebody();
        var (journal, kept) = (Path + "-wal", System.IO.Path.Combine(folder, "kept"));
        using (var killed = Start())
        {
            await new Caller(killed).Login();
            File.Copy(journal, kept);
        }
        File.Move(kept, journal);
        Spoil(Path, 0);
        Assert.Equal("ok", await LogInSomebody());
        Assert.InRange(Players(), 2, 3);
    }

    [Fact]
    public async Task An_upgrade_that_breaks_off_is_made_by_the_next_start()
    {
        await LogInSomebody();
        // Restores the state of version 7, plus an index that makes the upgrade fail after its first table.
        Change("DROP TABLE foundings; DELETE FROM migrations WHERE number = 8");
        Assert.Equal("503", await LogInSomebody());
        Change("DROP INDEX claims_of_player");
        Assert.Equal(("ok", 2), (await LogInSomebody(), Players()));

        void Change(string script)
        {
            using var db = new Database(Path);
            db.RunScript(script);
        }
    }

    [Fact]
    public async Task A_world_that_stays_open_is_copied_every_day_and_goes_on_when_it_cannot_be()
    {
        var (copy, birth) = (System.IO.Path.Combine(folder, WorldFile.CopyName), clock.GetUtcNow().UtcDateTime);
        using var backend = Start();
        foreach (var (hours, copiedAfter) in new[] { (0, 0), (23, 0), (2, 25), (1, 25), (24, 50) })
        {
            clock.Advance(TimeSpan.FromHours(hours));
            await new Caller(backend).Login();
            if (copiedAfter == 0) Assert.False(File.Exists(copy));
            else Assert.True(SpinWait.SpinUntil(() => File.GetLastWriteTimeUtc(copy) == birth.AddHours(copiedAfter), Patience));
        }
        Assert.InRange(Players(copy), 4, 5);

        Directory.CreateDirectory(copy + ".new");
        clock.Advance(TimeSpan.FromDays(1));
        Assert.True(SpinWait.SpinUntil(() => new Caller(backend).Login().Result != "ok" || !log.IsEmpty, Patience));
        Assert.Equal(("ok", 1), (await new Caller(backend).Login(), log.Count));
    }

    [Fact]
    public async Task A_copy_that_fails_takes_no_room_and_one_without_room_is_not_begun()
    {
        var copy = System.IO.Path.Combine(folder, WorldFile.CopyName);
        Directory.CreateDirectory(copy);
        using var backend = Start(isServer: true);
        var ann = new Caller(backend);
        await ann.Login();
        for (var day = 1; day <= 2; day++)
        {
            if (day == 2)
            {
                Directory.Delete(copy);
                Assert.True(freeSpace(folder) > 0);
                freeSpace = _ => 2 * new FileInfo(Path).Length - 1;
            }
            clock.Advance(TimeSpan.FromDays(1.1));
            Assert.True(SpinWait.SpinUntil(() => ann.Login().Result != "ok" || log.Count == day, Patience));
            Assert.Equal(("ok", day), (await ann.Login(), log.Count));
            Assert.Empty(Directory.GetFiles(folder, "*copy*"));
        }
    }

    [Fact]
    public async Task Nobody_waits_for_the_days_copy()
    {
        using (var before = Start())
            before.Inspect(world => world.Db.Run($"CREATE TABLE ballast AS SELECT randomblob({60 << 20})"));
        clock.Advance(TimeSpan.FromDays(2));
        using var backend = Start(isServer: true);
        Assert.Equal(("ok", false), (await new Caller(backend).Login(), File.Exists(System.IO.Path.Combine(folder, WorldFile.CopyName))));
    }

    [Fact]
    public void A_change_from_outside_cannot_slip_between_the_reading_and_the_writing_of_a_call()
    {
        using var backend = Start(isServer: true);
        backend.Open();
        using var operators = new Database(Path);
        backend.Inspect(world =>
        {
            var seed = world.Db.Number($"SELECT seed FROM world");
            Assert.ThrowsAny<Exception>(() => operators.Run($"UPDATE world SET seed = 1"));
            world.Db.Run($"UPDATE world SET seed = {seed}");
        });
        Assert.Equal(1, operators.Run($"UPDATE world SET seed = 1"));
    }

    [Fact]
    public async Task A_world_that_was_put_back_gives_out_no_number_that_a_saved_game_remembers()
    {
        await LogInSomebody();
        var copy = File.ReadAllBytes(Path);
        var before = NewRewards();
        clock.Advance(TimeSpan.FromHours(2));
        File.WriteAllBytes(Path, copy);
        Assert.Empty(before.Intersect(NewRewards()));

        // The game needs these numbers to fit into 31 bits, even after the clock was once far ahead.
        clock.Advance(TimeSpan.FromDays(36_500));
        Assert.All(NewRewards(), number => Assert.InRange(number, 1, int.MaxValue));

        List<long> NewRewards()
        {
            using var backend = Start();
            List<long> numbers = [];
            backend.Inspect(world =>
            {
                for (var i = 0; i < 3; i++)
                    numbers.Add(world.Db.Insert($"INSERT INTO hunt_rewards (player, tier, shards) VALUES (1, 1, 1)"));
            });
            return numbers;
        }
    }

    [Fact]
    public async Task Only_their_owner_may_read_the_files()
    {
        await LogInSomebody();
        clock.Advance(TimeSpan.FromDays(2));
        using var backend = Start();
        await new Caller(backend).Login();
        Assert.True(SpinWait.SpinUntil(() => File.Exists(System.IO.Path.Combine(folder, WorldFile.CopyName)), Patience));
        foreach (var file in Directory.GetFiles(folder))
            if (!OperatingSystem.IsWindows()) Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(file));
    }

    [Fact]
    public async Task A_newer_file_is_left_untouched()
    {
        using (var newer = Start()) newer.Inspect(world => world.Db.Run($"INSERT INTO migrations VALUES (999)"));
        var before = File.ReadAllBytes(Path);
        Assert.Equal("503", await LogInSomebody());
        Assert.Equal(before, File.ReadAllBytes(Path));
    }

    [Fact]
    public async Task A_locked_file_is_no_damage_and_is_tried_again_after_a_minute()
    {
        using var backend = Start();
        var ann = new Caller(backend);
        await ann.Login();
        using (var intruder = new Database(Path))
        {
            intruder.RunScript("BEGIN IMMEDIATE");
            Assert.Equal("503", await ann.UpdateProfile());
        }
        Assert.Equal("503", await ann.UpdateProfile());
        clock.Advance(TimeSpan.FromMinutes(1));
        Assert.Equal(("ok", 1, 0), (await ann.UpdateProfile(), log.Count, recoveries));
    }

    GameBackend Start(bool isServer = false) => new(new()
    {
        Folder = folder, AssetFolder = WorldSetup.FindAssets(), Clock = clock, IsServer = isServer, FreeSpace = path => freeSpace(path),
        Log = (text, _) => log.Enqueue(text), Recovered = () => recoveries++,
    });

    async Task<string> LogInSomebody()
    {
        using var backend = Start();
        return await new Caller(backend).Login();
    }

    int Players(string? file = null)
    {
        using var db = new Database(file ?? Path);
        return (int)db.Number($"SELECT count(*) FROM players")!;
    }

    static void Spoil(string file, int length) => File.WriteAllBytes(file, File.ReadAllBytes(file)[..length]);
}
