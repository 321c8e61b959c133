/*
 * Gives the player a different bonus for almost every statistic, opens the statistics screen and
 * looks for each finished line among its labels. The figures differ so that a line with its
 * neighbour's value is noticed.
 */
namespace Vorniks.Tests;

public sealed class StatisticsTests : FormulaTest
{
    [Fact]
    public void Every_line_shows_its_own_figure_and_cap()
    {
        Grant("tapDamageValue=0.11 autoAttackValue=0.12 lifeValue=0.13 critDmg=50 regenerateLife=1 killingBlow=0.5 dodgeChance=18");
        Grant("autoAttackHeroSkill=0.25 all_gold_artefact=15 monster_gold_artefact=16 idleGold=14 fireBonus=17 bioBonus=-9");
        string[] caps = ["crit", "dodge", "regeneration", "killingBlow", "heroAutoAttack", "minionAutoAttack"];
        // The caps are numbered in the order of the array: crit gets 61, dodge 62, and so on up to
        // 66 for minionAutoAttack.
        foreach (var (index, cap) in caps.Index()) SetLiveValue("Hero Stats Caps", cap, 61 + index);
        Inventory.medals[EventBadge.Iron] = 97;
        InventoryScreen.Instance.OnShowWeapons();
        InventoryScreen.Instance.OnShowStatsScreen();
        game.Step();

        var lines = InventoryScreen.Instance.statsScreen.Object.FindAll<Label>().Select(label => label.ShownText).ToHashSet();
        // Some bonuses are fractions and others are already percentages: tapDamageValue=0.11 reads
        // "+11%", and all_gold_artefact=15 reads "+15%".
        string[] expected =
        [
            "Tap damage: +11%", "Minion damage: +12%", "Life: +13%", "Critical damage: 3X", "Critical chance: 5% (max 61%)",
            "Dodge chance: 18% (max 62%)", "Regeneration: 1% (max 63%)", "Killing blow: 0.5% (max 64%)",
            "Automatic shots: 0.25/s (max 65/s)", "Minion speed: +0% (max +66%)",
            "All gold: +15%", "Monster gold: +16%", "Offline gold: +14%", "Fire: +17%", "Water: +0%", "Bio: -9%",
            $"{Inventory.weapons.Count(weapon => weapon.IsUnlocked)}/{Inventory.weapons.Count}", "97",
        ];
        // Further lines on the screen are allowed, and neither order nor repetition matters.
        Assert.True(lines.IsSupersetOf(expected), $"Missing: {string.Join(" | ", expected.Except(lines))} of {string.Join(" | ", lines)}");
    }
}
