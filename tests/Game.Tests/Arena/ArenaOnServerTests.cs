/*
 * Runs two headless games against a real HTTP server on the loopback address and follows one round
 * from joining to the reward. Joins signs a player in, Reports sends a score and waits until it is
 * stored, and PollsUntil waits for news from the back end. The test moves the back end's clock by
 * hand between these steps. Both games live in one process and share static state, so a game's
 * world is entered before Arena is used for it.
 */
using System.Net;
using Vorniks.Backend;
using Vorniks.LocalServices;
using Vorniks.Server;

namespace Vorniks.Tests;

public sealed class ArenaOnServerTests
{
    [Fact]
    public async Task Two_players_race_in_one_bucket_over_sockets_and_each_is_paid_by_rank()
    {
        // The games use the real time, like the server's Date header. They only learn from the back end, which has its own clock, that a
        // round is closed.
        var clock = new ManualClock(DateTime.UtcNow);
        using var backend = new GameBackend(new() { AssetFolder = WorldSetup.FindAssets(), IsServer = true, Clock = clock });
        // Port 0 lets the system choose a free port, which the games then learn from server.Urls.
        await using var server = await HttpServer.Start(backend, new(IPAddress.Loopback, 0));
        // Locals declared with using are disposed in reverse order, so both games end before the
        // server, and the server before its back end.
        using var zoe = Joins("Zoë");
        using var olive = Joins("Olive");

        // The back end cuts a score to what the elapsed time allows, so ten minutes must pass
        // before 500 and 400 can count in full.
        clock.Advance(TimeSpan.FromMinutes(10));
        Reports(zoe, 500);
        Reports(olive, 400);
        // Brings the round to 60 minutes, which closes it. Both scores are stored by then, because
        // Reports has waited for them.
        clock.Advance(TimeSpan.FromMinutes(50));

        // Ranks go from 0 for a sole winner to 2 for the second place, since 1 stands for a shared
        // first place.
        foreach (var (game, rank) in ((HeadlessGame, int)[])[(zoe, 0), (olive, 2)])
        {
            PollsUntil(game, () => Arena.currentTournament!.serverStatus == TournamentStatus.Closed);
            var ended = Arena.currentTournament!;
            Assert.Equal((rank, 50), (ended.currentRank, ended.leaderboard!.Count));
            Assert.Equal([("Zoë", 500), ("Olive", 400)], ended.leaderboard.Take(2).Select(entry => (entry.userName, entry.score)));

            var cups = ended.Reward!.arenaPoints;
            Arena.CollectResults();
            // The player is new, so the cups of this one round are the whole balance.
            Assert.Equal(cups, Arena.arenaPoints.Get());
            PollsUntil(game, () => Events.currentEvent?.GetPlayerScore() == cups);
        }

        HeadlessGame Joins(string name)
        {
            var game = new HeadlessGame(setup => setup with { Clock = TimeProvider.System }, server: new(server.Urls.Single()));
            ArenaSetup.Contender().With(() => Game.nickname = name).Plays(game);
            StepUntil(game, () => Login.isAuthenticated && Arena.currentTournament is { status: TournamentStatus.Active });
            Arena.JoinCurrentTournament();
            StepUntil(game, () => Arena.currentTournament!.TournamentJoined);
            return game;
        }

        void Reports(HeadlessGame game, int score)
        {
            game.World.Enter();
            Arena.currentTournament!.currentScore = score;
            Arena.SendScore();
            StepUntil(game, () =>
            {
                long? stored = null;
                // The query yields null until a row with this score exists, which is what keeps
                // the loop waiting.
                backend.Inspect(world => stored = world.Db.Number($"SELECT 1 FROM entries WHERE score = {score}"));
                return stored != null;
            });
        }
    }

    static void PollsUntil(HeadlessGame game, Func<bool> condition)
    {
        game.World.Enter();
        // Asks for fresh data at once instead of waiting for the next regular poll.
        Arena.forceRefresh = Events.forceRefresh = true;
        StepUntil(game, condition);
    }

    /// <summary>
    /// Steps the game before every look at the condition, since answers from the server are taken
    /// in by stepping. After one minute of real time SpinUntil returns false and the test fails
    /// instead of hanging.
    /// </summary>
    static void StepUntil(HeadlessGame game, Func<bool> condition) => Assert.True(SpinWait.SpinUntil(() =>
    {
        game.Step();
        return condition();
    }, TimeSpan.FromMinutes(1)));
}
