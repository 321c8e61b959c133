using System.Text.Json;

namespace Vorniks.Tests;

public sealed class TournamentModelTests() : GameTest(A.Player())
{
    [Theory]
    [InlineData(11, "10 9 8", 0, 0)]
    [InlineData(10, "10 9 8", 1, 1)]
    [InlineData(9, "10 9 8", 2, 2)]
    [InlineData(9, "9 10 9 10", 3, 2)]
    [InlineData(0, "10 9 8", 4, 3)]
    [InlineData(5, "", 1, 1)]
    public void The_player_stands_first_among_equals_and_wins_only_alone(int score, string others, int rank, int rewardTier)
    {
        var tournament = Ranked(score, others.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(int.Parse));
        Assert.Equal((rank, rewardTier), (tournament.currentRank, Arena.GetRewardsTierForRank(tournament.currentRank)));
    }

    [Fact]
    public void A_long_board_is_cut_and_keeps_the_player()
    {
        var tournament = Ranked(30, Enumerable.Range(1, 149));
        Assert.Equal((100, 100, Arena.userID), (tournament.leaderboard!.Count, tournament.currentRank, tournament.leaderboard[^1].userID));
        Assert.Null(Arena.GetArenaRewardAtTier(Arena.GetRewardsTierForRank(101)));
    }

    [Theory]
    [InlineData(99, 49, "[1] 2 3 4 5 6 7 8 ...")]
    [InlineData(48, 49, "1 [2] 2 4 5 6 7 8 ...")]
    [InlineData(30, 49, "1 2 3 4 ... 18 19 [20] 20 ...")]
    [InlineData(0, 49, "1 2 3 4 ... 47 48 49 [50]")]
    [InlineData(0, 2, "1 2 [3] - - - - -")]
    [InlineData(0, 6, "1 2 3 4 ... 5 6 [7] -")]
    public void The_list_shows_the_leaders_and_the_ranks_around_the_player(int score, int rivals, string expected)
    {
        Ranked(score, Enumerable.Range(1, rivals));
        var list = new LeaderboardModule();
        list.RefreshLeaderboard();
        Assert.Equal(expected, string.Join(' ', list.Children.Where(row => row.Active).Select(row => row switch
        {
            LeaderboardEntry { RankLabel.Text: "" } => "-",
            LeaderboardEntry entry => string.Format(entry.Selected ? "[{0}]" : "{0}", entry.RankLabel.Text.TrimEnd('.')),
            _ => "...",
        })));
    }

    [Theory]
    [InlineData(2, "2 / 3 wins")]
    [InlineData(3, "3 wins")]
    public void A_prize_of_a_world_counts_the_wins_up_to_it(int wins, string told)
    {
        var world = Arena.arenaTiers[0];
        (world.nbWins, world.exclusiveItemsWins) = (wins, [3]);
        Assert.Contains(told, Figures(new ArenaTierModule(0), module => module.UpdateCurrentState()));
    }

    [Theory]
    [InlineData(0, "[Winner] Rank 1 (shared) Ranks 2 to 3 Ranks 4 to 10")]
    [InlineData(10, "Winner Rank 1 (shared) Ranks 2 to 3 [Ranks 4 to 10]")]
    [InlineData(50, "Winner ... Ranks 21 to 30 Ranks 31 to 45 [Ranks 46 to 50]")]
    [InlineData(101, "Winner ... Ranks 21 to 30 Ranks 31 to 45 Ranks 46 to 50")]
    public void The_rewards_show_what_the_rank_earns(int rank, string expected)
    {
        ArenaSetup.MakeUpTournament().currentRank = rank;
        var list = Scene.uiRoot.Add(new RewardsModule(4) { showCurrentRank = true });
        list.RefreshRewards();
        Assert.Equal(expected, string.Join(' ', list.Children.Where(row => row.Active).Select(row =>
            row is RewardsEntry entry ? string.Format(entry.Selected ? "[{0}]" : "{0}", entry.FindBelow<Label>()!.Text) : "...")));
    }

    [Fact]
    public void Two_prizes_take_turns_once_the_second_is_won()
    {
        var tier = new ArenaTier { exclusiveItems = ["a", "b"], exclusiveItemsWins = [1, 5] };
        Assert.Equal("aaaabbaba", string.Concat(Enumerable.Range(0, 9).Select(wins =>
        {
            tier.nbWins = wins;
            return tier.currentExclusiveItem;
        })));
    }

    [Fact]
    public void Cups_open_worlds_and_prizes_open_their_places()
    {
        Assert.Equal([0, 1, 1, 9], new long[] { 39, 40, 109, long.MaxValue }.Select(cups =>
        {
            Arena.arenaPoints = cups;
            return Arena.GetMaxUnlockedArenaTierIndex();
        }));
        Own("Generic Weapon 2");
        Assert.Equal((false, true), (ArenaTier.IsBackgroundUnlocked("tin-bowl"), ArenaTier.IsBackgroundUnlocked("desert")));
        Own("Generic Armor 2");
        Assert.True(ArenaTier.IsBackgroundUnlocked("tin-bowl"));
    }

    [Fact]
    public void Wins_are_saved_under_the_index_of_their_world()
    {
        Arena.arenaTiers[0].nbWins = 3;
        Assert.Equal(3, SavePacking.Unpack(Saves.SaveGameState())["nbWinsArena_0"].AsLong());
    }

    [Fact]
    public void A_node_adds_shards_and_an_artefact_cups()
    {
        Learn("Shard hunter", 50);
        Found("arena_cups_artefact", initial: 10);
        Assert.Equal((45, 27), (Arena.GetArenaRewardAtTier(3)!.shards, Arena.GetArenaRewardAtTier(1)!.arenaPoints));
    }

    [Fact]
    public void Arena_monsters_start_at_the_players_strength_and_catch_up_when_it_grows()
    {
        var tournament = ArenaSetup.MakeUpTournament();
        tournament.InitTournament();
        AssertAbout(Game.arenaInitialHeroLife, HeroLasts());
        AssertAbout(.5, BossLasts());

        tournament.currentScore = 3;
        Own("Generic Weapon 1", level: 200);
        Own("Generic Armor 1", level: 200);
        Arena.CheckArenaMonsterDPS();
        Arena.CheckArenaMonsterLife();
        AssertAbout(Game.arenaMaxHeroLife, HeroLasts());
        AssertAbout(Game.arenaMinMonsterLife, BossLasts());

        tournament.currentScore = 30;
        var grown = (tournament.baseMonsterDPS, tournament.baseMonsterLife);
        Arena.CheckArenaMonsterDPS();
        Arena.CheckArenaMonsterLife();
        Assert.Equal(grown, (tournament.baseMonsterDPS, tournament.baseMonsterLife));

        static double HeroLasts() =>
            Game.GetReferenceArenaLife(false) / Arena.GetArenaDPSForLevel(Game.tournamentLevel) / Game.bossDmgMultiplier;

        static double BossLasts() =>
            Arena.GetArenaLifeForLevel(Game.tournamentLevel) * Game.bossLifeMultiplier / Game.GetReferenceArenaDPS(7, false);
    }

    static Tournament Ranked(int score, IEnumerable<int> others)
    {
        var tournament = ArenaSetup.MakeUpTournament(score);
        var board = others.Select((points, i) => new { userName = "Rival", userID = $"rival {i}", score = points });
        tournament.UpdateLeaderboard(new(JsonSerializer.SerializeToElement(board)));
        return tournament;
    }
}
