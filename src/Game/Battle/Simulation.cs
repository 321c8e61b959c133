namespace Vorniks;

/// <summary>
/// A game that is not shown, for playing through days in minutes: <c>new HeadlessGame(A.Player().Simulated())</c>. It uses the real scene
/// and the real rules. Characters do not move, but their animations take the usual time, and every shot hits its target. HUD, bullets,
/// coins, floating texts, effects and battle sounds are left out. Windows still open, and wait to be tapped.
/// </summary>
public static class Simulation
{
    /// <summary>Use this only to decide what is shown, heard, stored or sent: the rules of a fight are the same in a simulation.</summary>
    public static bool IsOn => World.Current.IsUnseen;

    /// <summary>Taps the monster, whatever is in front of it. No time passes, and a tap in a paused battle does nothing.</summary>
    public static void Tap()
    {
        var target = Game.currentLevel?.GetCurrentMonster()?.GraphicalObject;
        TapAt(target?.GetHitPoint() ?? Scene.GetMonsterPosition());
    }

    /// <summary>Taps the alien in the same way. <see cref="Tap"/> never hits it.</summary>
    public static void TapAlien() => TapAt(Game.bonusMonster.ChestPosition);

    static void TapAt(Vector2 point)
    {
        if (!Scene.GameplayPaused) Scene.OnPointerClick(new Touch { Position = point });
    }
}
