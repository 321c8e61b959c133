using System.Net;
using Vorniks.Backend;
using Vorniks.LocalServices;
using Vorniks.Server;

namespace Vorniks.Tests;

public sealed class ServerTests
{
    [Fact]
    public async Task A_game_logs_in_and_saves_over_a_socket_and_plays_on_when_the_server_is_gone()
    {
        using var backend = new GameBackend(new() { AssetFolder = WorldSetup.FindAssets(), IsServer = true });
        await using var server = await HttpServer.Start(backend, new(IPAddress.Loopback, 0));
        using var game = new HeadlessGame(setup => setup with { Clock = TimeProvider.System }, server: new(server.Urls.Single()));
        A.Player(level: 30).With(() => GameManager.Instance.nickname = "Zoë").Plays(game);

        var isTaken = false;
        LoginManager.Instance.onPlayerProfileChanged += () => isTaken = true;
        LoginManager.Instance.RequestUpdateProfile(callGuildRefresh: false);
        StepUntil(() => isTaken);
        CloudSaveManager.Instance.Enabled = true;
        CloudSaveManager.Instance.Login();
        StepUntil(() => CloudSaveManager.Instance.RemoteData is [_, ..]);
        // However few steps the answers took, the window has to open fully.
        game.Play(seconds: 1);
        Assert.True(game.Sees(CloudCode.Grouped(CloudSaveManager.Instance.Code!)));
        backend.Inspect(world => Assert.Equal("Zoë", PlayerTable.Find(world.Db, 1)!.Name));

        await server.StopAsync();
        game.World.Enter();
        LoginManager.Instance.RequestUpdateProfile(callGuildRefresh: false);
        GameStateManager.Instance.SaveToFile(forceRemoteSave: true);
        StepUntil(() => game.Log.Any(line => line.Text.Contains("Failed to update profile")));
        game.Tap("OK");
        game.Play(seconds: 1);
        Assert.False(GameplayScene.Instance.ModalWindowActive());
        Assert.True(NetworkWatcher.Instance.IsClockTrusted && CloudSaveManager.Instance.Enabled);

        // Slowly, so that a slow server does not let the battle run on to windows of its own.
        void StepUntil(Func<bool> condition) => Assert.True(SpinWait.SpinUntil(() =>
        {
            Thread.Sleep(100);
            game.Step();
            return condition();
        }, TimeSpan.FromMinutes(1)));
    }

    [Theory]
    [InlineData("https://example.org/vorniks/", true)]
    [InlineData("http://127.0.0.1:8470", true)]
    [InlineData("http://192.168.1.4:8470", true)]
    [InlineData("http://[fd00::1]:8470", true)]
    [InlineData("http://attic.local:8470", true)]
    [InlineData("http://example.org", false)]
    [InlineData("http://172.32.0.1", false)]
    [InlineData("https://ann:secret@example.org", false)]
    [InlineData("file:///etc", false)]
    [InlineData("127.0.0.1:8470", false)]
    public void Secrets_cross_the_internet_only_encrypted(string address, bool isTaken) =>
        Assert.Equal(isTaken, RemoteBackend.ParseAddress(address) != null);
}
