using Vorniks.LocalServices;

namespace Vorniks.Tests;

/// <summary>A fight in which the first monster stands and neither side can die.</summary>
public abstract class StageTest : IDisposable
{
    protected readonly HeadlessGame game = new(A.Player());

    protected StageTest()
    {
        game.PlayUntil(() => Monster is { IsDead: false, IsInitializing: false });
        Monster.currentHealthPoints = 1e12;
        Monster.currentTime = 1e6;
    }

    protected static GameplayScene Scene => GameplayScene.Instance;
    protected static GameManager Rules => GameManager.Instance;
    protected static Monster Monster => Rules.currentLevel!.GetCurrentMonster()!;
    protected static SpineHeroGraphicalObject HeroView => (SpineHeroGraphicalObject)Rules.hero.GraphicalObject!;

    public void Dispose()
    {
        game.Dispose();
        GC.SuppressFinalize(this);
    }
}
