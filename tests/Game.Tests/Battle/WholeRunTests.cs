using Vorniks.LocalServices;

namespace Vorniks.Tests;

/// <summary>Plays bounties from their banner to their end, with nothing but taps on the field.</summary>
public sealed class WholeRunTests
{
    static Monster? Foe => Game.currentLevel?.GetCurrentMonster();
    static Vector2 Target => Foe!.GraphicalObject!.GetHitPoint();

    [Fact]
    public void Taps_and_the_pet_beat_minions_elites_and_the_boss_and_earn_gold()
    {
        using var game = new HeadlessGame(A.Player(bounty: 12, items: [("Generic Weapon 1", 12), ("Generic Armor 1", 12)]));
        var met = new SortedDictionary<int, MonsterType>();
        var hits = new HashSet<HitType>();
        TapUntil(game, () =>
        {
            if (Foe is { IsDead: false } foe)
            {
                met[Game.currentLevel!.monsterCursor + 1] = foe.monsterType;
                hits.Add(foe.lastHit);
            }
            return Game.BountyLevel == 13;
        });

        Assert.Equal(Enumerable.Range(1, 21), met.Keys);
        Assert.Equal(
            [(10, MonsterType.Elite), (20, MonsterType.Elite), (21, MonsterType.Boss)],
            met.Where(place => place.Value != MonsterType.Minion).Select(place => (place.Key, place.Value)));
        Assert.Superset(new HashSet<HitType> { HitType.Normal, HitType.Pet }, hits);
        Assert.True(Inventory.totalGold > 21 * 5);
    }

    [Fact]
    public void A_run_lost_to_the_boss_loops_before_him_until_the_player_tries_again()
    {
        using var game = new HeadlessGame(
            A.Player(bounty: 12, items: [("Generic Weapon 1", 12)]).With(() => Game.monsterIndexSinglePlayer = 20));
        var lost = Game.currentLevel!;
        game.PlayUntil(() => Game.currentLevel != lost);
        Assert.Equal((true, 1, 19), (lost.levelFailed, Game.deathsAtCurrentBounty, Game.currentLevel!.monsterCursor));

        Game.currentLevel.monsters.ForEach(monster => Assert.True(monster.IsDead));
        PlayerSetup.Give("Generic Armor 1", 12);
        TapUntil(game, () => Game.MinionsKilled == 2);
        Assert.Equal(19, Game.currentLevel.monsterCursor);

        game.Tap(Scene.fightBossButton);
        TapUntil(game, () => Game.BountyLevel == 13);
    }

    [Fact]
    public void All_six_abilities_are_fired_from_their_buttons_on_the_way_to_the_boss()
    {
        using var game = new HeadlessGame(
            A.Player(bounty: 12, items: [("Generic Weapon 1", 12), ("Generic Armor 1", 12)]).With(Monkey.LearnAllAbilities));
        foreach (var ability in Inventory.abilities)
        {
            TapUntil(game, () => Foe is { IsDead: false, IsInitializing: false });
            if (ability is HealAbility) Inventory.currentLife /= 2;
            game.Tap(Scene.abilityBar.ButtonOf(ability.ItemId)!);
        }
        Assert.Equal([1, 1, 1, 1, 1, 1], Game.AbilitiesUsed.Values);

        TapUntil(game, () => Game.BountyLevel == 13);
        TapUntil(game, () => !Inventory.abilities.Any(ability => ability.IsActive));
        Assert.All(Inventory.abilities, ability => Assert.Equal(2, ability.currentStackSize.Get()));
    }

    [Fact]
    public void The_same_seed_gives_the_same_fight()
    {
        Assert.Equal(Fight(seed: 7), Fight(seed: 7));
        Assert.NotEqual(Fight(seed: 7), Fight(seed: 8));

        static List<(string?, double?, double, double)> Fight(int seed)
        {
            using var game = new HeadlessGame(A.Player(bounty: 6, items: [("Generic Weapon 1", 6)]), setup => setup with { Seed = seed });
            var frames = new List<(string?, double?, double, double)>();
            TapUntil(game, () =>
            {
                frames.Add((Foe?.monsterID, Foe?.currentHealthPoints, Inventory.currentLife, Inventory.totalGold));
                return frames.Count == 3600;
            });
            return frames;
        }
    }

    [Fact]
    public void Shots_blows_and_the_pet_make_no_garbage()
    {
        using var game = new HeadlessGame(A.Player(bounty: 3));
        game.PlayUntil(() => Foe is { IsDead: false });
        var foe = Foe!;
        Round();
        Round();
        var before = GC.GetAllocatedBytesForCurrentThread();
        Round();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);

        void Round()
        {
            for (var step = 0; step < 480; step++)
            {
                if (step % 10 == 0) Bullet.FireBulletFrom(new(-3, -4), Target, false);
                foe.Heal();
                foe.currentHealthPoints *= 10;
                Inventory.ResetLife();
                game.Step();
            }
        }
    }

    // Taps six times a second.
    static void TapUntil(HeadlessGame game, Func<bool> done)
    {
        for (var step = 0; !done(); step++)
        {
            Assert.True(step < 300 * Time.StepsPerSecond, $"Stuck at monster {Game.currentLevel?.monsterCursor}.");
            if (step % 10 == 0 && Foe is { IsDead: false, IsInitializing: false }) game.Tap(Target);
            else game.Step();
        }
    }
}
