/*
 * Follows a monthly card through its thirty days, with restarts, a clock put back and a lost
 * connection. The constructor runs before each test case and leaves the credits section open with
 * a card bought today and its first credits ready.
 */
namespace Vorniks.Tests;

public sealed class MonthlyCardTests : ShopTest
{
    public MonthlyCardTests()
    {
        Arrives(A.Player(level: 5).With(() => Store.dateOfMonthlyCardPurchase = Store.freeCreditsDate = Clock.Today));
        game.SetLiveValue("Credit Packs", "monthlycard", 70);
        game.SetLiveValue("VIP Points", "monthlycard", 2500);
        Visit<DailyCreditsPanel>();
    }

    [Fact]
    public void It_pays_once_on_each_day_that_the_player_comes_and_then_is_for_sale_again()
    {
        for (var day = 0; day < 30; day++)
        {
            Reads($"Days left: {30 - day}");
            // Days 4, 14 and 24 are missed and not made up for, so 27 payments of 70 arrive.
            if (day % 10 != 4) Press("Take 70");
            Assert.Equal((day % 10 == 4, day % 10 == 4), (Store.FreeCreditsAvailable, game.Sees("Take 70")));
            MoveClock(TimeSpan.FromDays(1));
        }

        Assert.Equal(27 * 70, Credits);
        Reads("70 credits a day for 30 days", "2,500 VIP points", "2,100 in all, if you drop in every day. Missed days are gone.");
        Assert.True(game.CanTap("Buy monthlycard"));
    }

    [Fact]
    public void A_restart_pays_nothing_again_and_midnight_does()
    {
        Press("Take 70");
        Assert.True(game.Sees("16:59:5"));
        Saves.SaveToFile(false);
        KillAndRestart();
        Assert.False(Store.FreeCreditsAvailable);
        // The countdown showed just under 17 hours, so this passes midnight.
        MoveClock(TimeSpan.FromHours(17));
        Assert.Equal((true, 29), (Store.FreeCreditsAvailable, Store.DaysLeftFromMonthlyCard()));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(365)]
    public void A_clock_that_is_put_back_neither_pays_again_nor_stretches_the_wait_or_the_card(int days)
    {
        MoveClock(TimeSpan.FromDays(3));
        Press("Take 70");
        MoveClock(TimeSpan.FromDays(-days));
        // Three days are used up and stay so, and the wait ends at the next midnight of the clock
        // as it now stands.
        Assert.Equal((27, Store.GetNextDayDate()), (Store.DaysLeftFromMonthlyCard(), Store.freeCreditsDate));
    }

    [Fact]
    public void Offline_the_credits_wait()
    {
        Network.hasInternet = false;
        Press("Take 70");
        Assert.Equal((0, true), (Credits, Store.FreeCreditsAvailable));
    }
}
