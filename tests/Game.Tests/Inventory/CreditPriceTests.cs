/*
 * Checks that the credits asked for in place of missing gold, energy or shards are the credits
 * really taken. Each case opens its question, and ShownPrice reads the price from the screen as
 * the player would see it. LevelUpGun stops at that question, so its callers decide what the
 * player owns before the answer. The last test covers a balance below zero.
 */
namespace Vorniks.Tests;

public sealed class CreditPriceTests() : GameTest(A.Player(gold: 100, credits: 1000, level: 20, items: [("Fire Weapon 1", 2)]))
{
    const string Gun = "Fire Weapon 1";

    /// <summary>
    /// Several price tags can be active at once, also for other currencies. The last active one
    /// with the credit icon is read, so the question has to be open by then.
    /// </summary>
    static double ShownPrice => Scenes.Root.FindAll<PriceTag>().Last(tag => tag.ActiveInHierarchy && tag.Icon.Sprite == Theme.Credit).Value;

    /// <summary>These prices have decimals, which are rounded for display.</summary>
    [Theory]
    [InlineData("gold")]
    [InlineData("energy")]
    [InlineData("shards")]
    public void A_button_takes_the_credits_that_it_names_and_works_with_exactly_that_many(string lacking)
    {
        InventoryScreen.Instance.OnShowWeapons();
        game.Play(seconds: .5);
        switch (lacking)
        {
            case "gold":
                LevelUpGun();
                break;
            case "energy":
                var artefact = Found("kb_artefact", level: 2);
                Inventory.TotalEnergy = artefact.UpgradeEnergyCost - 4.3;
                Scene.artefactDetailsWindow.SetArtefact(artefact);
                Scene.artefactDetailsWindow.Show(showUpgradeButton: true);
                game.Play(seconds: 1);
                Tap("Level up");
                break;
            case "shards":
                Inventory.TotalShards = 12.7;
                BlessingPurchase.Begin(new(Item(Gun), BlessingData.Type.Uncommon), () => { }, () => { });
                break;
        }
        game.Play(seconds: .5);
        // The balance becomes exactly the number on the button. If the unrounded price were
        // charged, the purchase would fail or a fraction would be left over, and the final
        // comparison asks for exactly 0.
        Inventory.totalCredits = ShownPrice;
        Tap("Yes");
        var isHad = lacking switch
        {
            "gold" => Item(Gun).currentLevel == 3,
            "energy" => Inventory.artefactsDictionary["kb_artefact"].currentLevel == 3,
            _ => Inventory.blessings.openOffer != null,
        };
        Assert.Equal((true, 0), (isHad, (double)Inventory.totalCredits));
    }

    [Fact]
    public void A_few_missing_coins_cost_a_single_credit()
    {
        InventoryScreen.Instance.OnShowWeapons();
        game.Play(seconds: .5);
        Inventory.totalGold = Item(Gun).upgradeCost - 14;
        LevelUpGun();
        game.Play(seconds: .5);
        // Even 14 coins cost something: the price of a small gap does not drop to 0.
        Assert.Equal(1, ShownPrice);
    }

    [Fact]
    public void A_player_who_owes_credits_still_gets_what_is_free()
    {
        Start(A.Player(credits: -40, level: 300, stage: 3));
        // Comparing the balance with the price alone would refuse this, since -40 is less than 0.
        // A price of 0 has to succeed whatever the player owes.
        Assert.Equal((0, true), (Game.GetResetPrice(), Game.TryBuyStageRestart(price: 0)));
    }

    /// <summary>
    /// The target is set before the window is shown, and the second of play lets it open before the
    /// tap.
    /// </summary>
    void LevelUpGun()
    {
        Scene.objectDetailsWindow.SetTargetObject(Item(Gun));
        Scene.objectDetailsWindow.Show(showUpgradeButton: true);
        game.Play(seconds: 1);
        Tap("Level up");
    }
}
