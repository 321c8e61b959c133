/*
 * Plays through the artefact details: levelling up with energy or credits, looking at artefacts
 * that are not owned, and reaching the window from an offer. Two further tests cover the
 * statistics screen. Most tests set the inventory directly, go through the screen by tapping shown
 * texts, and then compare the inventory or the visible words. The player starts with 1000 credits,
 * and Open leads through the artefact list to one artefact's details.
 */
namespace Vorniks.Tests;

public sealed class ArtefactDetailsTests() : GameTest(A.Player(credits: 1000, level: 40))
{
    [Theory]
    [InlineData("nothing changes", 3, 992, 0)]
    [InlineData("energy comes in", 3, 1000, 7)]
    [InlineData("credits run out", 2, 7, null)]
    public void The_missing_energy_is_counted_again_at_yes(string meanwhile, int level, double credits, int? energy)
    {
        // The artefact is 4 energy short, which costs 8 credits: 1000 becomes 992. With 7 credits
        // the purchase fails and the level stays at 2. A null energy in the data means that the
        // energy is still at cost - 4.
        var artefact = Found("kb_artefact", level: 2);
        var cost = artefact.UpgradeEnergyCost;
        Inventory.TotalEnergy = cost - 4;
        Open(artefact);
        Tap("Level up");
        Assert.True(game.Sees("4 energy short"));

        // The change happens while the question is open, so a price fixed at the first tap would
        // give a wrong result at Yes.
        if (meanwhile == "energy comes in") Inventory.TotalEnergy = cost + 7;
        if (meanwhile == "credits run out") Inventory.totalCredits = 7;
        Tap("Yes");
        Assert.Equal((level, credits, energy ?? cost - 4), (artefact.currentLevel, (double)Inventory.totalCredits, Inventory.TotalEnergy));
    }

    [Fact]
    public void A_level_takes_its_energy_and_the_figures_follow()
    {
        var artefact = Found("kb_artefact", level: 2, initial: 10, increment: 3);
        Inventory.TotalEnergy = artefact.UpgradeEnergyCost + 5;
        Open(artefact);
        Tap("Level up");

        Assert.Equal(5, Inventory.TotalEnergy);
        // Level 3 is two increments above the first: 10 + 2 * 3 = 16. At the top it is 10 + 3 *
        // (maxLevel - 1), which equals 7 + 3 * maxLevel.
        string[] figures =
            [$"Lv 3/{artefact.maxLevel}", "16%", "Next level: +3%", $"({7 + 3 * artefact.maxLevel}% at the top)", "*only with"];
        Assert.All(figures, figure => Assert.True(game.Sees(figure), figure));
    }

    [Fact]
    public void A_held_button_goes_on_while_the_energy_lasts()
    {
        var artefact = Found("kb_artefact", level: 2);
        Inventory.TotalEnergy = 500;
        Open(artefact);
        game.Hold("Level up", seconds: 6);
        // A level above 3 proves that holding bought more than one. When the energy runs out, the
        // hold must end without the question about credits that a single tap brings up.
        Assert.Equal((true, true, false),
            (artefact.currentLevel > 3, Inventory.TotalEnergy < artefact.UpgradeEnergyCost, Scene.ModalWindowActive()));
    }

    [Fact]
    public void Every_artefact_can_be_looked_at_without_being_owned()
    {
        foreach (var artefact in Inventory.artefacts)
        {
            Scene.ShowItem(artefact);
            game.Step(20);
            Assert.Empty(game.TextFaults());
            Assert.True(game.Sees("Lv 1/") && !game.CanTap("Level up") && !artefact.IsUnlocked, artefact.ItemId);
            Assert.Equal(artefact.IsArtefactEffectInPercent(), game.Sees("%"));
            // The last active tag is taken as the one in the details. Tiers count from 1 and the
            // cost table from 0.
            var price = Scenes.Root.FindAll<PriceTag>().Last(tag => tag.ActiveInHierarchy);
            Assert.Equal(Game.artefactEnergyCostInitial[artefact.tier - 1], price.Value);
        }
    }

    [Fact]
    public void An_effect_that_is_no_percentage_leaves_no_gap_in_French()
    {
        game.Speak("fr_FR");
        Scene.ShowItem(Inventory.artefactsDictionary["skip_levels_artefact"]);
        game.Step(20);
        // This makes sure that the French details are on the screen; without them the search for a
        // double space would prove nothing.
        Assert.True(game.Sees(" au maximum)"));
        Assert.False(game.Sees("  "));
    }

    [Fact]
    public void An_offer_leads_to_the_details_and_back_to_its_question()
    {
        List<bool> answers = [];
        Scene.equipmentConfirmation.ShowForItem("kb_artefact", 450, answers.Add);
        game.Play(seconds: .5);
        Tap("Details");
        Assert.True(InventoryScreen.Instance.IsDetailsWindowOpen);
        game.Back();
        game.Play(seconds: .5);
        // The button is found by its price. A single true in the list shows that opening the
        // details and going back gave no answer to the offer.
        Tap("450");
        Assert.Equal([true], answers);
    }

    [Fact]
    public void The_statistics_show_each_bonus_in_its_own_line()
    {
        Grant("bioBonus=50 all_element_artefact=20 idleGold=35");
        InventoryScreen.Instance.OnShowWeapons();
        game.Play(seconds: .5);
        Tap("Statistics");

        var lines = InventoryScreen.Instance.statsScreen.Object.FindAll<Label>().Select(label => label.ShownText).ToArray();
        // Bonuses on the same element multiply: 1.5 * 1.2 = 1.8, shown as +80% for Bio, while
        // Water gets only the 20%. Offline gold must not leak into the line for all gold.
        string[] expected = ["Bio: +80%", "Water: +20%", "Offline gold: +35%", "All gold: +0%", $"1/{Inventory.artefacts.Count}"];
        Assert.All(expected, line => Assert.Contains(line, lines));
        Assert.Contains($"Dodge chance: 0% (max {Game.statCaps["dodge"]}%)", lines);
    }

    [Theory, InlineData("Close inventory"), InlineData("Skills")]
    public void Leaving_the_statistics_is_reported_once(string wayOut)
    {
        var reports = 0;
        KestruneSDK.Analytics.OnEventTracked += (name, _, _, _) => reports += name == "check.statistics" ? 1 : 0;
        game.Play(seconds: .5);
        // The tap on Armour comes after the player has left the statistics, and must not send a
        // second report.
        foreach (var button in (string[])["Weapons", "Statistics", wayOut, "Armour"]) Tap(button);
        Assert.Equal(1, reports);
    }

    void Open(Artefact artefact)
    {
        InventoryScreen.Instance.OnShowArtefacts();
        game.Play(seconds: .5);
        Tap(Locale.GetString(artefact.itemName));
    }
}
