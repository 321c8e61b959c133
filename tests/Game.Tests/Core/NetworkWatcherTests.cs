using Vorniks.LocalServices;

namespace Vorniks.Tests;

public sealed class NetworkWatcherTests : IDisposable
{
    readonly HeadlessGame game = new();
    readonly List<string> heard = [];

    public NetworkWatcherTests()
    {
        Assert.False(Network.hasInternet);
        game.Step();
        Assert.True(Network.hasInternet);
        NotificationCenter.AddObserver(news => heard.Add(news.name), "internetStatusChanged");
        NotificationCenter.AddObserver(news => heard.Add(news.name), NetworkWatcher.ClockChecked);
    }

    static LocalNetworkTime Server => Shared.Get<LocalNetworkTime>();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(179, false)]
    [InlineData(-179, false)]
    [InlineData(181, true)]
    [InlineData(-180, true)]
    public void A_clock_that_is_three_minutes_off_is_not_trusted(int seconds, bool isTampered)
    {
        Server.Shift = TimeSpan.FromSeconds(seconds);
        game.Leave(TimeSpan.Zero);
        Assert.Equal(isTampered, Network.IsTimeTampered());
        game.Play(seconds: 110);
        Assert.Equal(isTampered, Network.IsTimeTampered());
    }

    [Fact]
    public void A_clock_that_the_system_puts_right_is_trusted_at_once()
    {
        game.Clock.UtcNow += TimeSpan.FromDays(-1);
        Assert.True(Network.IsTimeTampered());
        game.Step(2);
        Assert.False(Network.IsTimeTampered());
    }

    [Fact]
    public void A_night_away_is_no_tampering()
    {
        game.World.Pause();
        game.Clock.Advance(TimeSpan.FromHours(8));
        game.World.Resume();
        Assert.False(Network.IsTimeTampered());
        game.Step();
        Assert.Equal([NetworkWatcher.ClockChecked], heard);
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(-8, false)]
    public void A_sleep_in_which_the_uptime_stands_still_looks_like_tampering_only_until_the_time_arrives(int shift, bool isTrusted)
    {
        var (slept, answer) = (TimeSpan.FromHours(8), new TaskCompletionSource<string?>());
        Shared.Set<INetworkTime>(new Answer(answer.Task));
        game.Clock.UtcNow += slept;
        game.Step(3);
        Assert.False(Network.IsTimeTampered() || Network.IsClockTrusted);

        answer.SetResult((game.Clock.UtcNow + TimeSpan.FromHours(shift)).ToString("R"));
        game.Step();
        Assert.Equal((!isTrusted, isTrusted), (Network.IsTimeTampered(), Network.IsClockTrusted));
    }

    [Fact]
    public void Without_an_answer_the_game_is_offline_until_the_next_try()
    {
        Server.Fails = true;
        game.Leave(TimeSpan.FromHours(1));
        Server.Fails = false;
        game.Play(seconds: 119);
        Assert.False(Network.hasInternet);
        game.Play(seconds: 2);
        Assert.Equal(["internetStatusChanged", "internetStatusChanged", NetworkWatcher.ClockChecked], heard);
    }

    [Fact]
    public void A_lost_network_counts_at_once_and_so_does_its_return()
    {
        Device.IsReachable = false;
        game.Step();
        Assert.False(Network.hasInternet);
        Assert.Empty(heard);
        Device.IsReachable = true;
        game.Step(2);
        Assert.True(Network.hasInternet);
    }

    [Theory]
    [InlineData(null)]
    [InlineData("tomorrow")]
    public void An_answer_without_a_date_is_none(string? date)
    {
        Shared.Set<INetworkTime>(new Answer(Task.FromResult(date)));
        game.Leave(TimeSpan.Zero);
        Assert.False(Network.hasInternet);
        Assert.Contains(game.Log, line => line.Text.StartsWith("Could not parse server time: "));
    }

    sealed class Answer(Task<string?> date) : INetworkTime
    {
        public Task<string?> FetchDate() => date;
    }
}
