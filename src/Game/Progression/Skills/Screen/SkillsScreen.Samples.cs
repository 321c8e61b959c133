/*
 * Sets up the skills screen in typical and extreme states for the samples. Each one goes through
 * Open, which starts a game with the given points and taps its way to the screen; some then tap
 * something or spend a point, and play on briefly so that the result is visible.
 */
namespace Vorniks;

partial class SkillsScreen
{
    [Sample("Skills: first point")]
    static void FirstPoint() => Open(pool: 1, 0, 0, 0);

    [Sample("Skills: first of a branch")]
    static void Root(Headless game)
    {
        FirstPoint();
        game.Tap("Attack");
        game.Play(seconds: .4);
    }

    [Sample("Skills: typical")]
    static void Typical() => Open(pool: 9, 15, 9, 3);

    [Sample("Skills: everything")]
    static void Everything() => Open(pool: 99_999, 1480, 150, 150);

    [Sample("Skills: a point is spent", "AddAttackPoint")]
    [Sample("Skills: within reach", "Nuke")]
    [Sample("Skills: out of reach", "Rage")]
    [Sample("Skills: regaining", "Regain points")]
    static void Tapped(Headless game, string what)
    {
        Typical();
        game.Tap(what);
        game.Play(seconds: .4);
    }

    [Sample("Skills: unlocked")]
    static void Unlocked(Headless game)
    {
        // Spends the only point in the pool through AddPoint, which is not silent, on top of the
        // 19 assigned.
        Open(pool: 1, 19, 0, 0).AddPoint(SkillType.Attack);
        game.Play(seconds: 1);
    }

    static SkillsScreen Open(int pool, params int[] assigned)
    {
        A.Player(level: 10, credits: 200, skillPoints: pool).With(() =>
        {
            // Written straight into the array, so these points do not come out of the pool.
            for (var i = 0; i < assigned.Length; i++) Inventory.skillPointsAssigned[i] = assigned[i];
        }).Plays();
        Sample.Game.Play(seconds: .5);
        Sample.Game.Tap(Scene.inventoryScreen.skillsButton);
        Sample.Game.Play(seconds: 1);
        return Scene.inventoryScreen.skillsScreen;
    }
}
