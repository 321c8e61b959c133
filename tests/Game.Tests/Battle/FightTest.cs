namespace Vorniks.Tests;

/// <summary>A game without bonuses in which the test chooses the run and steps the monster by hand.</summary>
public abstract class FightTest : FormulaTest
{
    protected static Level Run => Game.currentLevel!;
    protected static Monster Foe => Run.GetCurrentMonster()!;

    /// <summary>Starts a run in the current mode and brings one of its monsters on stage, ready to fight.</summary>
    protected static Monster Meet(int index = 0, int monsters = 50, int level = 1, string boss = "dragon")
    {
        Game.bossReached = false;
        Game.UpdateMonsterIndexForCurrentGameType(index);
        Game.StartLevelInLocation(new() { bossIndex = boss, numberOfMonsters = monsters, monsterLevel = level });
        Scene.levelText.StopAnimation();
        Run.LoadCurrentMonster();
        Foe.SpawnAnimationFinished();
        return Foe;
    }

    protected static Monster MeetGuildBoss(params (string Rule, double Value)[] rules)
    {
        EnterHunt(new() { rules = rules.ToDictionary() });
        (Game.bossChallengeLife, Game.bossChallengeDPS) = (1000, 1);
        return Meet(monsters: 1, boss: GameManager.DefaultGuildBoss);
    }
}
