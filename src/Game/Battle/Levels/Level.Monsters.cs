using static Vorniks.CurrentMode;
using static Vorniks.Modifiers;

namespace Vorniks;

// The monsters of a level, their order, and which of them comes next.
partial class Level
{
    /// <summary>Includes the boss.</summary>
    public int numberOfMonsters;

    /// <summary>Index of the current monster; past the last one once the run is won.</summary>
    public int monsterCursor;

    /// <summary>Null if the table has no monster with the index that the location names.</summary>
    public Monster? boss;

    public readonly List<Monster> possibleMonsters = [];

    /// <summary>In fighting order. The same object may be in the list several times, and is spawned again for each fight.</summary>
    public readonly List<Monster> monsters = [];

    Monster? monsterOnStage;

    /// <summary>
    /// True once the boss of a bounty has appeared. If he beats the hero, the monster before him comes again and again, until the player
    /// asks to fight the boss.
    /// </summary>
    public bool AvoidsBoss => IsBounty && Game.bossReached && monsterCursor >= numberOfMonsters - 2 && !Cheats.Instance.testRun;

    public Monster? GetCurrentMonster() => monsterCursor >= 0 && monsterCursor < monsters.Count ? monsters[monsterCursor] : null;

    public MonsterType GetMonsterTypeForIndex(int monsterIndex)
    {
        if (Game.StartGameTutorialInProgress) return MonsterType.Minion;
        if (monsterIndex + 1 == numberOfMonsters) return MonsterType.Boss;
        return !IsInArena && (monsterIndex + 1) % Game.nbMonstersInDisplayLevel == 0 ? MonsterType.Elite : MonsterType.Minion;
    }

    public int GenerateMonsterLevel() => IsInArena ? 1 : location.monsterLevel;

    /// <summary>Brings the monster at the cursor on stage.</summary>
    public void LoadCurrentMonster()
    {
        if (GetCurrentMonster() is not { } monster) return;
        monsterOnStage = monster;
        isAlienUnlocked = Game.IsFeatureUnlocked("alienGold");

        if (Scene.GetMonsterView(monster.monsterID) is { } view) monster.Show(view);
        (monster.monsterLevel, monster.monsterType) = (GenerateMonsterLevel(), GetMonsterTypeForIndex(monsterCursor));
        monster.Spawn();
        Scene.RefreshMonsterGraphicalObject();
        if (IsBounty && monster.monsterType == MonsterType.Boss) (Game.bossReached, Game.levelOfLastBoss) = (true, Game.DisplayLevel);
    }

    /// <summary>Continues after the banner that opens a level or follows an elite. A resumed level continues where it was left.</summary>
    public void ContinueAfterBanner()
    {
        if (monsterOnStage is { IsBeaten: true, monsterType: MonsterType.Elite }) AdvanceToNextMonster(false);
        else LoadCurrentMonster();
    }

    public void AdvanceToNextMonster(bool wasOneShotKill)
    {
        // The very first level ends after a single monster. The second condition recognises that level if the player has already finished
        // its tutorial.
        if (Game.StartGameTutorialInProgress || (IsBounty && Game.BountyLevel == 0 && boss == null))
        {
            FinishLevel();
            return;
        }

        var last = numberOfMonsters - 1;
        if (monsterCursor < last) monsterCursor++;
        if (monsterCursor < last && (IsBounty || IsInArena)) monsterCursor = Math.Min(monsterCursor + RollSkip(wasOneShotKill), last);

        if (AvoidsBoss && monsterCursor == last) monsterCursor = Math.Max(last - 1, 0);
        GoTo(monsterCursor);

        if (!IsBounty) return;
        Game.MinionsKilled++;
        if (monsterCursor % Game.nbMonstersInDisplayLevel == 0) Achievements.OnLevelCheck(Game.DisplayLevel);
    }

    public void GoToBoss()
    {
        if (Game.hero.heroUpdateBlocked)
        {
            Game.hero.InitGraphicalObjects();
            Game.hero.heroUpdateBlocked = false;
        }
        if (monsterCursor >= numberOfMonsters - 1 || GetCurrentMonster() is not { } monster) return;

        monster.CleanupMonster();
        Scene.levelText.StopAnimation();
        GoTo(numberOfMonsters - 1);
    }

    void LoadMonsters()
    {
        monsterCursor = 0;
        possibleMonsters.Clear();
        var bossName = Game.MonsterRow(location.bossIndex)?["monsterName"];
        foreach (var row in Game.allMonsterParameters)
        {
            var (isKnown, name) = (row.IntValue("unlock_rank") < Math.Max(Game.BountyLevel, 1), row["monsterName"]);
            if (row.StringValue("index") == location.bossIndex) boss = MonsterOf(row);
            else if (isKnown && name != bossName && !IsPossible(name)) possibleMonsters.Add(MonsterOf(row));
        }
    }

    // Whether a monster with this name is already in the list. The table has several rows for a monster that is the boss of several
    // bounties.
    bool IsPossible(string? name)
    {
        foreach (var monster in possibleMonsters)
            if (monster.monsterName == name) return true;
        return false;
    }

    static Monster MonsterOf(CSVData row)
    {
        var monster = new Monster();
        monster.LoadMonster(row);
        return monster;
    }

    void GenerateMonsterList()
    {
        monsters.Clear();
        var bosses = boss == null ? 0 : 1;
        if (possibleMonsters.Count == 0) numberOfMonsters = bosses;

        while (monsters.Count < numberOfMonsters - bosses)
        {
            var next = Chance.Rules.Pick(possibleMonsters);
            if (possibleMonsters.Count == 1 || monsters.Count == 0 || next != monsters[^1]) monsters.Add(next);
        }
        if (boss != null) monsters.Add(boss);
    }

    // How many monsters, starting with the one at the cursor, are skipped without a fight.
    int RollSkip(bool wasOneShotKill)
    {
        if (wasOneShotKill && Rolls(NodeValue("Nemesis") + ArtefactValue("nemesis_missile") + SkillValue("nemesisChance")))
            return monsterCursor < 2 ? 0 : Skip(2, HitType.Nemesis);

        // The first two monsters of a display level are never skipped, and neither is its elite.
        var size = IsBounty ? Game.nbMonstersInDisplayLevel : numberOfMonsters;
        var place = monsterCursor % size + 1;
        if (place <= 2 || place >= size) return 0;
        return Rolls(SkillValue("doubleKill") + ArtefactValue("less_monsters_artefact") + NodeValue("Double kill"))
            ? Skip(1, HitType.DoubleKill)
            : 0;

        static int Skip(int count, HitType reason)
        {
            Monster.ShowDamage(0, reason);
            return count;
        }
    }

    void GoTo(int index)
    {
        monsterCursor = index;
        Game.UpdateMonsterIndexForCurrentGameType(index);
        LoadCurrentMonster();
    }
}
