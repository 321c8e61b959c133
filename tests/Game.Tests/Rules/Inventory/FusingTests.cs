namespace Vorniks.Tests;

public sealed class FusingTests : FormulaTest
{
    [Fact]
    public void Three_like_gems_in_the_slots_become_a_better_one_which_the_screen_carries_to_its_stack()
    {
        var (gem, better) = (Stack(2, 0), Stack(3, 0));
        Inventory.totalGold = gem.Cost;
        Fill(gem, gem, gem);
        var heard = Hear("gemFused");
        Inventory.FuseGems();

        Assert.All(Inventory.gemsForFuse, Assert.Null);
        Assert.Equal((0d, "0:3x1"), (Inventory.totalGold, Stacks()));
        Assert.Same(better, Assert.Single(heard).sender);
    }

    [Theory]
    [InlineData(2, GemType.Special, 2)]
    [InlineData(8, GemType.Power, 2)]
    [InlineData(2, GemType.Power, 0.99)]
    public void Unlike_gems_the_top_level_or_too_little_gold_change_nothing(int level, GemType third, double goldInPrices)
    {
        Gem[] trio = [Stack(level, 0), Stack(level, 0), Stack(level, 0, third)];
        var gold = Inventory.totalGold = trio[0].Cost * goldInPrices;
        Fill(trio);
        Inventory.FuseGems();
        Assert.Equal(trio, Inventory.gemsForFuse);
        Assert.Equal(gold, Inventory.totalGold);
    }

    [Theory]
    [InlineData(2, 2)]
    [InlineData(0, 3)]
    public void A_gem_is_taken_out_of_the_first_sockets_that_hold_it(int number, int emptied)
    {
        var gem = Stack(3, 4);
        UpgradableObject[] holders = [Inventory.weapons[5], Inventory.weapons[5], Inventory.robots[1]];
        foreach (var (slot, item) in holders.Index()) item.EquipGemInSlot(gem, slot, postNotifications: false, updateBackupGems: true);
        Assert.Equal(emptied, Inventory.UnequipGem(gem, number));
        Assert.Equal((true, number == 2, 4),
            (Inventory.weapons[5].gems is [null, null, null], Inventory.robots[1].gemsNormalMode.Contains(gem), (int)gem.stackSize));
    }

    [Fact]
    public void A_gem_pushed_out_of_a_slot_goes_back_to_its_stack()
    {
        var (first, second) = (Stack(1, 0), Stack(2, 0));
        Fill(first);
        Fill(second);
        Inventory.AddGemToFuseSlot(second, 4);
        Assert.Equal([second, null, null], Inventory.gemsForFuse);
        Assert.Equal([first], Inventory.GetCurrentGems());
    }

    [Theory]
    [InlineData(2, 2, 0)]
    [InlineData(5, 2, 1)]
    public void A_quick_fuse_takes_three_from_the_stack(int before, int left, int made)
    {
        var (gem, better) = (Stack(1, before), Stack(2, 0));
        Inventory.totalGold = gem.Cost;
        Inventory.QuickFuseGem(gem, silent: false);
        Assert.Equal((left, made, gem.Cost * (1 - made)), (gem.stackSize.Get(), better.stackSize.Get(), Inventory.totalGold));
    }

    [Theory]
    [InlineData(new[] { 7, 1, 0 }, new[] { 1, 0, 1 })]
    [InlineData(new[] { 9, 4, 2 }, new[] { 9, 1, 3 })]
    [InlineData(new[] { 2187, 0, 0, 0, 0, 0, 0, 0 }, new[] { 0, 0, 0, 0, 0, 0, 0, 1 })]
    [InlineData(new[] { 4 }, new[] { 4 })]
    public void Building_a_gem_fuses_only_what_is_missing_for_the_quoted_price(int[] stacks, int[] after)
    {
        var gems = stacks.Select((size, index) => Stack(index + 1, size)).ToArray();
        var price = Gem.GetCostForBuilding(GemType.Power, gems.Length);
        Inventory.totalGold = 2 * price;
        Inventory.MakeThisGem(gems[^1]);
        Assert.Equal(after, gems.Select(gem => gem.stackSize.Get()));
        Assert.Equal(price, Inventory.totalGold);
    }

    [Fact]
    public void Fusing_opens_with_the_tenth_gem_wherever_it_sits_and_stays_open()
    {
        var gem = Stack(1, 9);
        Assert.False(Inventory.IsFuseUnlocked());
        Inventory.currentWeapon.EquipGemInSlot(gem, 0, postNotifications: false, updateBackupGems: false);
        Assert.True(Inventory.IsFuseUnlocked());
        gem.stackSize = 0;
        Assert.True(Inventory.IsFuseUnlocked());
        Assert.True(Inventory.HasGems());
    }

    [Fact]
    public void One_better_gem_opens_fusing()
    {
        Stack(2, 1, GemType.Special);
        Assert.True(Inventory.IsFuseUnlocked());
    }

    static void Fill(params Gem[] gems)
    {
        for (var i = 0; i < gems.Length; i++) Inventory.AddGemToFuseSlot(gems[i], i + 1);
    }
}
