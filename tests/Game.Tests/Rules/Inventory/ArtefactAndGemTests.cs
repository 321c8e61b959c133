namespace Vorniks.Tests;

public sealed class ArtefactAndGemTests() : GameTest(A.Player())
{
    [Theory]
    [InlineData("damage_artefact", 1, 0, 0, 0)]
    [InlineData("damage_artefact", 1, 3, 14, 140)]
    [InlineData("damage_artefact", 1, 500, 32, -1)]
    [InlineData("damage_artefact", 5, 49, 106, 5800)]
    [InlineData("minus_plus_dmg_artefact", 1, 1, -1, 100)]
    [InlineData("minus_plus_dmg_artefact", 1, 5, 40, 180)]
    [InlineData("minus_plus_dmg_artefact", 2, 15, 100, 860)]
    public void An_artefact_is_worth_and_costs_by_its_level(string id, int tier, int level, double value, double energy)
    {
        var artefact = Found(id, level, initial: 10, increment: 2, tier);
        Assert.Equal((value, energy), (Inventory.GetCurrentValueForArtefact(id), artefact.UpgradeEnergyCost));
    }

    [Theory]
    [InlineData(3, 150, 4, 10)]
    [InlineData(3, 139, 3, 139)]
    [InlineData(0, 150, 0, 150)]
    [InlineData(12, 150, 12, 150)]
    public void An_upgrade_takes_energy_or_nothing_happens(int level, double energy, int levelAfter, double energyAfter)
    {
        var artefact = Found("damage_artefact", level);
        Inventory.TotalEnergy = energy;
        artefact.Upgrade();
        Assert.Equal((levelAfter, energyAfter), (artefact.currentLevel, Inventory.TotalEnergy));
    }

    [Fact]
    public void Only_the_first_find_unlocks()
    {
        var heard = Hear("artefactUpgraded", "objectUnlocked");
        Inventory.collectInventoryObject("fire_artefact");
        Inventory.collectInventoryObject("fire_artefact");

        Assert.Equal(["artefactUpgraded", "objectUnlocked", "artefactUpgraded"], Names(heard));
        Assert.Equal(2, Inventory.artefactsDictionary["fire_artefact"].currentLevel);
    }

    [Fact]
    public void Elemental_artefacts_rest_during_a_boss_hunt()
    {
        Found("fire_artefact");
        Found("damage_artefact");
        BeginHunt();
        Assert.Equal(0, Inventory.GetCurrentValueForArtefact("fire_artefact"));
        Assert.Equal(10, Inventory.GetCurrentValueForArtefact("damage_artefact"));
    }

    [Theory]
    [InlineData(1, 0, .25)]
    [InlineData(3, 0, 2.25)]
    [InlineData(3, 20, 2.7)]
    [InlineData(8, 0, 546.75)]
    public void A_power_gem_triples_with_each_level(int level, double artefactPercent, double value)
    {
        Found("gems_artefact", initial: artefactPercent);
        Assert.Equal(value, Inventory.GetGem(GemType.Power, level)!.GetValueForItemType(ItemType.Armor), 12);
    }

    [Theory]
    [InlineData(1, 0, 0, 10)]
    [InlineData(3, 0, 0, 655_360)]
    [InlineData(1, 95, 50, .5)]
    public void Fusing_costs_eight_item_levels_more_at_each_level(int level, double discount, double gemDiscount, double gold)
    {
        DoubleCostsWithEachLevel();
        Found("cost_artefact", initial: discount);
        Found("gem_cost_artefact", initial: gemDiscount);
        Assert.Equal(gold, Inventory.GetGem(GemType.Special, level)!.Cost, 9);
    }

    [Theory]
    [InlineData(1, 0, 0, 0, 0)]
    [InlineData(2, 2, 0, 1, 10)]
    [InlineData(3, 4, 0, 5, 2560 + 30)]
    [InlineData(3, 7, 1, 0, 2560 + 20)]
    [InlineData(3, 0, 3, 0, 2560)]
    [InlineData(4, 0, 0, 27, 655_360 + 3 * 2560 + 90)]
    public void Building_a_gem_uses_the_stacks_on_the_way(int level, int firstStack, int secondStack, int missing, double gold)
    {
        DoubleCostsWithEachLevel();
        Inventory.GetGem(GemType.Power, 1)!.stackSize = firstStack;
        Inventory.GetGem(GemType.Power, 2)!.stackSize = secondStack;
        Assert.Equal((missing, gold), (Gem.GetBaseGemsRequired(GemType.Power, level), Gem.GetCostForBuilding(GemType.Power, level)));
    }

    void DoubleCostsWithEachLevel()
    {
        game.SetLiveValue("Gold Parameters", "itemCostInitial", 10);
        game.SetLiveValue("Gold Parameters", "itemCostLevelMultiplier", 1);
    }
}
