namespace Vorniks.Engine.Tests;

public sealed class TweenTests : WorldTest
{
    readonly SceneObject coin = new("Coin");

    public TweenTests() => Scenes.Root.Add(new SceneObject("Layer") { Scale = new(2), Children = [coin] });

    [Fact]
    public void ATweenArrivesExactlyAndOnTimeAlsoWhileHidden()
    {
        coin.MoveTo(new(8, 4), .2f).Eased(Ease.InQuad).Then(() => diary.Add($"{coin.IsTweening} {Tweens.AnyRunning}"));
        coin.Active = false;
        game.Step(6);
        AssertNear(new(2, 1), coin.Position);
        game.Step(5);
        Assert.True(coin.IsTweening && Tweens.AnyRunning);
        game.Step();
        Assert.Equal(new(4, 2), coin.LocalPosition);
        game.Step(5);
        AssertDiary("False False");
    }

    [Fact]
    public void TweensOfDifferentPropertiesDoNotDisturbEachOther()
    {
        coin.MoveXTo(8, 1);
        coin.MoveLocalYTo(6, .5f);
        coin.MoveZTo(-2, 1);
        coin.ScaleTo(3, 1);
        coin.TurnTo(720, 1);
        coin.FadeTo(0, 1);
        game.Play(.5);
        AssertNear(new(4, 12), coin.Position);
        AssertNear(new(2), coin.Scale);
        AssertNear(new(360, .5f), new(coin.Rotation, coin.Opacity));
        Assert.Equal(-1, coin.Z, .001f);
    }

    [Fact]
    public void APathIsFollowedInTheWorld()
    {
        coin.MoveAlong(new(new(0, 0), new(0, 4), new(8, 4), new(8, 0)), 1);
        game.Play(.5);
        AssertNear(new(4, 3), coin.Position);
        game.Play(.5);
        AssertNear(new(8, 0), coin.Position);
    }

    [Fact]
    public void ADelayedTweenStartsFromWhereTheObjectIsByThen()
    {
        coin.MoveLocalXTo(10, 1);
        coin.MoveLocalXTo(20, 1).After(1);
        game.Play(1.5);
        Assert.Equal(15, coin.LocalPosition.X, .001f);
    }

    [Theory]
    [InlineData(false, 1.25, 2.5f, 3, 10)]
    [InlineData(true, 1.25, 7.5f, 6, 0)]
    public void RoundsStartOverOrComeBack(bool pingPong, double moment, float then, double length, float last)
    {
        var value = 0f;
        var tween = coin.Tween(0, 10, 1, now => value = now).Repeated(3).Then(Note("done"));
        if (pingPong) tween.PingPong();
        game.Play(moment);
        Assert.Equal(then, value, .001f);
        game.PlayUntil(() => !tween.IsRunning);
        Assert.Equal(length, Time.Now, .001);
        Assert.Equal(last, value);
        AssertDiary("done");
    }

    [Fact]
    public void PausedTweensAndStoppedTimeStandStill()
    {
        coin.FadeTo(0, 1);
        coin.PauseTweens();
        coin.Parent!.TurnTo(360, 1).Forever();
        game.Play(3);
        Assert.Equal((true, false), (coin.IsTweening, Tweens.AnyRunning));
        coin.ResumeTweens();
        Time.Scale = 0;
        game.Play(3);
        Time.Scale = 1;
        game.Play(.5);
        Assert.Equal(.5f, coin.Opacity, .001f);
    }

    [Fact]
    public void CancelledAndOrphanedTweensNeverComplete()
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
    public void AStaleHandleCannotTouchTheNextTween()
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
    public void AChainOfInstantTweensTakesAStepForEach()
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
    public void AFailingTweenEndsAndIsLoggedByName()
    {
        coin.Tween(0, 1, 9, _ => Fail());
        coin.FadeTo(0, 0).Then(Note("done"));
        game.Step(3);
        AssertOneError("Layer/Coin", "broken");
        AssertDiary("done");
        Assert.False(coin.IsTweening);
    }

    [Fact]
    public void AWidgetThatWasJustAddedStartsFromItsPlaceInTheLayout()
    {
        var row = Scenes.Root.Add(new Canvas()).Add(new Widget { Width = 80, Height = 80, Anchor = Anchor.Left | Anchor.Down });
        row.MoveLocalTo(Vector2.Zero, 1);
        game.Play(.5);
        AssertNear(new(-300, 0), row.LocalPosition);
    }

    [Fact]
    public void TweensMakeNoGarbage() => AssertNoGarbage(() =>
    {
        coin.MoveTo(Vector2.One, .1f).Eased(Ease.OutQuad).Then(coin, static coin => coin.ScaleTo(2, .1f));
        coin.Tween(0, 1, .1f, coin, static (coin, value) => coin.Opacity = value).After(.05f);
        coin.PauseTweens();
        coin.ResumeTweens();
        if (coin.IsTweening && Tweens.AnyRunning) game.Step();
    });
}
