/*
 * Plays arena rounds against a back end in the same process and checks scores, ranks, rivals and
 * what stays in its database. The field game is the player under test, and Companion adds a second
 * player on the same back end. Arena, Game and Events are static, so a world has to be entered
 * before they speak for its player again. Stored and Inspect look past the client at the back
 * end's own tables.
 */
using Vorniks.Backend;

namespace Vorniks.Tests;

public sealed class ArenaBackendTests : ArenaTest
{
    [Fact]
    public void Players_of_one_back_end_meet_in_a_bucket_and_a_tie_has_no_sole_winner()
    {
        var own = game.JoinTournament(score: 0, minutes: 1);
        using (var friend = game.Companion(ArenaSetup.Contender().With(() => Game.nickname = "Olive")))
        {
            Assert.Equal(own.bucketIndex, friend.JoinTournament(score: 400, minutes: 10).bucketIndex);
        }
        game.World.Enter();
        own.currentScore = 400;
        Arena.SendScore();
        game.FinishTournament();

        // Rank 0 belongs to a sole winner and 2 to the second place. Two players who share the top
        // score both get 1.
        Assert.Equal((1, 50), (own.currentRank, own.leaderboard!.Count));
        // The bots carry HunterMark at the start of their names. Without them the two human
        // players remain.
        Assert.Equal(["Pickle", "Olive"],
            own.leaderboard.Select(entry => entry.userName).Where(name => !name.StartsWith(PlayerText.HunterMark)));
        Assert.Equal(own.Reward!.arenaPoints, Events.currentEvent!.GetPlayerScore());
    }

    [Fact]
    public void Nobody_joins_or_scores_in_the_name_of_another()
    {
        // The form is filled in before the companion starts, while Arena.userID still names this
        // player.
        var own = game.JoinTournament(score: 7, minutes: 1);
        (string, string)[] form =
        [
            ("tournamentID", own.tournamentID), ("bucketIndex", $"{own.bucketIndex}"), ("userID", Arena.userID), ("userName", "Thief"),
            ("cups", "0"), ("score", "0"),
        ];
        using (var thief = game.Companion(ArenaSetup.Contender()))
        {
            thief.JoinTournament();
            // Tries both sets of headers with both calls, so four requests have to be refused.
            foreach (var headers in new[] { RequestWrapper.Headers(), RequestWrapper.VersionHeaders() })
                foreach (var call in (string[])["join", "score"])
                {
                    var request = Http.PostForm($"{RequestWrapper.baseUrl}/{call}", form, headers);
                    thief.Step(2);
                    Assert.Contains("error", request.Text);
                }
        }
        game.World.Enter();
        // Scores may fall, so a request that got through would have replaced the 7 with 0.
        Assert.Equal(7, StoredScore());
    }

    [Fact]
    public void A_score_is_cut_to_what_the_time_allows_may_fall_and_stands_after_the_end()
    {
        var own = game.JoinTournament(score: 1_000_000, minutes: 1);
        // One minute of play allows about 120 points, and the million is cut down to that.
        Assert.InRange(StoredScore(), 120, 124);
        Report(20);
        Assert.Equal(20, StoredScore());
        game.FinishTournament();
        Report(99);
        // A report after the end changes nothing in the store, but it must not pass for a lost
        // connection either.
        Assert.Equal((20, true), (StoredScore(), Arena.isConnectionEstablished));

        void Report(int score)
        {
            own.currentScore = score;
            Arena.SendScore();
            game.Step(2);
        }
    }

    [Fact]
    public void Rivals_climb_and_never_fall_and_the_next_ones_match_the_players_best()
    {
        var first = game.JoinTournament(score: 100, minutes: 1);
        var scores = Rivals(first);
        var leaders = new HashSet<string>();
        for (var minute = 0; minute < 55; minute++)
        {
            game.PassTime(TimeSpan.FromMinutes(1));
            // The lookup by key also fails if a rival appears who was not there a minute before,
            // so the field has to stay the same all through the round.
            Assert.All(Rivals(first), rival => Assert.True(rival.Value >= scores[rival.Key]));
            scores = Rivals(first);
            leaders.Add(scores.MaxBy(rival => rival.Value).Key);
        }
        Assert.Equal(49, scores.Count);
        Assert.True(leaders.Count > 1);
        Assert.InRange(scores.Values.Min() / (double)scores.Values.Max(), .25, .35);

        Arena.CollectResults();
        var second = game.JoinTournament();
        game.FinishTournament();
        // At most 24 of the 49 earlier rivals may return, which is less than half.
        Assert.InRange(Rivals(second).Keys.Intersect(scores.Keys).Count(), 0, 24);
        game.Backend.Inspect(world =>
        {
            var settings = ArenaSettings.Of(world.Realm);
            // Converts the player's best of 100 from the first round to the second by the ratio of
            // their usual scores. If that were 1.5, par would be 150 and the best rival would have
            // to score between 126 and 189.
            var par = 100 * settings.UsualScoreOf(4) / settings.UsualScoreOf(0);
            Assert.InRange(Rivals(second).Values.Max(), .84 * par, 1.26 * par);
        });

        static Dictionary<string, int> Rivals(Tournament tournament) =>
            tournament.leaderboard!.Where(entry => entry.userID != Arena.userID).ToDictionary(entry => entry.userID, entry => entry.score);
    }

