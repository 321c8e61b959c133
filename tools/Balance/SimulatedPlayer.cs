using Vorniks.LocalServices;

namespace Vorniks.Balance;

/// <summary>A newcomer who plays a new game by the real rules, without ads, purchases or breaks, until he may evolve.</summary>
public sealed partial class SimulatedPlayer
{
    const double ShotsThatHitTheAlien = .7, SecondsToNoticeTheAlien = 1.5;

    /// <summary>Even one who has not grown tries the boss again after a while.</summary>
    const double SecondsOfPatience = 600, GrowthWorthAnotherTry = 1.25;

    readonly Headless game;
    readonly Habits habits;
    readonly Random whims;
    readonly Timeline timeline = new();
    long steps;
    double? alienCameAt;
    bool chasesAlien;
    int defeatsHere;
    (double Time, double Strength) lastTry;

    SimulatedPlayer(Headless game, Habits habits, int seed) => (this.game, this.habits, whims) = (game, habits, new(seed));

    static GameManager Rules => GameManager.Instance;
    static InventoryManager Inventory => InventoryManager.Instance;
    static GameplayScene Scene => GameplayScene.Instance;
    static Monster? Opponent => Rules.currentLevel?.GetCurrentMonster();
    static double Strength => Rules.hero.EstimateDPS(tapsPerSecondNow: 4) * Inventory.totalLife;

    /// <summary>In seconds since the minion's welcome ended.</summary>
    double Now => steps * (double)Time.Step;

    public static Timeline Play(Habits habits, int seed, TimeSpan atMost)
    {
        var newcomer = A.Player(tutorialsDone: false).With(inventory =>
        {
            Cheats.Instance.skipIntro = true;
            (inventory.totalGold, inventory.totalCredits) = (Rules.GoldStartGame, Rules.creditsStartGame);
        });
        using var game = new HeadlessGame(newcomer.Simulated(), setup => setup with { Seed = seed });
        return new SimulatedPlayer(game, habits, seed).Play(atMost.TotalSeconds);
    }

    Timeline Play(double seconds)
    {
        FollowWelcome();
        NoteWhatIsThere();
        while (Now < seconds && timeline.Moments is not [.., { Kind: Happening.Evolution }])
        {
            if (OpenWindow() is { } window) Answer(window);
            else if (WantsToVisitInventory()) VisitInventory();
            else Fight();
            NoteWhatIsNew();
        }
        timeline.End = Now;
        return timeline;
    }

    void Fight()
    {
        if (Rules.deathsAtCurrentBounty > defeatsHere) TakeDefeat();
        defeatsHere = Rules.deathsAtCurrentBounty;
        if (Opponent is { monsterType: MonsterType.Boss }) lastTry = (Now, Strength);
        else if (Rules.bossReached && DaresAgain()) Scene.OnFightBossButton();
        UseAbilities();
        if (!AimsAtAlien()) Simulation.Tap();
        else if (whims.NextDouble() < ShotsThatHitTheAlien) Simulation.TapAlien();
        Spend(1.0 / habits.TapsPerSecond);
    }

    void TakeDefeat()
    {
        nextVisit = Now;
        Note(Happening.Defeat, "");
    }

    bool DaresAgain() => !Rules.hero.heroUpdateBlocked && !Scene.LevelObjectiveWindowInProgress && Inventory.healthRatio > .7
        && (Strength >= lastTry.Strength * GrowthWorthAnotherTry || Now >= lastTry.Time + SecondsOfPatience);

    // He keeps them for the big ones, and the two that protect for when he needs them.
    static void UseAbilities()
    {
        if (Opponent is not { IsDead: false } monster || Rules.hero.heroUpdateBlocked) return;
        foreach (var ability in Inventory.abilities)
        {
            var isTime = ability.ItemId is "Heal" or "Shield" ? Inventory.healthRatio < .35 : monster.monsterType == MonsterType.Boss;
            if (isTime && ability is { IsUsable: true, IsActive: false }) ability.IsActive = true;
        }
    }

    bool AimsAtAlien()
    {
        if (!Rules.bonusMonster.isAlive) alienCameAt = null;
        else if (alienCameAt == null) (alienCameAt, chasesAlien) = (Now, whims.NextDouble() < habits.AliensChased);
        return chasesAlien && Now >= alienCameAt + SecondsToNoticeTheAlien && Opponent?.monsterType != MonsterType.Boss;
    }

    void Spend(double seconds)
    {
        var count = (int)Math.Round(seconds * Time.StepsPerSecond);
        game.Step(count);
        steps += count;
    }
}
