namespace Vorniks.Tests;

public sealed class CorrectedClockTests() : GameTest(A.Player(level: 100))
{
    [Theory]
    [InlineData(1, 9)]
    [InlineData(365 * 24, 10)]
    public void The_next_absence_is_paid_but_no_hour_twice(int hoursAhead, int hoursPaid)
    {
        Game.SaveMinimizeDate();
        Game.minimizeDate = default;
        game.Clock.Advance(TimeSpan.FromHours(-hoursAhead));

        Game.SaveMinimizeDate();
        game.Clock.Advance(TimeSpan.FromHours(10));
        Assert.Equal(hoursPaid * 3600, Game.GetMinimizedTimeSeconds());
    }

    [Fact]
    public void A_flight_to_the_west_and_back_costs_no_hour()
    {
        var (tokyo, lima) = (ZoneAt(9), ZoneAt(-5));
        game.Clock.Zone = tokyo;
        Game.SaveMinimizeDate();
        Game.minimizeDate = default;
        game.Clock.Advance(TimeSpan.FromHours(1));

        game.Clock.Zone = lima;
        Game.SaveMinimizeDate();
        game.Clock.Advance(TimeSpan.FromHours(10));
        Assert.Equal(10 * 3600, Game.GetMinimizedTimeSeconds());
        game.Clock.Zone = tokyo;
        Assert.Equal(10 * 3600, Game.GetMinimizedTimeSeconds());

        static TimeZoneInfo ZoneAt(int hours) => TimeZoneInfo.CreateCustomTimeZone($"{hours}", TimeSpan.FromHours(hours), null, null);
    }

    [Fact]
    public void No_wait_is_longer_than_its_full_length()
    {
        var ability = Inventory.getExtraCCAbility();
        Bonuses.freeChestAvailable = false;
        var nextYear = Clock.Now.AddYears(1);
        ability.chargeStartTime = Bonuses.freeChestDate = Fugitives.nextEventDate = Game.dailyBonusesNextDate = nextYear;

        Assert.Equal(ability.CooldownTime, ability.GetRemainingCooldownTime());
        Game.CheckDailyBonuses();
        game.Play(seconds: 2);
        Assert.InRange((Bonuses.freeChestWaitTime - (Bonuses.freeChestDate - Clock.Now)).TotalSeconds, 1, 3);
        Assert.Equal(Clock.Today.AddDays(1), Clock.Now + Fugitives.TimeLeft);
        Assert.Equal(Clock.Today.AddDays(1), Game.dailyBonusesNextDate);
    }
}
