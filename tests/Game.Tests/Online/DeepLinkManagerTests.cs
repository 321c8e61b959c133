namespace Vorniks.Tests;

public sealed class DeepLinkManagerTests() : GameTest(A.Player())
{
    [Theory]
    [InlineData("credits", "", 5, true)]
    [InlineData("credits", "", 0, false)]
    [InlineData("mystery_chest", "", int.MaxValue, false)]
    [InlineData("nonsense", "", 5, false)]
    [InlineData(nameof(BonusType.Object), "Fire Armor 1", 0, true)]
    [InlineData(nameof(BonusType.Object), "Nothing", 1, false)]
    [InlineData(nameof(BonusType.ProfilePortrait), "portrait_legendary_1", 0, true)]
    [InlineData(nameof(BonusType.ProfilePortrait), "Generic Armor 1", 1, false)]
    public void A_gift_is_granted_or_changes_nothing(string kind, string name, int count, bool isGranted)
    {
        if (Enum.TryParse<BonusType>(kind, out var type)) kind = Bonuses.BonusStringFromBonusType(type);
        var before = ManagerState.Describe();
        Assert.Equal(isGranted, Scene.deepLinkManager.OnGiftAction(kind, name, count));
        Assert.Equal(isGranted, !before.SequenceEqual(ManagerState.Describe()));
    }

    [Fact]
    public void A_gift_of_the_publisher_that_comes_during_a_reload_arrives_once()
    {
        Saves.SaveToFile(false);
        GameStateManager.ReloadGame();
        game.Step(4);
        Assert.True(Scene.Loading);
        game.LiveOperations.RunAction("Gift", new() { ["item_type"] = "credits", ["item_count"] = "5" });
        game.Play(seconds: 1);
        Assert.Equal(5, (double)Inventory.totalCredits);
    }

    [Theory]
    [InlineData("shop_credits")]
    [InlineData("anything")]
    public void Every_other_screen_is_the_store(string screen)
    {
        game.LiveOperations.RunAction("Goto Screen", new() { ["screen"] = screen });
        game.Step();
        Assert.True(Scene.inventoryScreen.Shows(InventoryScreen.InventoryView.Store));
    }

    [Fact]
    public void The_news_open_only_once_they_are_unlocked()
    {
        Assert.False(Scene.deepLinkManager.OnGoToAction("newsfeed"));
        Game.BountyLevel = 40;
        Assert.True(Scene.deepLinkManager.OnGoToAction("newsfeed"));
        Assert.NotNull(Scenes.Find<NewsView>());
    }

    [Fact]
    public void A_push_message_brings_its_link_and_only_the_last_tapped_reminder_counts()
    {
        Scene.deepLinkManager.OnNotificationOpened(new() { ["_sd"] = 7 });
        Scene.deepLinkManager.OnNotificationOpened(new() { ["_sd"] = "credits=3" });
        game.PlayUntil(() => Inventory.totalCredits == 3d, atMostSeconds: 10);

        Scene.deepLinkManager.RegisterLaunchMessage("freeChest");
        Scene.deepLinkManager.RegisterLaunchMessage("key=specialEvent");
        game.Step();
        Assert.Equal((true, false), (Scenes.Find<RetentionScreen>() != null, Scene.inventoryScreen.Visible));
    }
}
