namespace Vorniks.Engine.Tests;

public sealed class TweenTests : WorldTest
{
    readonly SceneObject coin = new("Coin");

    public TweenTests() => Scenes.Root.Add(new SceneObject("Layer") { Scale = new(2), Children = [coin] });

    [Fact]
    public void A_tween_arrives_exactly_and_on_time_also_while_hidden()
    {
        Tween tween = default;
        tween = coin.MoveTo(new(8, 4), .2f).Eased(Ease.InQuad).Then(() => diary.Add($"runs: {tween.IsRunning}"));
        coin.Active = false;
        game.Step(6);
        AssertNear(new(2, 1), coin.Position);
        game.Step(5);
        Assert.True(tween.IsRunning);
        game.Step();
        Assert.Equal(new(4, 2), coin.LocalPosition);
        game.Step(5);
        AssertDiary("runs: False");
    }

    [Fact]
    public void Tweens_of_different_properties_do_not_disturb_each_other()
    {
        coin.MoveXTo(8, 1);
        coin.MoveYTo(12, .5f);
        coin.ScaleTo(3, 1);
        coin.TurnTo(720, 1);
        coin.FadeTo(0, 1);
        game.Play(.5);
        AssertNear(new(4, 12), coin.Position);
        AssertNear(new(2), coin.Scale);
        AssertNear(new(360, .5f), new(coin.Rotation, coin.Opacity));
    }

    [Fact]
    public void A_delayed_tween_starts_from_where_the_object_is_by_then()
    {
        coin.MoveXTo(10, 1);
        coin.MoveXTo(20, 1).After(1);
        game.Play(1.5);
        Assert.Equal(15, coin.Position.X, .001f);
    }

    [Fact]
    public void Paused_tweens_and_stopped_time_stand_still()
    {
        coin.FadeTo(0, 1);
        coin.PauseTweens();
        game.Play(3);
        Assert.Equal(1, coin.Opacity);
        coin.ResumeTweens();
        Time.Scale = 0;
        game.Play(3);
        Time.Scale = 1;
        game.Play(.5);
        Assert.Equal(.5f, coin.Opacity, .001f);
    }

    [Fact]
    public void Cancelled_and_orphaned_tweens_never_complete()
    {
        var (other, doomed) = (SceneObject.Create("Other"), SceneObject.Create("Doomed", coin));
        coin.FadeTo(0, 1).Then(Note("cancelled"));
        coin.Tween(0, 1, 0, _ => coin.CancelTweens()).Then(Note("cancelled in its last step"));
        doomed.Tween(0, 1, 0, _ => doomed.Destroy()).Then(Note("destroyed in its last step"));
        doomed.FadeTo(0, 1).Then(Note("destroyed"));
        other.FadeTo(0, 1).Then(Note("other"));
        game.Play(2);
        AssertDiary("other");
    }

    [Fact]
    public void A_stale_handle_cannot_touch_the_next_tween()
    {
        var stale = coin.FadeTo(0, 0);
        game.Step();
        coin.FadeTo(1, 1).Then(Note("fresh"));
        stale.After(9).Then(Note("stale")).Cancel();
        default(Tween).Cancel();
        game.Play(1);
        AssertDiary("fresh");
    }

    [Fact]
    public void A_chain_of_instant_tweens_takes_a_step_for_each()
    {
        Again();
        game.Step(2);
        Assert.Equal(3, diary.Count);

        void Again()
        {
            diary.Add("again");
            coin.CancelTweens();
            coin.FadeTo(0, 0).Then(Again);
        }
    }

    [Fact]
    public void A_failing_tween_ends_and_is_logged_by_name()
    {
        var failing = coin.Tween(0, 1, 9, _ => Fail());
        coin.FadeTo(0, 0).Then(Note("done"));
        game.Step(3);
        AssertOneError("Layer/Coin", "broken");
        AssertDiary("done");
        Assert.False(failing.IsRunning);
    }

    [Fact]
    public void A_widget_that_was_just_added_starts_from_its_place_in_the_layout()
    {
        var row = Scenes.Root.Add(new Canvas()).Add(new Widget { Width = 80, Height = 80, Anchor = Anchor.Left | Anchor.Down });
        row.MoveTo(Vector2.Zero, 1);
        game.Play(.5);
        AssertNear(new(-300, 0), row.LocalPosition);
    }

    [Fact]
    public void Tweens_make_no_garbage() => AssertNoGarbage(() =>
    {
        coin.MoveTo(Vector2.One, .1f).Eased(Ease.OutQuad).Then(coin, static coin => coin.ScaleTo(2, .1f));
        var fading = coin.Tween(0, 1, .1f, coin, static (coin, value) => coin.Opacity = value).After(.05f);
        coin.PauseTweens();
        coin.ResumeTweens();
        if (fading.IsRunning) game.Step();
    });
}
