using Vorniks.LocalServices;

namespace Vorniks.Tests;

/// <summary>The real scene, booted for a described player.</summary>
public abstract class HudTest : IDisposable
{
    protected readonly HeadlessGame game = new();

    protected static GameplayScene Scene => GameplayScene.Instance;
    protected static GameManager Rules => GameManager.Instance;
    protected static InventoryManager Inventory => InventoryManager.Instance;
    protected static Level Run => Rules.currentLevel!;

    public void Dispose()
    {
        game.Dispose();
        GC.SuppressFinalize(this);
    }

    /// <summary>Has every ability, and outlives whatever a test does.</summary>
    protected static DescribedPlayer Veteran(int level = 120, int stage = 1) => A.Player(level: level, stage: stage).With(inventory =>
    {
        Array.Fill(inventory.skillPointsAssigned, Rules.maxNumberSkillPoints);
        inventory.doubleLifeCount = 60;
        CloudSaveManager.Instance.promptShown1 = CloudSaveManager.Instance.promptShown2 = true;
    });

    protected void Fights(DescribedPlayer player)
    {
        player.Plays(game);
        game.PlayUntil(() => Run.GetCurrentMonster() is { IsDead: false, IsInitializing: false }, atMostSeconds: 5);
    }
}
