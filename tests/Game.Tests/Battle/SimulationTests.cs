using Vorniks.LocalServices;

namespace Vorniks.Tests;

public sealed class SimulationTests
{
    static readonly DescribedPlayer Player = A.Player(bounty: 4, stage: 2).With(() => Array.Fill(Inventory.skillPointsAssigned, 20));

    [Fact]
    public void The_same_seed_gives_the_same_fight()
    {
        var fight = Diary(Player.Simulated(), seed: 7, seconds: 1800, Simulation.Tap);
        Assert.Equal(fight, Diary(Player.Simulated(), seed: 7, seconds: 1800, Simulation.Tap));
        Assert.NotEqual(fight, Diary(Player.Simulated(), seed: 8, seconds: 1800, Simulation.Tap));
    }

    // Hits the monster without bullets, because a bullet may take a step more or less, depending on the pose of the fighters.
    [Fact]
    public void It_is_the_fight_that_a_player_would_see_step_for_step()
    {
        var outmatched = Player.With(() => Game.BountyLevel = 24);
        var seen = Diary(outmatched, seed: 3, seconds: 900, Strike);
        Assert.Equal(seen, Diary(outmatched.Simulated(), seed: 3, seconds: 900, Strike));
        Assert.True(seen[^1].Gold > 0 && seen.Exists(moment => moment.IsFallen), $"Too little happened: {seen[^1]}");

        static void Strike()
        {
            Game.hero.currentTime = 1;
            if (Game.currentLevel?.GetCurrentMonster() is { IsDead: false } monster)
                monster.Hit(Game.hero.CalculateDamage(autoAttack: false), HitType.Normal);
        }
    }

    [Fact]
    public void Tapping_gets_as_far_as_in_a_game_that_is_seen()
    {
        var seen = Diary(Player, seed: 3, seconds: 300, Simulation.Tap)[^1];
        var simulated = Diary(Player.Simulated(), seed: 3, seconds: 300, Simulation.Tap)[^1];
        Assert.InRange(simulated.MonstersPassed, seen.MonstersPassed * .9, seen.MonstersPassed * 1.1);
    }

    /// <summary>Records a fight in which the player strikes five times a second and uses every available ability.</summary>
    static List<Moment> Diary(DescribedPlayer player, int seed, int seconds, Action strike)
    {
        using var game = new HeadlessGame(player, setup => setup with { Seed = seed });
        var diary = new List<Moment>();
        while (diary.Count < seconds * 5)
        {
            strike();
            foreach (var ability in Inventory.abilities)
                if (ability is { IsUsable: true, IsActive: false }) ability.IsActive = true;
            game.Step(12);
            // Every save grants pending rewards, but a simulation does not save.
            Bonuses.GrantAllBonusObjects();
            diary.Add(new(Game.BountyLevel, Game.monsterIndexSinglePlayer, Inventory.totalGold, Inventory.currentLife,
                Game.currentLevel?.GetCurrentMonster()?.currentHealthPoints, Game.hero.heroUpdateBlocked));
        }
        return diary;
    }

    sealed record Moment(int Bounty, int Monster, double Gold, double Life, double? MonsterLife, bool IsFallen)
    {
        public int MonstersPassed => (Bounty - 4) * 50 + Monster;
    }
}
