using Vorniks.LocalServices;

namespace Vorniks.Tests;

public sealed class DescribedPlayerTests
{
    [Fact]
    public void A_described_player_owns_and_wears_the_items_of_the_description()
    {
        using var game = new HeadlessGame(A.Player(gold: 100, credits: 7, level: 103, stage: 2, skillPoints: 4,
            items: [("Water Weapon 5", 500), ("cost_artefact", 3), ("1:2", 9)]).With(() => Inventory.doubleLifeCount = 3));

        Assert.Equal((100.0, 7.0, 4), (Inventory.totalGold, (double)Inventory.totalCredits, (int)Inventory.skillPoints));
        Assert.Equal((2, 21, 101), (Game.evolutionStage, Game.BountyLevel, Game.DisplayLevel));
        Assert.True(Inventory.currentWeapon is { ItemId: "Water Weapon 5", currentLevel: 500 });
        Assert.Equal(3, Inventory.artefactsDictionary["cost_artefact"].currentLevel);
        Assert.Equal(9, Inventory.GetCurrentGemsNumber());
        Assert.Equal(Inventory.totalLife, Inventory.currentLife);
    }

    [Fact]
    public void A_sample_opens_a_screen_as_a_player()
    {
        using var game = new HeadlessGame();
        new Sample(new SampleAttribute("Asked"), ((Action)Asked).Method).Open(game);

        Assert.True(Scenes.Find<ConfirmationWindow>()!.IsModalWindowActive());
        Assert.Equal(5, Inventory.totalGold);

        static void Asked() => A.Player(gold: 5).Opens<ConfirmationWindow>();
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Only_a_newcomer_has_the_opening_tutorial(bool tutorialsDone)
    {
        using var game = new HeadlessGame(A.Player(tutorialsDone: tutorialsDone));
        Assert.Equal(tutorialsDone, Game.startGameTutorial == null);
    }
}
