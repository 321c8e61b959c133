namespace Vorniks.Tests;

/// <summary>A hint is beside what it means, alone, and only for a while.</summary>
public sealed class HintTests : HudTest
{
    static TutorialManager Tutorials => TutorialManager.Instance;

    [Theory, InlineData("gem"), InlineData("artefact")]
    public void Who_was_beaten_has_grown_also_by_a_fused_gem_and_by_an_artefact(string growth)
    {
        Fights(Veteran().With(inventory => (inventory.totalGold, inventory.GetGem(GemType.Power, 1)!.stackSize) = (1e12, 3)));
        Run.FailLevel();
        Assert.True(Tutorials.hasToGrow);
        if (growth == "gem") Inventory.MakeThisGem(Inventory.GetGem(GemType.Power, 2)!);
        else Inventory.artefacts[0].Collect();
        Assert.False(Tutorials.hasToGrow);
    }
}
