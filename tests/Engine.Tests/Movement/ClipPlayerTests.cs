namespace Vorniks.Engine.Tests;

public sealed class ClipPlayerTests : WorldTest
{
    readonly SceneObject window = new("Window");
    readonly ClipPlayer player;
    Action? onHit;

    public ClipPlayerTests() => player = Scenes.Root.Add(window).AddComponent(new ClipPlayer(
        new Clip("show", 1)
        {
            Curves = [Animate.X(window, (0, 10), (.5f, 20), (1, 60, Ease.InQuad))],
            Events = [(1, Note("last")), (.5f, () => onHit?.Invoke()), (0, Note("first"))],
        },
        new Clip("hide", .25f) { Curves = [Animate.X(window, (0, -1), (.25f, -2))] },
        new Clip("pulse", .5f) { Loops = true, Curves = [Animate.X(window, (0, 0), (.5f, 5))], Events = [(.25f, Note("beat"))] })
    {
        Completed = diary.Add,
    });

    float X => window.LocalPosition.X;

    [Fact]
    public void A_clip_shows_its_start_at_once_and_ends_with_its_name()
    {
        player.Play("show");
        Assert.Equal(10, X);
        AssertDiary();
        game.Play(.75);
        Assert.Equal(30, X, .001f);
        game.Step(14);
        AssertDiary("first");
        game.Step();
        AssertDiary("last", "show");
        Assert.Equal((60, false, "show"), (X, player.IsPlaying, player.Current));
    }

    [Fact]
    public void Setting_to_the_end_skips_the_events_and_completes_in_the_next_step()
    {
        player.Play("hide");
        player.SetToEnd("show");
        Assert.Equal(60, X);
        AssertDiary();
        game.Step();
        AssertDiary("show");
        player.SetToEnd("hide");
        player.Stop();
        game.Play(1);
        AssertDiary();
        Assert.Contains("\"shwo\"", Assert.Throws<KeyNotFoundException>(() => player.Play("shwo")).Message);
    }

    [Fact]
    public void A_large_step_skips_no_event_of_a_loop()
    {
        player.Speed = 2;
        player.Play("pulse");
        player.Advance(.7f);
        AssertDiary("beat", "beat", "beat");
        Assert.Equal(4, X, .001f);
    }

    [Theory]
    [InlineData("pause")]
    [InlineData("speed")]
    [InlineData("disable")]
    [InlineData("hide")]
    public void An_event_can_hold_the_clip_at_its_moment(string how)
    {
        onHit = () => Hold(true);
        player.Play("show");
        player.Advance(5);
        game.Play(2);
        Assert.Equal((20, true), (X, player.IsPlaying));
        Hold(false);
        game.Play(.5);
        AssertDiary("first", "last", "show");

        void Hold(bool holds)
        {
            player.IsPaused = holds && how == "pause";
            player.Speed = holds && how == "speed" ? 0 : 1;
            player.Enabled = !(holds && how == "disable");
            window.Active = !(holds && how == "hide");
        }
    }

    [Fact]
    public void An_event_can_play_another_clip()
    {
        onHit = () => player.Play("hide");
        player.Play("show");
        player.Advance(5);
        Assert.Equal(-1, X);
        game.Play(2);
        AssertDiary("first", "hide");
    }

    [Fact]
    public void An_event_can_destroy_the_object()
    {
        onHit = window.Destroy;
        player.Play("show");
        player.Advance(5);
        game.Play(2);
        AssertDiary("first");
        Assert.False(player.IsPlaying);
    }

    [Fact]
    public void A_failing_event_does_not_keep_the_end_from_coming()
    {
        onHit = Fail;
        player.Play("show");
        game.Play(1);
        AssertDiary("first", "last", "show");
        AssertOneError("\"show\" of Window", "broken");
    }

    [Fact]
    public void The_default_clip_starts_when_shown_unless_another_was_asked_for()
    {
        player.Default = "pulse";
        window.Active = false;
        window.Active = true;
        game.Play(.1);
        player.Enabled = false;
        player.Enabled = true;
        Assert.Equal(1, X, .001f);

        window.Active = false;
        player.Play("hide");
        game.Play(1);
        window.Active = true;
        Assert.Equal(("hide", -1), (player.Current, X));
    }

    [Fact]
    public void Curves_survive_a_layout_and_keep_a_mirror()
    {
        var panel = Scenes.Root.Add(new Canvas()).Add(new Widget { Width = 80, Anchor = Anchor.Left, Scale = new(-1, 1) });
        var pop = panel.AddComponent(new ClipPlayer(new Clip("pop", 1)
        {
            Curves =
            [
                Animate.X(panel, (0, 50)),
                Animate.Scale(panel, (0, 0), (1, 2)),
                Animate.Tint(panel, (0, Colour.Black), (1, Colour.White)),
            ],
        }));
        pop.Play("pop");
        pop.Advance(.5f);
        panel.Width = 280;
        panel.LayOutNow();
        Assert.Equal((-450, new Vector2(-1, 1), .5f), (panel.LocalPosition.X, panel.Scale, panel.Tint.R));
    }

    [Fact]
    public void Clips_that_follow_each_other_make_no_garbage()
    {
        player.Completed = player.Play;
        player.Play("hide");
        AssertNoGarbage(() => game.Step());
        Assert.True(player.IsPlaying);
    }
}
