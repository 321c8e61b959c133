/*
 * Checks how a run is filled with monsters, how it moves from one to the next, and how it ends.
 * Meet starts a run and readies one monster; the tests then call Run.Update or FailLevel
 * themselves or let the game play. Run and Foe look up the current level at each use, so after a
 * new start they refer to the new run. Indexes count from 0, which puts the elites at 9, 19, 29
 * and 39 and the boss of a full run at 49.
 */
namespace Vorniks.Tests;

public sealed class LevelTests : FightTest
{
    [Fact]
    public void A_run_has_an_elite_at_every_tenth_and_the_boss_last_and_nobody_twice_in_a_row()
    {
        Meet();
        var ranks = Enumerable.Range(0, 50).ToLookup(Run.GetMonsterTypeForIndex, index => index + 1);
        Assert.Equal([10, 20, 30, 40], ranks[MonsterType.Elite]);
        Assert.Equal([50], ranks[MonsterType.Boss]);
        // FindIndex returns the first match, so this also shows that the dragon appears nowhere
        // before the end.
        Assert.Equal(49, Run.monsters.FindIndex(monster => monster.monsterID == "dragon"));
        Assert.DoesNotContain(Run.monsters.Zip(Run.monsters.Skip(1)), pair => pair.First == pair.Second);

        // The cobra is only unlocked by this bounty.
        Assert.DoesNotContain(Run.possibleMonsters, monster => monster.monsterID == "cobra");

        EnterArena();
        // In the arena the tenth monster is a plain minion.
        Assert.Equal(MonsterType.Minion, Run.GetMonsterTypeForIndex(9));
    }

    /// <summary>
    /// Two known monsters are enough to fill all 50 places, the boss alone makes a run of one, and
    /// with none the run counts as won at its first update.
    /// </summary>
    [Theory]
    [InlineData("dragon grunt", 50)]
    [InlineData("dragon", 1)]
    [InlineData("", 0)]
    public void A_run_makes_do_with_the_monsters_there_are(string known, int length)
    {
        Game.allMonsterParameters.RemoveAll(row => !known.Split(' ').Contains(row["index"]));
        Game.StartLevelInLocation(new() { bossIndex = "dragon", numberOfMonsters = 50, monsterLevel = 1 });
        Run.Update(0);
        Assert.Equal((length, length, length == 0), (Run.numberOfMonsters, Run.monsters.Count, Run.levelObjectiveFulfilled));
    }

    /// <summary>
    /// The cursor normally moves by 1. doubleKill makes it 2 and nemesisChance 3, the latter only
    /// after a kill with one shot. From 0 and 10, the first of a ten, it moves by 1; from 8 the
    /// elite at 9 is not passed over, and from 47 it stops at the boss, 49.
    /// </summary>
    [Theory]
    [InlineData("nemesisChance=101 doubleKill=101", true, 0, 1)]
    [InlineData("nemesisChance=101", true, 1, 4)]
    [InlineData("nemesisChance=101", false, 1, 2)]
    [InlineData("nemesis_missile=101", true, 47, 49)]
    [InlineData("doubleKill=101", false, 1, 3)]
    [InlineData("doubleKill=101", false, 8, 9)]
    [InlineData("doubleKill=101", false, 10, 11)]
    [InlineData("less_monsters_artefact=101", false, 17, 19)]
    public void A_kill_may_skip_monsters(string bonuses, bool oneShot, int from, int to)
    {
        Grant(bonuses);
        Meet(from).CleanupMonster();
        Run.AdvanceToNextMonster(oneShot);
        // The saved index must follow the cursor, or a resumed run would start at the wrong
        // monster.
        Assert.Equal((to, to), (Run.monsterCursor, Game.monsterIndexSinglePlayer));
    }

    [Theory]
    [InlineData("")]
    [InlineData("arena")]
    public void A_monster_that_has_no_life_left_strikes_no_more(string mode)
    {
        if (mode != "") EnterArena();
        Meet(index: 1);
        // The attack is under way before the monster dies, so its strike event still arrives
        // afterwards. With 1e-9 life the hero would fall if it counted.
        Foe.RunAnimation("attack_animation");
        Foe.Hit(0, HitType.KillingBlow);
        Inventory.currentLife = 1e-9;
        Foe.EventTriggered("attack");
        Assert.Equal((false, false), (Run.levelFailed, Game.hero.heroUpdateBlocked));
    }