    /// <summary>
    /// The back end keeps these values in lists that run alongside the client's, so a rule set or
    /// world added on one side alone makes the counts differ.
    /// </summary>
    [Fact]
    public void Every_rule_set_has_its_usual_score_and_every_world_its_par() => game.Backend.Inspect(world => Assert.Equal(
        (Arena.tournamentModels.Count, Arena.arenaTiers.Count),
        (world.Realm.Settings("arena").GetProperty("usualScoreOfModel").GetArrayLength(),
            world.Realm.Settings("arena").GetProperty("parOfWorld").GetArrayLength())));

    [Fact]
    public void A_poll_that_changes_nothing_writes_nothing()
    {
        game.JoinTournament();
        var before = Changes();
        for (var i = 0; i < 3; i++) game.PassTime(TimeSpan.FromSeconds(30));
        Assert.Equal(before, Changes());

        // In SQLite total_changes counts the rows written since the connection was opened, so
        // equal values mean that nothing was written in between.
        long Changes() => Stored($"SELECT total_changes()");
    }

    /// <summary>
    /// The extra .02 minutes are 1.2 seconds, which puts the second case just past minute 55, where
    /// the round is already closed.
    /// </summary>
    [Theory]
    [InlineData(30, TournamentStatus.Active), InlineData(55.02, TournamentStatus.Closed)]
    public void A_clock_that_is_put_back_gives_no_time_back(double minutes, TournamentStatus status)
    {
        var own = game.JoinTournament(score: 1);
        game.PassTime(own.startDate.AddMinutes(minutes) - Clock.Now);
        var left = own.endDate - Clock.Now;
        game.PassTime(TimeSpan.FromMinutes(-20));
        Assert.Equal(status, own.status);
        // The end has to move back together with the clock. If it stood still, the player would
        // gain 20 minutes, or 1200 seconds.
        Assert.Equal(left.TotalSeconds, (own.endDate - Clock.Now).TotalSeconds, tolerance: 3);
    }

    [Fact]
    public void Old_scores_go_as_a_player_plays_on_and_an_absent_rival_keeps_rank_and_prize()
    {
        var own = game.JoinTournament(score: 100, minutes: 1);
        using (var winner = game.Companion(ArenaSetup.Contender()))
        {
            for (var i = 0; i < 13; i++)
            {
                winner.JoinTournament(score: 500 + i, minutes: 10);
                winner.FinishTournament();
                Arena.CollectResults();
                // Raises the event scores stored after the first round a hundredfold, while this
                // player has yet to come back and look at the result.
                if (i == 0) game.Backend.Inspect(world => world.Db.Run($"UPDATE event_scores SET score = score * 100"));
                winner.PassTime(TimeSpan.FromDays(3));
            }
        }
        // The winner has played on for 13 times 3 days by now. This player needs a few steps to
        // catch up with the back end.
        game.PassTime(TimeSpan.Zero);
        game.Step(10);

        // Five recent rounds of the winner remain with a bucket and an entry apiece. The first
        // bucket is kept as well with two entries, because this player has not yet collected its
        // result.
        Assert.Equal((6, 7), (Stored($"SELECT count(*) FROM buckets"), Stored($"SELECT count(*) FROM entries")));
        Assert.Equal(11, Stored($"SELECT count(*) FROM event_scores"));
        Assert.Equal((2, 2, true), (own.currentRank, Events.currentEvent!.GetPlayerRank(), Events.currentEvent.HasPrize));
    }

    [Theory]
    [InlineData(9), InlineData(14)]
    public void However_long_two_players_play_on_the_server_keeps_five_scores_of_each(int rounds)
    {
        using var friend = game.Companion(ArenaSetup.Contender());
        for (var round = 0; round < rounds; round++)
            foreach (var player in new[] { game, friend })
            {
                player.World.Enter();
                player.JoinTournament(score: 5, minutes: 1);
                player.FinishTournament();
                Arena.CollectResults();
            }
        // Two players with five entries each make 10, whatever the number of rounds.
        Assert.Equal(10, Stored($"SELECT count(*) FROM entries"));
    }

    /// <summary>
    /// The player under test signs in before any companion and so has number 1.
    /// </summary>
    long StoredScore() => Stored($"SELECT score FROM entries WHERE player = 1");

    /// <summary>
    /// Inspect returns nothing, so the number is carried out through a local. A query without a
    /// result leaves it null, and reading Value then throws and fails the test.
    /// </summary>
    long Stored(FormattableString sql)
    {
        long? number = null;
        game.Backend.Inspect(world => number = world.Db.Number(sql));
        return number!.Value;
    }
}
