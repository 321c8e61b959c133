using Vorniks.LocalServices;

namespace Vorniks.Tests;

/// <summary>The real scene, booted for a described player.</summary>
public abstract class HudTest : IDisposable
{
    protected readonly HeadlessGame game = new();

    protected static Level Run => Game.currentLevel!;

    public void Dispose()
    {
        game.Dispose();
        GC.SuppressFinalize(this);
    }

    /// <summary>A player who has every ability, and survives whatever a test does.</summary>
    protected static DescribedPlayer Veteran(int level = 120, int stage = 1) => A.Player(level: level, stage: stage).With(() =>
    {
        Array.Fill(Inventory.skillPointsAssigned, Game.maxNumberSkillPoints);
        Inventory.doubleLifeCount = 60;
        Cloud.promptShown1 = Cloud.promptShown2 = true;
    });

    protected void Fights(DescribedPlayer player)
    {
        player.Plays(game);
        game.PlayUntil(() => Run.GetCurrentMonster() is { IsDead: false, IsInitializing: false }, atMostSeconds: 5);
    }
}
