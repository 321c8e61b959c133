using System.Collections.Concurrent;
using System.Text;
using Vorniks.Backend;

namespace Vorniks.Tests;

/// <summary>The back end on a disk, with its own thread.</summary>
public sealed class WorldFileTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("vorniks-").FullName;
    readonly ManualClock clock = new();
    readonly ConcurrentQueue<string> log = [];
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
        Assert.Equal((survivors + 1, 1), (Players(), recoveries));
        Assert.Equal(length, new FileInfo(Directory.GetFiles(folder, "damaged-world-*.db").Single()).Length);
    }

    [Fact]
    public async Task A_world_that_stays_open_is_copied_every_day_and_goes_on_when_it_cannot_be()
    {
        var copy = System.IO.Path.Combine(folder, WorldFile.CopyName);
        using var backend = Start();
        foreach (var (hours, copied) in new[] { (0, 0), (23, 0), (2, 2), (1, 2), (24, 4) })
        {
            clock.Advance(TimeSpan.FromHours(hours));
            await new Caller(backend).Login();
            Assert.Equal(copied, File.Exists(copy) ? Players(copy) : 0);
        }

        Directory.CreateDirectory(copy + ".new");
        clock.Advance(TimeSpan.FromDays(1));
        Assert.Equal(("ok", "ok", 1, 4), (await new Caller(backend).Login(), await new Caller(backend).Login(), log.Count, Players(copy)));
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
        Folder = folder, AssetFolder = WorldSetup.FindAssets(), Clock = clock, IsServer = isServer,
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
