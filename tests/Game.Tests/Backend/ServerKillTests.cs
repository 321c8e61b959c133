using System.Diagnostics;
using System.Text.Json;
using Vorniks.Backend;

namespace Vorniks.Tests;

/// <summary>
/// The real server is killed while its players write without pause. The number of each player's cups is the number of their writes.
/// </summary>
public sealed class ServerKillTests : IDisposable
{
    const int Kills = 3, Writers = 8, AnswersBeforeTheKill = 40;

    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("vorniks-");
    readonly long[] answered = new long[Writers];

    public void Dispose() => folder.Delete(recursive: true);

    [Fact]
    public async Task A_server_killed_in_mid_write_opens_whole_and_has_lost_no_answered_write()
    {
        for (var kill = 0; kill < Kills; kill++)
        {
            await WriteAndKill();

            // A server refuses to open a damaged file, whereas a game would set it aside.
            using var backend = new GameBackend(new() { Folder = folder.FullName, AssetFolder = WorldSetup.FindAssets(), IsServer = true });
            backend.Inspect(world => Assert.All(answered, (cups, writer) =>
                Assert.InRange(PlayerTable.Find(world.Db, UserId(writer))!.Cups, cups, cups + 1)));
        }
    }

    static string UserId(int writer) => new Guid(writer, 0, 0, new byte[8]).ToString();

    static async Task<JsonElement> Post(HttpClient client, string path, string form)
    {
        using var answer = (await client.PostAsync(path, new StringContent(form))).EnsureSuccessStatusCode();
        return JsonElement.Parse(await answer.Content.ReadAsByteArrayAsync());
    }

    static async Task<HttpClient> LogIn(Uri address, int writer)
    {
        var client = new HttpClient(new SocketsHttpHandler { UseProxy = false }) { BaseAddress = address };
        client.DefaultRequestHeaders.Add("version_key", "1");
        var login = await Post(client, "auth/login", $"user_id={UserId(writer)}&token=secret");
        client.DefaultRequestHeaders.Authorization = new("Bearer", login.GetProperty("access_token").GetString());
        return client;
    }

    async Task WriteAndKill()
    {
        string[] arguments = ["--listen", "127.0.0.1:0", "--folder", folder.FullName];
        using var server = Process.Start(new ProcessStartInfo(ServerProgramTests.Program, arguments) { RedirectStandardOutput = true })!;
        try
        {
            var address = new Uri((await server.StandardOutput.ReadLineAsync())!.Split(' ').First(word => word.StartsWith("http:")));
            var clients = await Task.WhenAll(Enumerable.Range(0, Writers).Select(writer => LogIn(address, writer)));
            var answers = 0;
            await Task.WhenAll(clients.Select((client, writer) => Write(client, writer, () =>
            {
                if (Interlocked.Increment(ref answers) == AnswersBeforeTheKill) server.Kill();
            })));
            Assert.True(answers >= AnswersBeforeTheKill);
        }
        finally
        {
            server.Kill();
            await server.WaitForExitAsync();
        }
    }

    async Task Write(HttpClient client, int writer, Action onAnswer)
    {
        const string Profile = "avatar_armour_id=a&language=EN&credits=0&stage=1&level=1&max_level=1&vip_points=0&alpha_tier=0";
        try
        {
            while (true)
            {
                var answer = await Post(client, "profile/update", $"{Profile}&vip_extra_kill=0&cups={answered[writer] + 1}");
                Assert.True(answer.GetProperty("ok").GetBoolean());
                answered[writer]++;
                onAnswer();
            }
        }
        catch (HttpRequestException fault) when (fault.StatusCode == null)
        {
            client.Dispose();
        }
    }
}
