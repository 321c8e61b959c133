namespace Vorniks.Engine.Tests;

public sealed class WorldStepTests : WorldTest
{
    [Theory]
    [InlineData(59, false)]
    [InlineData(61, true)]
    public void A_long_gap_between_steps_is_a_pause_since_the_last_step(int seconds, bool pauses)
    {
        Watch();
        var lastStep = Clock.UtcNow;
        game.Clock.Advance(TimeSpan.FromSeconds(seconds));
        game.Step();
        AssertDiary(pauses ? ["a paused", "a resumed", "a frame", "a late"] : ["a frame", "a late"]);
        if (pauses) Assert.Equal(lastStep, game.World.PausedAt);
    }

    [Fact]
    public void A_minimised_game_stands_still_and_its_absence_counts_once()
    {
        Watch();
        game.World.Pause();
        game.Step();
        game.Leave(TimeSpan.FromHours(8));
        AssertDiary("a paused", "a resumed", "a frame", "a late");
        game.World.Dispose();
        game.World.Dispose();
        AssertDiary("a quit");
    }

    [Fact]
    public void Work_that_posts_itself_runs_once_in_a_step()
    {
        game.World.Post(Fail);
        game.World.Post(Again);
        game.Step(2);
        AssertDiary("work", "work");
        AssertOneError("Fail");

        void Again()
        {
            diary.Add("work");
            game.World.Post(Again);
        }
    }

    [Fact]
    public void Two_games_on_one_thread_share_nothing()
    {
        Watch();
        Scenes.Root.Observe("news", Note("heard"));
        var (centre, roll) = (NotificationCenter.Instance, Chance.Rules.Value);
        using (var other = new Headless())
        {
            Time.Scale = 0;
            Chance.Looks.Range(0, 9);
            other.Step(5);
            NotificationCenter.PostNotification("news");
            Assert.Empty(Scenes.Root.Children);
            Assert.Equal(roll, Chance.Rules.Value);
            AssertDiary();
        }
        game.Step();
        Assert.Equal((2, 1f, centre), (Time.Frame, Time.Scale, NotificationCenter.Instance));
    }

    [Fact]
    public void A_busy_step_makes_no_garbage()
    {
        var pool = new ObjectPool(new("Coin", () => new() { Components = [new Spinner()] }), Scenes.Root, 4);
        Scenes.Root.Observe("tick", () => { });
        Scenes.Root.StartRoutine(Tick());
        AssertNoGarbage(() =>
        {
            var coin = pool.Spawn(Vector2.One, 30);
            game.Step(2);
            pool.Destroy(coin);
            game.Step();
        });

        static IEnumerator<Wait> Tick()
        {
            while (true)
            {
                NotificationCenter.PostNotification("tick");
                yield return Wait.Seconds(.03f);
                yield return Wait.EndOfFrame;
            }
        }
    }

    void Watch()
    {
        SceneObject.Create("a").AddComponent(new Witness("a", diary));
        game.Step();
        diary.Clear();
    }

    sealed class Spinner : Component
    {
        protected override void OnFrame(float seconds) => Object.WorldRotation += seconds;
    }
}
