namespace Vorniks.Tests;

public sealed class DropItemTests : IDisposable
{
    readonly Headless game = new();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(10, 10, 1)]
    [InlineData(25, 8, 2)]
    [InlineData(15, 20, 3)]
    [InlineData(50, 10, 5)]
    [InlineData(12, 100, 12)]
    [InlineData(.5, 200, 1)]
    [InlineData(.3, 333, 1)]
    [InlineData(2.5, 100, 2)]
    public void A_chance_decides_the_number_of_rolls_and_drops_in_a_cycle(double chance, int rolls, int drops) =>
        Assert.Equal((rolls, drops), (DropItem.GetRollsToReset(chance), DropItem.GetDropsInACycle(chance)));

    [Fact]
    public void Every_ten_rolls_hold_exactly_their_share()
    {
        var table = Table(10, 30, 60);
        for (var block = 0; block < 50; block++)
            Assert.Equal([1, 3, 6], Roll(table, 10).CountBy(type => type).OrderBy(pair => pair.Key).Select(pair => pair.Value));
    }

    [Theory]
    [InlineData(.5, 5)]
    [InlineData(10, 1)]
    [InlineData(20, 5)]
    [InlineData(10, 12)]
    public void A_guarantee_holds_whatever_was_rolled_before(double chance, int within)
    {
        var table = Table(Math.Floor(100 - chance), chance);
        for (var before = 0; before < 300; before++)
        {
            Roll(table, before % 23);
            Assert.True(table.GuaranteeBonus(BonusType.GoldBig, within));
            Assert.Contains(BonusType.GoldBig, Roll(table, within));
        }
    }

    [Fact]
    public void What_is_not_in_the_table_cannot_be_guaranteed()
    {
        var table = Table(100);
        Assert.All(Roll(table, 13), type => Assert.Equal(BonusType.Gold, type));
        Assert.False(table.GuaranteeBonus(BonusType.Gem, 5));
        Assert.Equal([3, 3], table.dropHistory[BonusType.Gold]);
        Assert.Equal(BonusType.Invalid, new DropItem().GetNextDrop());
    }

    /// <summary>Creates a table with these chances, for the kinds of rewards from gold on.</summary>
    static DropItem Table(params double[] chances)
    {
        var table = new DropItem();
        foreach (var (index, chance) in chances.Index()) table.AddChance(BonusType.Gold + index, chance);
        return table;
    }

    static BonusType[] Roll(DropItem table, int times) => [.. Enumerable.Range(0, times).Select(_ => table.GetNextDrop())];
}