    [Theory]
    [InlineData(3)]
    [InlineData(9)]
    public void A_resumed_level_goes_on_with_the_monster_it_was_left_at(int index)
    {
        Meet(index);
        Game.StartLevelInLocation(Run.location);
        game.PlayUntil(() => !Foe.IsDead);
        // The monsters before the index are passed over without being counted as kills.
        Assert.Equal((index, 0), (Run.monsterCursor, Game.MinionsKilled));
    }

    /// <summary>
    /// Levels to gain take precedence over an evolution, and three earlier showings silence a hint.
    /// If both were pending at once, the joined text would match neither expected word.
    /// </summary>
    [Theory]
    [InlineData("levels to gain", "levels")]
    [InlineData("levels to gain, told three times", "")]
    [InlineData("may evolve", "evolution")]
    [InlineData("may evolve, told three times", "")]
    [InlineData("levels to gain, may evolve", "levels")]
    [InlineData("", "")]
    public void Only_the_second_loss_at_a_bounty_brings_a_hint_and_only_one(string state, string hint)
    {
        if (state.Contains("three times"))
            Tutorials.skillPointsHelperTutorialOccurences = Tutorials.evolutionHelperTutorialOccurences = 3;
        if (state.Contains("levels to gain")) Own("Fire Weapon 1", 10);
        if (state.Contains("may evolve")) Game.BountyLevel = PlayerSetup.BountyThatHolds(80);
        List<string> hints = [];
        for (var i = 0; i < 3; i++)
        {
            Meet();
            Run.FailLevel();
            hints.Add((Tutorials.skillPointsHelperTutorialPending ? "levels" : "")
                + (Tutorials.evolutionHelperTutorialPending ? "evolution" : ""));
            // Clears the pending hint, so the next round sees only what its own loss brings.
            Tutorials.WithdrawHelp();
        }
        Assert.Equal(["", hint, ""], hints);
    }

    [Fact]
    public void A_boss_that_runs_away_ends_the_hunt_when_its_time_is_up()
    {
        MeetGuildBoss(("boss_run", 5));
        Run.Update(5);
        Assert.False(Run.levelFailed);
        // The limit of 5 has to be exceeded, not just reached.
        Run.Update(.1f);
        Assert.Equal((true, 0), (Run.levelFailed, Hunts.challengeCurrentTime));
    }

    [Fact]
    public void Leaving_the_arena_while_its_boss_falls_keeps_the_point_and_wins_nothing_else()
    {
        EnterArena();
        var boss = Meet(monsters: 1);
        boss.Hit(0, HitType.KillingBlow);
        // Lets the boss take note of its death without any time passing, so the player leaves in
        // the middle of the fall.
        boss.Update(0);
        Game.PlaySinglePlayer();
        Assert.False(boss.GraphicalObject!.Object.Active);

        game.Play(3);
        Assert.Equal((1, 2), (Arena.currentTournament!.currentScore, Game.BountyLevel));
        Assert.False(Run.levelObjectiveFulfilled);
    }

    [Theory]
    [InlineData(28, 30)]
    [InlineData(0, 1)]
    public void A_shot_flies_56_units_a_second(float distance, int steps)
    {
        Meet(level: 20);
        game.Play(.8);
        var (life, target) = (Foe.currentHealthPoints, Foe.GraphicalObject!.GetHitPoint());
        Bullet.FireBulletFrom(target - new Vector2(distance, 0), target, false);
        // Runs one step fewer than needed: 28 units at 56 a second take half a second, 30 steps of
        // 1/60, and 29 must not be enough. At distance 0 the loop does nothing.
        for (var i = 1; i < steps; i++) Run.Update(1 / 60f);
        Assert.Equal(life, Foe.currentHealthPoints);

        // Slightly longer than 1/60, so that rounding in the sum of the steps cannot leave the
        // bullet just short.
        Run.Update(1 / 59f);
        Assert.True(Foe.currentHealthPoints < life);
        Assert.Empty(Run.bulletObjects);
    }

    [Fact]
    public void Shots_of_a_lost_level_hit_nothing_and_are_used_again()
    {
        Meet();
        var pool = ObjectPoolManager.Instance.GetPool(PoolId.Bullet)!;
        Bullet.FireBulletFrom(default, Vector2.One, false);
        var shot = Run.bulletObjects.Single();
        Run.FailLevel();
        Run.Update(1);
        // All bullets are back in the pool, and the monster is unhurt although a second has
        // passed.
        Assert.Equal((100, pool.Count), (Foe.GetHealthRatio(), pool.Available));

        Meet();
        Bullet.FireBulletFrom(default, Vector2.One, true);
        Assert.Same(shot, Run.bulletObjects.Single());
        // The reused bullet must not carry over its old state, or it would count as landed from
        // the start.
        Assert.False(shot.ReachedTarget);
    }
}
