/*
 * Runs 47 single hours across both clock changes in Berlin and checks that daily credits, monthly
 * card and starter pack neither gain nor lose by them.
 */
namespace Vorniks.Tests;

public sealed class SummerTimeTests : ShopTest
{
    [Theory]
    [InlineData(3, 27)]
    [InlineData(10, 30)]
    public void The_night_of_the_change_neither_adds_nor_takes_anything(int month, int dayBefore)
    {
        (clock.Zone, clock.UtcNow) = (TimeZoneInfo.FindSystemTimeZoneById("Europe/Berlin"), new(2027, month, dayBefore, 12, 0, 0));
        Arrives(A.Player(level: 5).With(() =>
        {
            Store.dateOfMonthlyCardPurchase = Store.freeCreditsDate = Clock.Today;
            Store.GetStarterPackOffer()!.Activate();
        }));

        for (var hour = 0; hour < 47; hour++)
        {
            Store.CollectDailyCredits();
            MoveClock(TimeSpan.FromHours(1));
        }

        Saves.SaveToFile(false);
        KillAndRestart();
        var daily = Store.GetCreditsAmountForCreditsPack(Store.GetMonthlyCardKey());
        // The hours touch three calendar days, so the hourly collecting pays three times. Two days
        // have gone from the card, and one of the offer's 48 hours remains.
        Assert.Equal((3 * daily, 28, false), (Credits, Store.DaysLeftFromMonthlyCard(), Store.FreeCreditsAvailable));
        Assert.InRange(Store.GetStarterPackOffer()!.TimeLeft().TotalMinutes, 58, 60);
    }
}
