/*
 * Checks the growth factors of monster life and damage per level, and where their base values come
 * from. LoadMonsterValues builds both arrays from values kept in the save or, where these are
 * missing or dropped, from the live values, so the fields have to be set before it is called.
 */
namespace Vorniks.Tests;

public sealed class MonsterCurveTests : FormulaTest
{
    /// <summary>
    /// The rows stand on both sides of the bends. Life rises from 1.3 to 1.3 × 1.24 = 1.612 at
    /// index 36 and by a further 1.017 at 200; from 1400 on it is flat.
    /// </summary>
    [Theory]
    [InlineData(35, 1.3, 1.2)]
    [InlineData(36, 1.612, 1.428)]
    [InlineData(199, 1.612, 1.428)]
    [InlineData(200, 1.6394039999999999, 1.452276)]
    [InlineData(400, 1.6639950599999997, 1.4740601399999997)]
    [InlineData(1399, 1.4428251566000998, 1.2908215665717746)]
    [InlineData(1400, 1.0323413995473714, 1.0971983315860083)]
    [InlineData(4999, 1.0323413995473714, 1.0971983315860083)]
    public void The_curve_steepens_and_then_flattens(int index, double life, double damage)
    {
        Assert.Equal(life, Game.monsterLifeLevelMultiplierArray[index]);
        Assert.Equal(damage, Game.monsterDPSLevelMultiplierArray[index]);
    }

    [Theory]
    [InlineData(1, 14, 1.3)]
    [InlineData(1, 15, 9)]
    [InlineData(2, 1, 9)]
    public void Only_a_beginner_loses_the_saved_curve(int stage, int bounty, double growth)
    {
        Game.evolutionStage = stage;
        Game.BountyLevel = bounty;
        // The 9 is a marker no live value would give: finding it at index 0 proves that the saved
        // base was used.
        Game.lifeBaseMultiplierCached = 9;
        Game.LoadMonsterValues();
        Assert.Equal(growth, Game.monsterLifeLevelMultiplierArray[0]);
    }

    [Fact]
    public void What_the_save_lacks_comes_from_the_live_values()
    {
        SetLiveValue("Monster Parameters", "dpsBaseMultiplier", 1.5);
        SetLiveValue("Monster Parameters", "additionalLifeMultiplier_2", 0.25);
        (Game.evolutionStage, Game.dpsBaseMultiplierCached) = (2, 0);
        (Game.additionalLifeMultipliersCached[0], Game.additionalLifeMultipliersCached[1]) = (-4, -4.01);
        Game.LoadMonsterValues();
        Assert.Equal((1.3, 1.5), (Game.lifeBaseMultiplierCached, Game.dpsBaseMultiplierCached));
        // A saved -4 is still accepted, while -4.01 counts as missing and is replaced by the live
        // 0.25.
        Assert.Equal([-4, 0.25], Game.additionalLifeMultipliersCached[..2]);
    }
}
