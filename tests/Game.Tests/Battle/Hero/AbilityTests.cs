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
    public void TheCooldownStartsWhenTheLastChargeIsOverAndRunsWhileThePlayerIsAway()
    {
        Rage.BonusRecharge();
        Rage.IsActive = true;
        game.Play(2.1);
        Assert.Equal((false, 1, false), State);
        Rage.IsActive = true;
        game.Play(1.9);
        Assert.Equal((true, 0, false), State);
        game.Play(0.2);
        Assert.Equal((false, 0, true), State);
        game.Clock.Advance(TimeSpan.FromSeconds(50));
        game.Step(2);
        Assert.Equal((false, 1, false), State);
        Assert.Equal(2, Rules.AbilitiesUsed["Rage"]);
    }

    [Fact]
    public void ARewardRunsForHalfTheTimeAndKeepsTheCooldown()
    {
        Charging(Rage).IsInstantActive = true;
        game.Play(0.9);
        Assert.Equal((true, 0, true), State);
        game.Play(0.2);
        Assert.False(Rage.IsActive);
        Assert.Equal(8.9, Rage.GetRemainingCooldownTime(), 2);
        Rage.BonusRecharge();
        Assert.Equal((false, 1, false), State);
    }

    [Fact]
    public void ALockedAbilityRunsOnlyAsAReward()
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

    [Theory]
    [InlineData("ultimateCooldowns_01=50 ultimateCooldowns_02=50 ultimateCooldowns_03=50", "", 1.25)]
    [InlineData("ultimateCooldowns_01=50 ultimateCooldowns_02=50 ultimateCooldowns_03=50", "ability_cooldown_boost", 1)]
    [InlineData("rageCooldown=20 healCooldown=50", "ability_cooldown_boost", 2)]
    public void CooldownsShrinkToASecondAtMost(string bonuses, string rule, double seconds)
    {
        Grant(bonuses);
        EnterArena(rule);
        AssertAbout(seconds, Rage.CooldownTime);
    }

    [Fact]
    public void TheArtefactCutsNineTenthsAtMost()
    {
        Rage.CooldownTime = 100;
        Grant("cooldowns_artefact=120");
        AssertAbout(10, Rage.CooldownTime);
    }

    [Fact]
    public void RageMultipliesTaps()
    {
        (Inventory.getExtraDPTAbility().ExtraDPTModifier, Rage.IsActive) = (200, true);
        Grant("rageValue=50");
        Assert.Equal(3, Shot());
        EnterArena("rage_boost", "ability_boost");
        Assert.Equal(18, Shot());
    }

    [Fact]
    public void BerserkModeShortensARunningShield()
    {
        Learn("Berserk");
        (Shield.DurationTime, Shield.IsActive, Rage.IsActive) = (10, true, true);
        game.Step();
        AssertAbout(2, Shield.GetRemainingActiveTime());
    }

    [Fact]
    public void AShortFuseHalvesRagesCooldownWithEveryActivation()
    {
        Learn("Short fuse");
        Shield.IsActive = true;
        Assert.Equal(DateTime.MinValue, Rage.chargeStartTime);
        Charging(Rage);
        Focus.IsActive = true;
        Assert.Equal(5, Rage.GetRemainingCooldownTime());
    }

    [Fact]
    public void OnlyLastingAbilitiesAreDescribed() => Assert.Equal(["Rage", "Focus", "Shield", "Overdrive"],
        Inventory.abilities.Where(ability => ability.GetActiveDescriptionWithTimeRemaining() != "").Select(ability => ability.ItemId));
}
