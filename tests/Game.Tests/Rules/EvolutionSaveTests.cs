namespace Vorniks.Tests;

public sealed class EvolutionSaveTests : SaveFolderTest
{
    [Fact]
    public void A_game_that_dies_right_after_an_evolution_keeps_the_points()
    {
        var dying = Start(A.Player(bounty: 80));
        GameManager.Instance.ResetGameBeforeStageRestart();
        GameManager.Instance.Evolve();
        dying.World.Abandon();

        using var game = Start();
        Assert.Equal((3, 2), (GameManager.Instance.evolutionStage, InventoryManager.Instance.evolutionPoints.Get()));
    }
}
