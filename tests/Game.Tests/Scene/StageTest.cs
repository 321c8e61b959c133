using Vorniks.LocalServices;

namespace Vorniks.Tests;

/// <summary>A fight with the first monster on stage, in which neither side can die.</summary>
public abstract class StageTest : IDisposable
{
    protected readonly HeadlessGame game = new(A.Player());

    protected StageTest()
    {
        game.PlayUntil(() => Monster is { IsDead: false, IsInitializing: false });
        Monster.currentHealthPoints = 1e12;
        Monster.currentTime = 1e6;
    }

    protected static Monster Monster => Game.currentLevel!.GetCurrentMonster()!;
    protected static SpineHeroGraphicalObject HeroView => (SpineHeroGraphicalObject)Game.hero.GraphicalObject!;

    public void Dispose()
    {
        game.Dispose();
        GC.SuppressFinalize(this);
    }
}
