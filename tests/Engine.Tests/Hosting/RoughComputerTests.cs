namespace Vorniks.Engine.Tests;

public sealed class RoughComputerTests
{
    [Fact]
    public void Signals_are_held_back_for_five_seconds_from_the_first()
    {
        var clock = new ManualClock();
        var signals = new SignalPatience(clock);
        clock.Advance(TimeSpan.FromHours(1));
        Assert.True(signals.HoldsBack());
        clock.Advance(TimeSpan.FromSeconds(4));
        Assert.True(signals.HoldsBack());
        clock.Advance(TimeSpan.FromSeconds(2));
        Assert.False(signals.HoldsBack());
    }

    [Fact]
    public void A_console_that_refuses_stops_nothing() => Assert.Null(Record.Exception(() => Log.ToConsole("line", new FullConsole())));

    [Theory]
    [InlineData(4, true)]
    [InlineData(5, false)]
    public void A_refused_rename_is_tried_a_few_times(int refusals, bool succeeds)
    {
        var fault = Record.Exception(() => SafeFile.Insist(Rename, sleep: _ => { }));
        Assert.Equal(succeeds, fault == null);

        void Rename()
        {
            if (refusals-- > 0) throw new UnauthorizedAccessException();
        }
    }

    sealed class FullConsole : StringWriter
    {
        public override void WriteLine(object? value) => throw new IOException("No space left on device");
    }
}
