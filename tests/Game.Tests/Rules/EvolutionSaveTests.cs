namespace Vorniks.Tests;

public sealed class EvolutionSaveTests : SaveFolderTest
{
    [Fact]
    public void A_game_that_dies_right_after_an_evolution_keeps_the_points()
    {
        var dying = Start(A.Player(bounty: 80));
        Game.ResetGameBeforeStageRestart();
        Game.Evolve();
        dying.World.Abandon();

        using var game = Start();
        Assert.Equal((3, 2), (Game.evolutionStage, Inventory.evolutionPoints.Get()));
    }
}
