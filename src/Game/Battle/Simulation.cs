namespace Vorniks;

/// <summary>
/// A game that nobody sees, for playing through days in minutes: <c>new HeadlessGame(A.Player().Simulated())</c>. The real scene
/// steps the real rules. Its actors keep the time of their animations without moving and every shot hits what it is aimed at; HUD,
/// bullets, coins, texts, effects and sounds of the fight are left out. Windows still open, and wait for their taps.
/// </summary>
public static class Simulation
{
    /// <summary>Only what is for eye or ear may ask: no rule differs in a simulation.</summary>
    public static bool IsOn => World.Current.IsUnseen;

    /// <summary>A tap on the monster, without the search for what lies under the finger. It takes no step, and passes no window.</summary>
    public static void Tap()
    {
        var target = Game.currentLevel?.GetCurrentMonster()?.GraphicalObject;
        TapAt(target?.GetHitPoint() ?? Scene.GetMonsterPosition());
    }

    /// <summary>The same on the alien, which no other tap hits.</summary>
    public static void TapAlien() => TapAt(Game.bonusMonster.ChestPosition);

    static void TapAt(Vector2 point)
    {
        if (!Scene.GameplayPaused) Scene.OnPointerClick(new Touch { Position = point });
    }
}
