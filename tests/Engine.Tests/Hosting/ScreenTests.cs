namespace Vorniks.Engine.Tests;

public sealed class ScreenTests
{
    static readonly WindowPlace Large = new(0, 0, 3840, 2080), Small = new(3840, 0, 1920, 1040);

    IReadOnlyList<WindowPlace> screens = [Large, Small];
    bool isWaiting = true;
    bool isMouseHeld;

    [Theory]
    [InlineData(1.0)]
    [InlineData(.166)]
    public void A_covered_window_plays_on_at_full_speed_though_the_desktop_holds_back_its_frames(double held)
    {
        var (pacer, sync) = (new StepPacer(), new ScreenSync(waits => isWaiting = waits));
        var now = 0.0;
        var steps = 0;
        var frames = 0;
        for (; now < 60; frames++)
        {
            now += pacer.Until(1, now);
            steps += pacer.TakeDue(now);
            var swap = isWaiting ? held : .001;
            now += swap;
            sync.Shown(swap);
        }
        Assert.InRange(steps, 58 * 60, 60 * 60 + 1);
        Assert.InRange(frames, 58 * 60, 60 * 60 + 1);

        sync.Seen();
        Assert.True(isWaiting);
    }

    [Fact]
    public void A_few_slow_frames_do_not_end_the_waiting_for_the_screen()
    {
        var sync = new ScreenSync(waits => isWaiting = waits);
        foreach (var seconds in new[] { .4, .4, .4, .016, .4, .4, .4 }) sync.Shown(seconds);
        Assert.True(isWaiting);
    }

    [Theory]
    [InlineData(4000, 100, 1012, 1800, 4000, 100, 526, 936)] // taller than the screen that it came to
    [InlineData(5400, 700, 500, 900, null, null, null, null)] // half off the screen on purpose
    [InlineData(3000, 100, 1012, 1800, null, null, null, null)] // mostly still on the large screen
    [InlineData(3840, 28, 960, 1012, null, null, null, null)] // tiled below a low title bar
    public void A_window_that_comes_to_a_screen_too_small_for_it_shrinks(
        int x, int y, int width, int height, int? toX, int? toY, int? toWidth, int? toHeight)
    {
        var fit = AtHome(new(100, 100, width, height));
        fit.Moved(now: 5);
        WindowPlace? expected = toX is { } left ? new(left, toY!.Value, toWidth!.Value, toHeight!.Value) : null;
        Assert.Equal(expected, fit.Mend(new(x, y, width, height), now: 6));
    }

    [Fact]
    public void It_shrinks_only_when_the_player_lets_go_and_may_be_made_larger_again()
    {
        var (fit, window) = (AtHome(new(100, 100, 1012, 1800)), new WindowPlace(4000, 100, 1012, 1800));
        fit.Moved(now: 5);
        Assert.Null(fit.Mend(window, now: 5.1));
        isMouseHeld = true;
        Assert.Null(fit.Mend(window, now: 9));
        isMouseHeld = false;
        Assert.NotNull(fit.Mend(window, now: 9.1));
        fit.Moved(now: 10);
        Assert.Null(fit.Mend(window, now: 11));
    }

    [Fact]
    public void It_keeps_its_size_when_its_screen_is_switched_off()
    {
        var fit = AtHome(new(100, 100, 1012, 1800));
        screens = [Small];
        fit.Moved(now: 5);
        Assert.Null(fit.Mend(new(3840, 0, 1012, 1800), now: 6));
    }

    ScreenFit AtHome(WindowPlace window)
    {
        var fit = new ScreenFit(() => screens, () => isMouseHeld);
        fit.Moved(now: 0);
        Assert.Null(fit.Mend(window, now: 1));
        return fit;
    }
}
