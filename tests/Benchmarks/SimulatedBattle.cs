using System.Diagnostics;
using Vorniks.LocalServices;

namespace Vorniks.Benchmarks;

/// <summary>A player in mid game taps five times a second, uses every ability, buys levels, dies and tries again.</summary>
static class SimulatedBattle
{
    const int StepsPerTap = 12, TapsPerVisitToTheShop = 50;

    public static void Measure(int frames)
    {
        using var game = new HeadlessGame(A.Player(bounty: 4, stage: 2).Simulated()
            .With(() => Array.Fill(Inventory.skillPointsAssigned, 20)));

        // Warms up until the JIT compiler has fully optimised the code.
        Play(game, frames / 3);
        var (watch, garbage) = (Stopwatch.StartNew(), GC.GetAllocatedBytesForCurrentThread());
        Play(game, frames);
        Figure.Speed.Tell(frames * Time.Step / watch.Elapsed.TotalSeconds);
        Figure.Garbage.Tell((GC.GetAllocatedBytesForCurrentThread() - garbage) / (double)frames);
    }

    static void Play(Headless game, int frames)
    {
        for (var tap = 0; tap < frames / StepsPerTap; tap++)
        {
            Simulation.Tap();
            game.Step(StepsPerTap);
            if (tap % TapsPerVisitToTheShop == 0) Spend();
        }
    }

    static void Spend()
    {
        foreach (var item in (ReadOnlySpan<UpgradableObject>)[Inventory.currentWeapon, Inventory.currentArmor, Inventory.currentRobot])
            if (item.IsUpgradePossible()) item.Upgrade(silent: false);
        if (Game.bossReached && Chance.Looks.Value < .1) Game.currentLevel?.GoToBoss();
        foreach (var ability in Inventory.abilities)
            if (ability is { IsUsable: true, IsActive: false }) ability.IsActive = true;
    }
}
