using System.Diagnostics;
using Vorniks.Backend;
using Vorniks.Server;

namespace Vorniks.Tests;

/// <summary>Checks the messages that the server program prints for the person who runs it.</summary>
public sealed class ServerProgramTests : IDisposable
{
    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("vorniks-");

    public static string Program => Path.ChangeExtension(typeof(HttpServer).Assembly.Location, OperatingSystem.IsWindows() ? ".exe" : null);

    string World => Path.Combine(folder.FullName, WorldFile.Name);

    public void Dispose() => folder.Delete(recursive: true);

    [Theory]
    [InlineData(0, "--delete PLAYER_ID", "--help")]
    [InlineData(2, "Unknown argument \"--ports 5\".", "--ports", "5")]
    [InlineData(1, "Nobody in {folder} has the id ann", "--delete", "ann")]
    public async Task It_says_what_it_makes_of_its_arguments_and_begins_no_world(int code, string words, params string[] arguments)
    {
        Assert.Equal((code, true), await Run(words, arguments));
        Assert.Empty(folder.GetFiles());
    }

    [Fact]
    public async Task A_damaged_world_is_named_with_its_cure()
    {
        File.WriteAllText(World, "no world");
        Assert.Equal((1, true), await Run($"{World} is damaged. Put a backup or world.copy.db in its place"));
    }

    [Theory]
    [InlineData("Ann")]
    [InlineData("")]
    public async Task A_player_is_deleted_while_the_server_runs(string name)
    {
        using var server = new GameBackend(new() { Folder = folder.FullName, AssetFolder = WorldSetup.FindAssets(), IsServer = true });
        var ann = new Caller(server);
        await ann.Login();
        await ann.UpdateProfile($"user_name={name}");
        Assert.Equal((0, true), await Run($"Z {(name == "" ? ann.UserId : name)} is deleted", "--delete", ann.UserId));
        Assert.Equal("AUT002", await ann.UpdateProfile());
    }

    /// <summary>A limit on file sizes simulates the full disk: the first table does not fit.</summary>
    [Fact]
    public async Task A_first_start_on_a_full_disk_names_the_room_that_is_left_and_does_not_stand_in_the_way_of_the_next()
    {
        if (OperatingSystem.IsWindows()) return;
        string[] command = ["-c", "trap '' XFSZ; ulimit -f 1; exec \"$0\" \"$@\"", Program, "--folder", folder.FullName];
        // Without this setting, the runtime itself would need a larger file.
        var start = new ProcessStartInfo("sh", command)
        {
            Environment = { ["DOTNET_EnableWriteXorExecute"] = "0" }, RedirectStandardError = true,
        };
        using (var server = Process.Start(start)!)
        {
            Assert.Matches(@"The server cannot run: .* The disk has \d+ MB left\.", await server.StandardError.ReadToEndAsync());
            await server.WaitForExitAsync();
            Assert.Equal(1, server.ExitCode);
        }
        using var backend = new GameBackend(new() { Folder = folder.FullName, AssetFolder = WorldSetup.FindAssets(), IsServer = true });
        backend.Open();
    }

    async Task<(int Code, bool HasSaidSo)> Run(string words, params string[] arguments)
    {
        var start = new ProcessStartInfo(Program, [.. arguments, .. arguments is ["--help"] ? (string[])[] : ["--folder", folder.FullName]])
        {
            RedirectStandardOutput = true, RedirectStandardError = true,
        };
        using var program = Process.Start(start)!;
        var said = await program.StandardOutput.ReadToEndAsync() + await program.StandardError.ReadToEndAsync();
        await program.WaitForExitAsync();
        return (program.ExitCode, said.Contains(words.Replace("{folder}", folder.FullName)));
    }
}
