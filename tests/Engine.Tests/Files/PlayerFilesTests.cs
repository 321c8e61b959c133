namespace Vorniks.Engine.Tests;

public sealed class PlayerFilesTests
{
    [Fact]
    public void Files_are_replaced_appended_to_and_deleted()
    {
        using var game = new Headless();
        Assert.Null(PlayerFiles.Read("a/b"));
        PlayerFiles.Delete("a/b");
        PlayerFiles.WriteText("a/b", "a much longer text");
        game.Clock.Advance(TimeSpan.FromDays(3));
        PlayerFiles.WriteText("a/b", "é");
        Assert.Equal(Clock.UtcNow, PlayerFiles.WriteTimeUtc("a/b"));
        PlayerFiles.AppendText("a/b", "\n");
        PlayerFiles.AppendText("c/d", "new");
        Assert.Equal(("é\n", 3, "new"), (PlayerFiles.ReadText("a/b"), PlayerFiles.Length("a/b"), PlayerFiles.ReadText("c/d")));
        Assert.Equal(["a/b"], PlayerFiles.List("a"));
        PlayerFiles.Delete("a/b");
        Assert.False(PlayerFiles.Exists("a/b"));
    }

    [Theory]
    [InlineData("")]
    [InlineData("../x")]
    [InlineData("a/../../x")]
    [InlineData("a/.. /x")]
    [InlineData("/tmp/x")]
    [InlineData(@"..\x")]
    [InlineData("C:x")]
    [InlineData("x\0")]
    public void Names_cannot_leave_the_folder(string name)
    {
        using var game = new Headless();
        Assert.Throws<ArgumentException>(() => PlayerFiles.WriteText(name, "x"));
        Assert.Throws<ArgumentException>(() => PlayerFiles.Read(name));
    }

    [Fact]
    public void What_cannot_be_read_or_written_is_reported_and_leaves_nothing_behind()
    {
        using var game = new Headless();
        Directory.CreateDirectory(PlayerFiles.PathOf("save"));
        Assert.True(SafeFile.IsDiskError(Record.Exception(() => PlayerFiles.Read("save"))));
        Assert.True(SafeFile.IsDiskError(Record.Exception(() => PlayerFiles.WriteText("save", "x"))));
        Assert.Empty(Directory.GetFiles(PlayerFiles.Folder));
    }

    [Fact]
    public void Strays_of_a_dead_game_go_but_not_what_a_living_one_is_writing()
    {
        using var game = new Headless();
        var folder = Directory.CreateDirectory(Path.Combine(game.World.Setup.PlayerFolder, "a")).FullName;
        File.WriteAllText(Path.Combine(folder, "save"), "");
        File.WriteAllText(Path.Combine(folder, "save.1.unfinished"), "");
        using var busy = File.Create(Path.Combine(folder, "save.2.unfinished"));
        Assert.Equal(["a/save", "a/save.2.unfinished"], PlayerFiles.List("a"));
    }

    [Fact]
    public void A_reader_never_sees_half_of_what_another_thread_writes()
    {
        using var game = new Headless();
        var path = PlayerFiles.PathOf("save");
        PlayerFiles.Write("save", new byte[200_000]);
        var writer = new Thread(() =>
        {
            for (byte round = 1; round <= 20; round++) SafeFile.Replace(path, Enumerable.Repeat(round, 200_000).ToArray());
        });
        writer.Start();
        while (writer.IsAlive && !OperatingSystem.IsWindows())
        {
            var seen = PlayerFiles.Read("save")!;
            Assert.Equal(200_000, seen.AsSpan().Count(seen[0]));
        }
        writer.Join();
        Assert.Equal(20, PlayerFiles.Read("save")![0]);
    }
}
