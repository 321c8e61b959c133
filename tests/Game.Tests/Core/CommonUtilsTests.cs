using Vorniks.LocalServices;
using static Vorniks.CommonUtils;

namespace Vorniks.Tests;

public sealed class CommonUtilsTests
{
    [Theory]
    [InlineData(0, "0", "0")]
    [InlineData(-0.0001, "0", "0")]
    [InlineData(0.001234, "0.001", "0")]
    [InlineData(0.125, "0.13", "0.13")]
    [InlineData(12, "12", "12")]
    [InlineData(12.3, "12.3", "12")]
    [InlineData(-2.5, "-2.5", "-2")]
    [InlineData(999.9, "999.9", "999")]
    [InlineData(1000, "1.00K")]
    [InlineData(1125, "1.13K")]
    [InlineData(-1500, "-1.50K")]
    [InlineData(999_999, "1000.00K")]
    [InlineData(1.5e6, "1.50M")]
    [InlineData(1e15, "1.00aa")]
    [InlineData(1e78, "1.00vv")]
    [InlineData(1e81, "1.00xx")]
    [InlineData(1e87, "1.00zz")]
    [InlineData(1e90, "1.00E+090")]
    [InlineData(double.NaN, "NaN")]
    public void Amounts_read_to_the_digit(double amount, string exact, string? rounded = null) =>
        Assert.Equal((exact, rounded ?? exact), (FormatNumber(amount, false), FormatNumber(amount, true)));

    [Theory]
    [InlineData(93784.9, "26:03:04", "01 DAYS 02:03:04")]
    [InlineData(-360000, "-100:00:00", "-04 DAYS 04:00:00")]
    [InlineData(-90, "-00:01:30", "-00:01:30")]
    [InlineData(-0.5, "-00:00:00", "-00:00:00")]
    public void Times_read_to_the_digit(double seconds, string inHours, string inDays)
    {
        var interval = TimeSpan.FromSeconds(seconds);
        Assert.Equal((inHours, inDays), (StringFromTimeInterval(interval), StringFromTimeIntervalWithDays(interval)));
    }

    [Fact]
    public void Counting_and_writing_make_no_garbage()
    {
        var text = new char[32];
        Work();
        var before = GC.GetAllocatedBytesForCurrentThread();
        Work();
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());

        void Work()
        {
            for (ProtectedDouble gold = 0.001; gold < 1e95; gold += gold) FormatNumber(gold, false, text);
            FormatTimeInterval(TimeSpan.FromHours(50), withDays: true, text);
        }
    }

    [Theory]
    [InlineData(0, new[] { 0, 0, 5.0 }, 2)]
    [InlineData(5, new[] { 0, 0, 5.0 }, 0)]
    [InlineData(0.99, new[] { 1, 2, 3.0 }, 0)]
    [InlineData(1, new[] { 1, 2, 3.0 }, 1)]
    [InlineData(3, new[] { 1, 2, 3.0 }, 2)]
    [InlineData(0, new double[0], 0)]
    public void A_draw_picks_the_first_sum_above_it(float draw, double[] weights, int index) =>
        Assert.Equal(index, OptionAt(draw, weights));

    [Fact]
    public void Picks_follow_their_weights()
    {
        using var game = new Headless();
        var chances = new Dictionary<string, double> { ["rare"] = 1, ["never"] = 0, ["common"] = 9 };
        var picks = Enumerable.Range(0, 2000).CountBy(_ => GetObjectFromChancesInDictionary(chances)).ToDictionary();
        Assert.InRange(picks["rare"], 150, 250);
        Assert.DoesNotContain("never", picks.Keys);
    }

    [Theory]
    [InlineData("1.7.10", VersionCompareResult.Newer)]
    [InlineData("1.6.9", VersionCompareResult.Older)]
    [InlineData("1.7.2", VersionCompareResult.Current)]
    [InlineData("1.7", VersionCompareResult.None)]
    [InlineData("1.x.2", VersionCompareResult.None)]
    public void Versions_compare_by_number(string other, VersionCompareResult result) =>
        Assert.Equal(result, CompareVersions(other, "1.7.2"));

    [Fact]
    public void The_game_knows_its_addresses()
    {
        using var game = new HeadlessGame();
        Assert.All((string[])["srv", "srvbeta", "srvc", "frb", "frbbeta"], key => Assert.NotNull(GetString(key)));
        Assert.Null(GetString("SRV"));
        Assert.True(ReleaseBuild && !BetaBuild);
        Assert.DoesNotContain(".example", GetRateGameURL() ?? "");
    }

    [Fact]
    public void A_secret_does_not_follow_from_the_seed()
    {
        Assert.Equal(40, Convert.FromBase64String(Secret()).Length);
        Assert.NotEqual(Secret(), Secret());

        static string Secret()
        {
            using var game = new Headless();
            return MakeSecret();
        }
    }
}
