/*
 * Checks what a blow from the monster does to the hero and how he can escape it. Tests call
 * Hero.Hit directly, then read his life in percent and, through TapsOf, the damage that thorns
 * deal back while he is idle. Thorns tell two cases apart that leave life the same: a blow that
 * was taken without harm returns 0.5 taps, a dodged or missed one returns nothing.
 */
namespace Vorniks.Tests;

public sealed class HeroDefenceTests : HeroTest
{
    static double Life => Inventory.GetHeroHealthRatio();

    /// <summary>
    /// Returns the loss of life in plain blows of the monster. Life is refilled first, so blows in
    /// a row can be compared and none starts from what the last one left.
    /// </summary>
    static double Blow()
    {
        Inventory.ResetLife();
        Hero.Hit();
        return Math.Round((Inventory.totalLife - Inventory.currentLife) / Foe.damagePerHit, 6);
    }

    void MakeCertain(string chance, string skill)
    {
        // A cap of 0 stands for no cap. Without this line the 101 percent below would be cut and a
        // roll could fail.
        SetLiveValue("Hero Stats Caps", chance, 0);
        Grant($"{skill}=101");
    }

    [Fact]
    public void The_shield_takes_the_blow_and_a_breaker_ends_it()
    {
        GoIdle();
        Shield.IsActive = true;
        EnterHunt("shield_breaker boss_kb");
        Inventory.ResetLife();
        // boss_kb makes the blow deadly, so full life shows that the shield took it, while the
        // thorns still answer.
        Assert.Equal((0.5, 100, false), (TapsOf(Hero.Hit), Life, Shield.IsActive));
    }

    [Theory]
    [InlineData("miss", "miss", 0, 1e-3)]
    [InlineData("dodge", "dodgeChance", 0, 1e-3)]
    [InlineData("revive", "revive", 0.5, 100)]
    public void A_deadly_blow_can_be_escaped_and_only_a_revival_strikes_back(string chance, string skill, double thorns, double lifeAfter)
    {
        MakeCertain(chance, skill);
        GoIdle();
        // Leaves a thousandth of a percent, so that any blow that lands would kill.
        SetLife(1e-3);
        Assert.Equal(thorns, TapsOf(Hero.Hit));
        Assert.Equal(lifeAfter, Life, 9);
    }

    [Fact]
    public void A_blow_that_does_not_kill_revives_nobody()
    {
        MakeCertain("revive", "revive");
        // A needless revival would refill life and make the loss 0 instead of 1.
        Assert.Equal(1, Blow());
    }

    [Fact]
    public void An_invulnerable_hero_never_dodges()
    {
        MakeCertain("dodge", "dodgeChance");
        GoIdle();
        EnterArena("hero_invulnerable", "heal_on_dodge");
        SetLife(50);
        // The thorns prove that the blow was not dodged, and the unchanged 50 percent that it
        // neither hurt nor healed.
        Assert.Equal((0.5, 50), (TapsOf(Hero.Hit), Life));
    }

    [Fact]
    public void Dodges_heal_and_sharpen_a_dark_weapon()
    {
        MakeCertain("dodge", "dodgeChance");
        EnterHunt("kb_chance_dodge=40 heal_on_dodge");
        Weapon.itemElement = ElementType.Dark;
        SetLife(10);
        for (var i = 0; i < 3; i++) Hero.Hit();
        // Three dodges would add 3 * 40 = 120, but the chance stops at 100.
        Assert.Equal((100, 100), (Life, Hunts.additionalKBChance));
    }

    [Fact]
    public void The_pets_dodge_chance_lasts_for_one_roll()
    {
        EnterHunt("minion_attack_dodge");
        Hunts.additionalDodgeChance = 101;
        // The tuple is evaluated from left to right: the first roll uses the extra chance up and
        // the second has none.
        Assert.Equal((true, false), (Hero.IsDodge(), Hero.IsDodge()));
    }

    /// <summary>
    /// Grants of 500 push each chance far past its cap, so the share of successes in 1000 rolls
    /// shows the cap itself. Six points of tolerance are almost four standard deviations even at 50
    /// percent.
    /// </summary>
    [Fact]
    public void Each_escape_stops_at_its_own_cap()
    {
        (string Cap, int Percent, Func<bool> Happens)[] escapes =
            [("miss", 10, Hero.IsMiss), ("dodge", 50, Hero.IsDodge), ("revive", 90, Hero.IsRevive)];
        Grant("miss=500 dodgeChance=500 revive=500");
        foreach (var (cap, percent, _) in escapes) SetLiveValue("Hero Stats Caps", cap, percent);
        game.Step();
        foreach (var (_, percent, happens) in escapes)
            Assert.InRange(Enumerable.Range(0, 1000).Count(_ => happens()) / 10, percent - 6, percent + 6);
    }

    [Fact]
    public void A_boss_can_hit_harder_each_time()
    {
        Game.bossChallengeDPS = 1;
        EnterHunt("incremental_boss=25");
        // The raise is added to the first blow and does not compound, or the third would be
        // 1.5625.
        Assert.Equal([1, 1.25, 1.5], (double[])[Blow(), Blow(), Blow()]);
    }

    [Fact]
    public void A_hunt_is_lost_when_the_fall_ends_however_often_the_boss_strikes()
    {
        var level = Game.currentLevel!;
        EnterHunt("boss_kb");
        Hero.Hit();
        Assert.Equal((true, false), (Hero.heroUpdateBlocked, level.levelFailed));
        game.PlayUntil(() =>
        {
            // Further blows during the fall must neither restart it nor put off the loss.
            if (!level.levelFailed) Hero.Hit();
            return level.levelFailed;
        }, atMostSeconds: 5);
    }

    [Fact]
    public void Idleness_begins_after_twenty_seconds_and_ends_with_a_tap()
    {
        var idle = IdleMode.Instance;
        Learn("Thorns");
        // Exactly twenty seconds are not enough; the next step crosses the limit.
        idle.Update(20);
        Assert.Equal((false, 1), (idle.Active, idle.Status));
        game.Step();
        Assert.True(idle.Active);
        idle.mitosisCounter = 3;
        game.Tap(Aim);
        Assert.Equal((false, 0), (idle.Active, idle.mitosisCounter));
        Node("Thorns").Reset();
        game.Step();
        Assert.Equal(0, idle.Status);
    }

    [Fact]
    public void Thorns_stun_poison_and_make_the_hero_grow()
    {
        GoIdle();
        Learn("Mitosis", 15);
        foreach (var node in (string[])["Neurotoxin", "Venom", "Endurance"]) Learn(node, 100);
        var (life, heal) = (Inventory.totalLife, Charging(Inventory.getHealAbility()));
        IdleMode.Instance.OnHeroHit();
        Assert.Equal((1, true, 50), (Foe.stunTime, Foe.isPoisoned, heal.GetChargeTimerRatio()));
        AssertAbout(life * 1.15, Inventory.totalLife);
        // Each hit adds 15 percent of the first life. Together with the one above these make 27,
        // the first count to pass the limit: 1 + 27 * 0.15 = 5.05, held at 5.
        for (var i = 1; i < 27; i++) IdleMode.Instance.OnHeroHit();
        AssertAbout(life * 5, Inventory.totalLife);
    }
}
