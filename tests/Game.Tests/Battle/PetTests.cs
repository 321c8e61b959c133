namespace Vorniks.Tests;

public sealed class PetTests : FightTest
{
    static Pet Pet => Game.pet;

    [Theory]
    [InlineData("", 1, 1, 1)]
    [InlineData("countCompanion=10", 1, 1.1, 1.2)]
    [InlineData("countCompanion=10 incremental_damage_artefact=100", 1, 1.2, 1.4)]
    [InlineData("minion2XDamage=51 minion_double_damage_artefact=50", 2, 2, 2)]
    public void Its_blows_grow_with_the_streak(string bonuses, double first, double second, double third)
    {
        Grant(bonuses);
        Meet(level: 20);
        foreach (var factor in new[] { first, second, third })
            Assert.Equal(factor, DamageOf(() => Pet.HitMonster(default)) / Minion.Damage, 1e-9);
    }

    [Fact]
    public void Two_quick_attacks_are_two_blows()
    {
        Meet(level: 20);
        Assert.Equal(2 * Minion.Damage, DamageOf(() =>
        {
            Pet.Attack(default);
            Pet.Attack(default);
            game.Play(1);
        }), 1e-6);
    }

    [Fact]
    public void Overdrive_cuts_the_wait_short()
    {
        Meet(level: 20);
        Pet.currentTime = 1.5;
        var overdrive = Inventory.getAutoFireAbility();
        overdrive.IsActive = true;
        Pet.Update(0);
        AssertAbout(2 / (overdrive.OverdriveSpeedMultiplier / 100), Pet.currentTime);
    }

    [Fact]
    public void It_waits_for_a_monster_and_then_strikes_at_once()
    {
        Meet(level: 20).CleanupMonster();
        Pet.Update(5);
        Assert.True(Pet.currentTime < 0);
        Run.LoadCurrentMonster();
        Pet.Update(0);
        Assert.Equal(2, Pet.currentTime);
    }

    [Fact]
    public void Where_minions_are_banned_it_deals_only_what_idling_inspires()
    {
        EnterArena("no_minion");
        Grant("minionPoisonChance=101");
        Meet();
        Assert.Equal((0, false), (DamageOf(() => Pet.HitMonster(default)), Foe.isPoisoned));

        Learn("Thorns", 1);
        Learn("Inspiration", 50);
        IdleMode.Instance.Update(21);
        Assert.Equal(Game.currentTapDamage / 2, DamageOf(() => Pet.HitMonster(default)), 1e-9);
    }

    [Fact]
    public void A_guild_boss_is_poisoned_ten_times_less_often()
    {
        Grant("minionPoisonChance=30");
        MeetGuildBoss();
        var poisoned = Enumerable.Range(0, 2000).Count(_ =>
        {
            (Foe.isPoisoned, Foe.currentHealthPoints) = (false, 1000);
            Pet.HitMonster(default);
            return Foe.isPoisoned;
        });
        Assert.InRange(poisoned, 35, 85);
    }

    static double DamageOf(Action attack)
    {
        var (monster, life) = (Foe, Foe.currentHealthPoints);
        attack();
        return life - monster.currentHealthPoints;
    }
}
