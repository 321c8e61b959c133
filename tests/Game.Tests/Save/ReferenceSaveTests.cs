namespace Vorniks.Tests;

public sealed class ReferenceSaveTests : SaveFolderTest
{
    [Fact]
    public void The_game_starts_from_the_reference_save_and_plays_on()
    {
        File.Copy(SaveTest.PathOf("reference-1.save"), PathOf("gdata"));
        using var game = Start();
        Assert.Empty(Saves.PendingNotices);
        game.Play(seconds: 5);

        var (rules, inventory) = (Game, Inventory);
        Assert.Equal(("Zoë", 9, 120, 8),
            (rules.nickname, rules.evolutionStage, rules.currentLevel!.location.monsterLevel, inventory.doublePowerCount));
        Assert.Equal(("Easter Weapon 2019", 2), (inventory.currentWeapon.ItemId, inventory.medals[EventBadge.Gold]));
        Assert.True(inventory.totalGold >= 1.25e40);
    }
}
