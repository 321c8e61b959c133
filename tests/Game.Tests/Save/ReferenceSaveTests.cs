/*
 * Boots the game from a copy of a stored save, plays for five seconds and checks known values of
 * its player.
 */
namespace Vorniks.Tests;

public sealed class ReferenceSaveTests : SaveFolderTest
{
    [Fact]
    public void The_game_starts_from_the_reference_save_and_plays_on()
    {
        // The copy must be in the player's folder before Start, and keeps the stored save itself
        // out of play.
        File.Copy(SaveTest.PathOf("reference-1.save"), PathOf("gdata"));
        using var game = Start();
        Assert.Empty(Saves.PendingNotices);
        game.Play(seconds: 5);

        Assert.Equal(("Zoë", 9, 120, 8),
            (Game.nickname, Game.evolutionStage, Game.currentLevel!.location.monsterLevel, Inventory.doublePowerCount));
        Assert.Equal(("Easter Weapon 2019", 2), (Inventory.currentWeapon.ItemId, Inventory.medals[EventBadge.Gold]));
        Assert.True(Inventory.totalGold >= 1.25e40);
    }
}
