using Status = Vorniks.GameEvent.Status;

namespace Vorniks.Tests;

/// <summary>Checks what the window of a live event says about a player who has 112 points, needs 50, and is on rank 8.</summary>
public sealed class EventFigureTests : GameTest
{
    [Fact]
    public void The_main_page_tells_points_rank_and_the_next_step()
    {
        Open(A.Player(level: 400), Status.Active);
        Assert.True(game.Sees("Points: 112") && game.Sees("Rank 8") && game.Sees("50 / 50"));
        Assert.True(game.Sees("Next step: Champion pays 20X Mystery chest, Damage x16.") && game.Sees("Damage x8"));
    }

    [Fact]
    public void A_low_rank_is_shown_by_its_range()
    {
        Open(A.Player(level: 400), Status.Active, rank: 300);
        Assert.True(game.Sees("Top 10") && game.Sees("Top 1000") && !game.Sees("Top 50"));
    }

    [Theory]
    [InlineData(Status.Created, "still decorating")]
    [InlineData(Status.Active, null)]
    [InlineData(Status.PendingResult, "I count")]
    [InlineData(Status.Closed, "What a party")]
    public void The_host_says_how_far_the_event_is_and_no_last_one_is_offered_before_there_was_one(Status status, string? said)
    {
        Open(A.Player(level: 400), status);
        string[] sayings = ["still decorating", "I count", "What a party"];
        Assert.Equal(said, sayings.SingleOrDefault(game.Sees));
        Assert.False(game.Sees("Last one"));
    }

    [Fact]
    public void A_beginner_is_told_the_level_that_opens_events()
    {
        Open(A.Player(level: 20), Status.Created);
        Assert.True(game.Sees($"Opens at level {Game.GetFeatureUnlockLevel("events")}"));
    }

    void Open(DescribedPlayer player, Status status, int rank = 8)
    {
        Start(player);
        game.Play(seconds: 1);
        var shown = GameEvent.MakeTestEvent();
        (shown.status, shown.endDate) = (status, Clock.Now.AddDays(1));
        shown.leaderboard!.playerEntry = shown.leaderboard.playerEntry! with { rank = rank };
        Events.currentEvent = shown;
        EventView.Instance.Show();
        game.Step(3);
    }
}
