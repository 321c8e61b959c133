namespace Vorniks.Tests;

public sealed class GoldTests : FormulaTest
{
    [Theory]
    [InlineData(0, 1)]
    [InlineData(1, 1)]
    [InlineData(3, 1.2768999999999997)]
    [InlineData(500, 3.062973914697886e+26)]
    [InlineData(6000, double.PositiveInfinity)]
    public void Gold_grows_with_the_bounty(int bounty, double factor) => Assert.Equal(factor, Game.GetGoldMultiplierForLevel(bounty));

    [Fact]
    public void A_boost_multiplies_what_the_cap_leaves()
    {
        Grant("all_gold_artefact=200");
        Assert.Equal(3, Game.GoldBonusNoLevel);
        GrantTimed(BonusType.GoldBoostTimed, 500);
        Assert.Equal(4, Game.GoldBonusNoLevel);
        Inventory.AddGoldBoost(10);
        AssertAbout(8 * 1.13, Game.CurrentGoldMultiplier);
    }

    [Fact]
    public void A_timed_bonus_on_monster_gold_goes_beyond_the_cap_and_abilities_multiply_it()
    {
        Grant("midasEquipped=400 monster_gold_artefact=400 rageGold=3 monsterGoldDuringShield=1");
        GrantTimed(BonusType.MonsterGoldTimed, 100);
        Assert.Equal(8, Game.MonsterGoldBonus);
        Inventory.getExtraDPTAbility().IsActive = true;
        Assert.Equal(24, Game.MonsterGoldBonus);
        Inventory.getShieldAbility().IsActive = true;
        Assert.Equal(48, Game.MonsterGoldBonus);
    }

    [Fact]
    public void Arena_gold_grows_with_the_score()
    {
        (Game.tournamentGoldValueInitial, Game.tournamentGoldValueModifier) = (500, 0.25);
        Assert.Equal(0, Game.TournamentGoldValueCurrent);
        Arena.currentTournament = new() { currentScore = 8 };
        Assert.Equal(1500, Game.TournamentGoldValueCurrent);
    }

    // A chest holds 2,000 gold here and costs 100 credits.
    [Theory]
    [InlineData(0, 4)]
    [InlineData(500, 52)]
    [InlineData(1000, 100)]
    [InlineData(130_500, 3300)]
    [InlineData(260_000, -1)]
    [InlineData(1e300, -1)]
    [InlineData(double.PositiveInfinity, -1)]
    public void Missing_gold_has_a_price_in_credits_up_to_a_limit(double gold, double credits)
    {
        Game.BountyLevel = 1;
        AssertAbout(credits, Game.GetCreditsEquivalentForGoldAmount(gold));
    }

    [Fact]
    public void Infinite_gold_has_no_price_even_when_a_chest_holds_as_much()
    {
        Game.BountyLevel = 6000;
        Assert.Equal(-1, Game.GetCreditsEquivalentForGoldAmount(double.PositiveInfinity));
    }
}
