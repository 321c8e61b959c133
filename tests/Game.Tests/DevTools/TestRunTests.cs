using System.Net;
using Vorniks.LocalServices;

namespace Vorniks.Tests;

public sealed class TestRunTests
{
    [Fact]
    public void A_test_run_fights_on_unseen_and_asks_no_server()
    {
        var asked = new List<string>();
        var player = A.Player(bounty: 4, stage: 2).With(() =>
        {
            Cheats.Instance.testRun = true;
            Shared.Get<LocalTransport>().Serve(RequestWrapper.baseUrl, request =>
            {
                asked.Add(request.RequestUri!.AbsolutePath);
                return new(HttpStatusCode.NotFound);
            });
        });
        using var game = new HeadlessGame(player);
        Inventory.skillPointsAssigned.AsSpan().Fill(20);
        Inventory.ForgetItemValues();
        for (var second = 0; second < 300; second++)
        {
            for (var tap = 0; tap < 5; tap++, game.Step(12)) Simulation.Tap();
        }
        Assert.True(Game.BountyLevel > 4, $"He got to monster {Game.monsterIndexSinglePlayer} of bounty {Game.BountyLevel}.");
        Assert.True(Inventory.totalGold > 0);
        Assert.Empty(asked);
    }
}
