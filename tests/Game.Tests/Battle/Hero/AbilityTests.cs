/*
 * Checks charges, cooldowns and activation by setting the flags of an ability directly and then
 * letting the game's clock run. Setting IsActive spends a charge, whereas IsInstantActive needs
 * none and leaves a running cooldown alone. The constructor gives Rage a duration of 2 and a
 * cooldown of 10 seconds, from which the expected times of Rage follow unless a test sets its own.
 */
namespace Vorniks.Tests;

public sealed class AbilityTests : HeroTest
{
    public AbilityTests()
    {
        Grant("Rage=0 Shield=0 Focus=0");
        (Rage.DurationTime, Rage.CooldownTime) = (2, 10);
    }

    static (bool Active, int Charges, bool Charging) State => (Rage.IsActive, Rage.currentStackSize, Rage.GetRemainingCooldownTime() > 0);

    [Fact]
    public void The_cooldown_starts_when_the_last_charge_is_over_and_runs_while_the_player_is_away()
    {
        // Adds a second charge, so the first use leaves one over and no cooldown begins; only the
        // second use brings the count to 0.
        Rage.BonusRecharge();
        Rage.IsActive = true;
        game.Play(2.1);
        Assert.Equal((false, 1, false), State);
        Rage.IsActive = true;
        game.Play(1.9);
        Assert.Equal((true, 0, false), State);
        game.Play(0.2);
        Assert.Equal((false, 0, true), State);
        // Fifty seconds would hold five cooldowns of 10, yet just one charge comes back.
        game.Clock.Advance(TimeSpan.FromSeconds(50));
        game.Step(2);
        Assert.Equal((false, 1, false), State);
        Assert.Equal(2, Game.AbilitiesUsed["Rage"]);
    }

    [Fact]
    public void A_reward_runs_for_half_the_time_and_keeps_the_cooldown()
    {
        Charging(Rage).IsInstantActive = true;
        game.Play(0.9);
        Assert.Equal((true, 0, true), State);
        game.Play(0.2);
        Assert.False(Rage.IsActive);
        // The cooldown went on during the reward: 10 - 0.9 - 0.2 = 8.9.
        Assert.Equal(8.9, Rage.GetRemainingCooldownTime(), 2);
        Rage.BonusRecharge();
        Assert.Equal((false, 1, false), State);
    }

    [Fact]
    public void A_locked_ability_runs_only_as_a_reward()
    {
        var overdrive = Inventory.getAutoFireAbility();
        overdrive.BonusRecharge();
        Assert.Equal((1, false), (overdrive.currentStackSize.Get(), overdrive.IsUsable));
        overdrive.IsActive = true;
        game.Step();
        Assert.False(overdrive.IsActive);
        overdrive.IsInstantActive = true;
        game.Step();
        Assert.True(overdrive.IsActive);
    }

    /// <summary>
    /// Cuts multiply: 10 * 0.5 * 0.5 * 0.5 = 1.25. The arena rule divides by four, as 10 * 0.8 / 4
    /// = 2 shows, so it would turn 1.25 into 0.31, which the floor lifts to 1.
    /// </summary>
    [Theory]
    [InlineData("ultimateCooldowns_01=50 ultimateCooldowns_02=50 ultimateCooldowns_03=50", "", 1.25)]
    [InlineData("ultimateCooldowns_01=50 ultimateCooldowns_02=50 ultimateCooldowns_03=50", "ability_cooldown_boost", 1)]
    [InlineData("rageCooldown=20 healCooldown=50", "ability_cooldown_boost", 2)]
    public void Cooldowns_shrink_to_a_second_at_most(string bonuses, string rule, double seconds)
    {
        Grant(bonuses);
        EnterArena(rule);
        AssertAbout(seconds, Rage.CooldownTime);
    }

    [Fact]
    public void The_artefact_cuts_nine_tenths_at_most()
    {
        Rage.CooldownTime = 100;
        Grant("cooldowns_artefact=120");
        AssertAbout(10, Rage.CooldownTime);
    }

    [Fact]
    public void Rage_multiplies_taps()
    {
        (Inventory.getExtraDPTAbility().ExtraDPTModifier, Rage.IsActive) = (200, true);
        Grant("rageValue=50");
        // The bonus scales the modifier: 200 * 1.5 = 300 percent, or three taps. The two arena
        // rules below bring a further factor of six.
        Assert.Equal(3, Shot());
        EnterArena("rage_boost", "ability_boost");
        Assert.Equal(18, Shot());
    }

    [Fact]
    public void Berserk_mode_shortens_a_running_shield()
    {
        Learn("Berserk");
        Shield.DurationTime = 10;
        Shield.IsActive = true;
        Rage.IsActive = true;
        game.Step();
        AssertAbout(2, Shield.GetRemainingActiveTime());
    }

    [Fact]
    public void A_short_fuse_halves_rages_cooldown_with_every_activation()
    {
        Learn("Short fuse");
        Shield.IsActive = true;
        // Rage is not charging yet, so the Shield's activation must not give it a start time. Once
        // it charges, the activation of Focus cuts 10 to 5.
        Assert.Equal(DateTime.MinValue, Rage.chargeStartTime);
        Charging(Rage);
        Focus.IsActive = true;
        Assert.Equal(5, Rage.GetRemainingCooldownTime());
    }

    [Fact]
    public void Only_lasting_abilities_are_described() => Assert.Equal(["Rage", "Focus", "Shield", "Overdrive"],
        Inventory.abilities.Where(ability => ability.GetActiveDescriptionWithTimeRemaining() != "").Select(ability => ability.ItemId));
}
