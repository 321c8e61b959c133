/*
 * Chapters about the first features a player meets, from the welcome and settings to videos, the
 * fugitive, the store and a night away. TheFirstMinutes must run before the others, because it
 * names the player and turns on the hurry that shortens later fights. The others return to the
 * battle, note a balance or setting, use the real buttons and compare afterwards. They share the
 * one traveller, so what a chapter changes stays changed for those that follow.
 */
namespace Vorniks.Tests;

partial class JourneyTests
{
    void TheFirstMinutes()
    {
        ada.Tap("Fine by me");
        ada.PlayUntil(() => Game.nickname == "Ada" && !Game.StartGameTutorialInProgress, "the end of the welcome");
        foreach (var lesson in (string[])["objectUpgraded", "skills", "gems"]) ada.Learn(lesson);
        // Set only after these lessons, so the first fights are won by ordinary taps.
        ada.IsInAHurry = true;
    }

    void SettingsAndAchievements()
    {
        ada.ReturnToBattle();
        var volume = Game.musicVolume;
        ada.Tap("Settings", "SETTINGS_MUSIC");
        Assert.NotEqual(volume, Game.musicVolume);
        ada.Tap("Achievements");
        Assert.IsType<AchievementsWindow>(Sight.FrontWindow);
    }

    void StatisticsAndPortrait()
    {
        ada.ReturnToBattle();
        ada.Tap("Weapons", "Statistics");
        ada.Read("Tap damage");
        ada.Tap("Avatar", "hud/edit");
        // The typed text is added to the name already in the field: "Ada" becomes "Ada L.".
        Window.Type(" L.");
        ada.Tap("That's me");
        Assert.Equal("Ada L.", Game.nickname);
    }

    void AGiftInTheNews()
    {
        ada.PlayUntil(() => Scene.newsButton.Active, "the news");
        ada.ReturnToBattle();
        // Noted after the windows are answered, so credits collected on the way do not count as
        // the gift.
        var before = Credits;
        ada.Tap("News");
        ada.ScrollAndTap("Take 100 credits");
        ada.ReturnToBattle();
        Assert.True(Credits > before);
    }

    void Videos()
    {
        ada.Learn("dailyAds");
        ada.ReturnToBattle();
        ada.Tap(Scene.dailyAdsButton);
        ada.Tap("Watch");
        Window.WatchVideo();
        // The boost counts as running once its end lies in the future.
        ada.WaitFor(() => Bonuses.GetExpirationTime(DailyAds.currentDailyBonus) > Clock.Now, "the boost");
    }

    void TheFugitive()
    {
        ada.Learn("fugitive");
        ada.PlayUntil(() => Game.currentGameMode == GameMode.SpecialEvent, "the fight");
        ada.PlayUntil(() => Fugitives.currentDay == 2, "the catch");
        // The catch uses up the day's turn. ANightAway checks that a new one has come.
        Assert.False(Fugitives.CanPlay());
    }

    void TheStoreAndVip()
    {
        ada.ReturnToBattle();
        var before = Credits;
        Window.Store.Tokens = 1000;
        ada.Tap("Store", "To CreditsPanel", "Buy creditpack1");
        Window.Pay();
        ada.WaitFor(() => Credits > before, "his credits");
        ada.Read("VIP level");
        Assert.True(Vip.GetCurrentVipLevel() > 0);
        ada.ReturnToBattle();

        var price = Store.GetChestOffer(BonusType.MysteryChest, bundle: false).Price;
        Inventory.totalCredits += price;
        // Noted again, because the purchase and the line above have both raised the balance. The
        // chest must cost exactly its offered price.
        before = Credits;
        ada.Tap("Store", "To VIPPanel", "VIP info");
        ada.FindAndTap("To ChestsPanel");
        ada.Tap("Buy MysteryChest", "Buy 1");
        Assert.Equal(before - price, Credits);
        Assert.IsType<OpenChestScreen>(Sight.FrontWindow);
    }

    void ANightAway()
    {
        ada.ReturnToBattle();
        double before = Inventory.totalGold;
        // ComeBackAt would not do here: it returns to the battle, and could close the gold prompt
        // before it is seen.
        ada.Restart(after: TimeSpan.FromHours(20));
        ada.WaitFor(() => Scene.goldPrompt.IsAlive(), "the gold of the night");
        ada.ReturnToBattle();
        Assert.True(Inventory.totalGold > before && Fugitives.CanPlay());

        ada.Tap("Store", "To ChestsPanel", "Open");
        Assert.IsType<OpenChestScreen>(Sight.FrontWindow);
    }
}
