using System.Diagnostics;
using System.Net;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Vorniks.Backend;
using Vorniks.Server;

namespace Vorniks.Benchmarks;

/// <summary>
/// Compares a server on disk, whose players are all in one tournament and one event, with a Kestrel server that does nothing. Both listen
/// on loopback only, and each kind of call is made for a few seconds.
/// </summary>
static class CrowdedServer
{
    const int Players = 100_000, BucketSize = 50, Callers = 64, MostCallsEach = 20_000;

    static readonly TimeSpan WarmUp = TimeSpan.FromSeconds(2), Length = TimeSpan.FromSeconds(3);

    public static async Task Measure()
    {
        var folder = Directory.CreateTempSubdirectory("vorniks-");
        using (var backend = new GameBackend(new() { Folder = folder.FullName, AssetFolder = WorldSetup.FindAssets(), IsServer = true }))
        {
            var round = "";
            backend.Inspect(world => round = Populate(world));
            var liveEvent = JsonElement.Parse((await backend.Send(new("GET", "/events/current"))).Body).GetProperty("id");
            await using var empty = await StartEmpty();
            await using var server = await HttpServer.Start(backend, new(IPAddress.Loopback, 0));

            Figure.EmptyCalls.Tell(await CallsPerSecond(empty, Board));
            Figure.Boards.Tell(await CallsPerSecond(server, Board));
            Figure.Scores.Tell(await CallsPerSecond(server, player => new(HttpMethod.Post, "score")
            {
                Content = new StringContent($"userID={UserId(player)}&userName=Zorbo&score={Random.Shared.Next(60)}"
                    + $"&tournamentID={round}&bucketIndex={BucketOf(player)}"),
            }));
            Figure.EventBoards.Tell(await CallsPerSecond(server, player =>
                new(HttpMethod.Get, $"events/leaderboard?event_id={liveEvent}&user_id={UserId(player)}")));

            HttpRequestMessage Board(int player) => new(HttpMethod.Get, $"info?id={round}&bucketIndex={BucketOf(player)}");
        }
        folder.Delete(recursive: true);
    }

    static string UserId(int player) => new Guid(player, 0, 0, new byte[8]).ToString();

    static string Token(int player) => $"token-{player}";

    static int BucketOf(int player) => 1 + player / BucketSize;

    /// <returns>The id of the tournament.</returns>
    static string Populate(Request world)
    {
        var (db, chance) = (world.Db, new Random(1));
        for (var player = 0; player < Players; player++)
        {
            var (name, hash) = ($"Player {player}", SHA256.HashData(Encoding.UTF8.GetBytes(Token(player))));
            db.Run($"INSERT INTO players (id, user_id, secret_hash, last_seen) VALUES ({player}, {UserId(player)}, {hash}, {world.Now})");
            db.Run($"INSERT INTO tokens (hash, player) VALUES ({hash}, {player})");
            db.Run($"INSERT OR IGNORE INTO buckets (id, round, best_rival) VALUES ({BucketOf(player)}, 0, 50)");
            db.Run($"""
                INSERT INTO entries (player, round, bucket, joined_at, name, score)
                VALUES ({player}, 0, {BucketOf(player)}, 0, {name}, {chance.Next(60)})
                """);
            db.Run($"INSERT INTO event_scores (event, player, name, score) VALUES (0, {player}, {name}, {chance.Next(1, 300)})");
        }
        return $"{world.Realm.Tag}-0";
    }

    static async Task<WebApplication> StartEmpty()
    {
        var builder = WebApplication.CreateEmptyBuilder(new());
        builder.WebHost.UseKestrelCore().ConfigureKestrel(kestrel => kestrel.Listen(IPAddress.Loopback, 0));
        var empty = builder.Build();
        empty.Run(_ => Task.CompletedTask);
        await empty.StartAsync();
        return empty;
    }

    static async Task<double> CallsPerSecond(WebApplication server, Func<int, HttpRequestMessage> callOf)
    {
        using var client = new HttpClient(new SocketsHttpHandler { UseProxy = false }) { BaseAddress = new(server.Urls.Single()) };
        await CallFor(WarmUp);
        return await CallFor(Length);

        async Task<double> CallFor(TimeSpan length)
        {
            var watch = Stopwatch.StartNew();
            var made = await Task.WhenAll(Enumerable.Range(0, Callers).Select(async _ =>
            {
                var calls = 0;
                for (; calls < MostCallsEach && watch.Elapsed < length; calls++) await Call(Random.Shared.Next(Players));
                return calls;
            }));
            return made.Sum() / watch.Elapsed.TotalSeconds;
        }

        async Task Call(int player)
        {
            using var call = callOf(player);
            call.Headers.Authorization = new("Bearer", Token(player));
            call.Headers.Add("version_key", "1");
            using var answer = (await client.SendAsync(call)).EnsureSuccessStatusCode();
            var body = await answer.Content.ReadAsByteArrayAsync();
            if (body.StartsWith("{\"error\""u8)) throw new InvalidOperationException($"{call.RequestUri}: {Encoding.UTF8.GetString(body)}");
        }
    }
}
