namespace Vorniks.Engine.Tests;

public sealed class StepPacerTests
{
    readonly StepPacer pacer = new();

    [Theory]
    [InlineData(24)]
    [InlineData(30)]
    [InlineData(59.94)]
    [InlineData(75)]
    [InlineData(144)]
    [InlineData(240)]
    public void A_minute_has_the_same_steps_on_every_display(double hertz) =>
        Assert.InRange(Enumerable.Range(0, (int)(60 * hertz)).Sum(frame => pacer.TakeDue(frame / hertz)), 3598, 3601);

    [Fact]
    public void Frames_that_come_a_little_early_or_late_get_one_step_each() =>
        Assert.All(Enumerable.Range(0, 600), frame => Assert.Equal(1, pacer.TakeDue(frame / 60.0 + Math.Sin(frame) * .0015)));

    [Fact]
    public void A_hitch_is_caught_up_and_a_stall_is_let_go()
    {
        pacer.TakeDue(0);
        Assert.Equal(4, pacer.TakeDue(.07));
        Assert.Equal(StepPacer.MostAtOnce, pacer.TakeDue(5));
        Assert.Equal(0, pacer.TakeDue(5.001));
        Assert.Equal(1, pacer.TakeDue(5.017));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void One_sleep_of_whole_milliseconds_is_enough_for_a_frame(int steps)
    {
        var now = 0.0;
        pacer.TakeDue(now);
        for (var frame = 0; frame < 100; frame++)
        {
            now += .0043;
            now += Math.Floor(pacer.Until(steps, now) * 1000) / 1000;
            Assert.Equal(steps, pacer.TakeDue(now));
        }
    }
}
