/*
 * Checks the daily set of specials: what may be drawn into its six slots, how a slot is sold, and
 * when the set is swapped or runs out. The tests of drawing call GenerateOffers or
 * GetItemsOfferList directly. Most tests of selling go through Shelves, which puts known offers
 * into numbered slots and opens the panel. Slots count from 0, and so do the names of the buy
 * buttons.
 */
namespace Vorniks.Tests;

public sealed class DailySpecialsTests : ShopTest
{
    static DailySpecialsManager Specials => Store.dailySpecials;

    [Fact]
    public void Every_third_slot_holds_an_item_that_was_on_offer_and_nothing_comes_twice()
    {
        // A starter pack activated nine days ago makes its items count as having been on offer,
        // which gives the item slots something to draw from.
        Arrives(A.Player(level: 30).With(() => Store.GetStarterPackOffer()!.activationDate = Clock.Now.AddDays(-9)));
        for (var set = 0; set < 50; set++)
        {
            Specials.GenerateOffers();
            var offers = Specials.offerBonusObjects;
            Assert.Equal([0, 3], Enumerable.Range(0, 6).Where(slot => offers[slot]!.bonusType == BonusType.Object));
            // Items share one bonus type, so the id is compared too: two different items may stand
            // in one set, the same one twice may not.
            Assert.Distinct(offers.Select(offer => (offer!.bonusType, offer.inventoryItemId)));
            Assert.All(Enumerable.Range(0, 6), slot => Assert.True(Specials.GetOfferPrice(slot) > 0));
        }
    }

    [Fact]
    public void What_the_player_owns_is_not_on_offer()
    {
        Arrives(A.Player(level: 30).With(() => Store.GetStarterPackOffer()!.activationDate = Clock.Now.AddDays(-9)));
        Assert.NotEmpty(Specials.GetItemsOfferList());
        foreach (var reward in Store.GetStarterPackOffer()!.items)
            if (Inventory.GetInventoryItem(reward.inventoryItemId) is { } item) item.IsUnlocked = true;
        Assert.Empty(Specials.GetItemsOfferList());
    }

    [Fact]
    public void A_special_is_sold_once_and_stays_sold_after_a_restart()
    {
        // 1100 credits pay for the shards at 500. The 600 left fall short of the 2,000 for the
        // damage boost, so its purchase ends in a question that is answered with No.
        Shelves(credits: 1100);
        Reads("500 shards", "500", "Damage x4", "2,000", "200 VIP points", Store.PriceText("weapontier1"), "25");
        Press("Buy special 1", "Buy", "Buy special 2", "Buy", "No");
        Assert.Equal((600, 500, false), (Credits, Inventory.TotalShards, game.CanTap("Buy special 1")));

        Saves.SaveToFile(false);
        KillAndRestart();
        Assert.Equal([false, true, false], Enumerable.Range(0, 3).Select(Specials.IsSold));
        // Shelves gave this slot an item that doesn't exist, so it holds no offer.
        Assert.Null(Specials.GetOffer(5));
    }

    [Theory]
    [InlineData(BonusType.GemStackPower, GemType.Power)]
    [InlineData(BonusType.GemStackSpecial, GemType.Special)]
    public void Gems_on_offer_are_of_their_kind(BonusType offer, GemType kind)
    {
        Arrives(A.Player(level: 30));
        Specials.LoadOffer(0, offer, null, collected: false);
        // A clone is collected, so that the offer stays in its slot for the comparison of sprites
        // below.
        Bonuses.Collect(Specials.GetOffer(0)!.Clone(), onlyIfLocked: false, cleanupObject: true);
        var gem = Assert.Single(Inventory.gems, gem => gem.stackSize > 0);
        Assert.Equal((kind, 5), (gem.gemType, (int)gem.stackSize));
        Assert.Equal(Graphics.GetItemSprite(gem), Graphics.GetBonusSprite(Specials.GetOffer(0)!));
    }

    [Fact]
    public void Premium_gear_costs_real_money_and_no_credits()
    {
        Shelves(credits: 5000);
        Press("Buy special 0");
        // The price stands once on the shelf and once in the question.
        Assert.Equal(2, game.Labels.Count(label => label.Text == Store.PriceText("weapontier1")));
        Press("Buy");
        Pay();
        Assert.Equal((5000, true, 200), (Credits, Specials.GetOffer(0)!.isCollected, Vip.currentVipPoints));
    }

    [Fact]
    public void A_set_that_ends_under_the_question_sells_nothing_else_in_its_place()
    {
        Shelves(credits: 9000);
        Press("Buy special 1");
        // Eight hours are the whole life of a set, so a new one has taken its place when Buy is
        // pressed. 9000 credits rule out an empty purse as the reason.
        MoveClock(TimeSpan.FromHours(8));
        Press("Buy");
        Assert.Equal(9000, Credits);
        Reads(Locale.GetString("STORE_SPECIAL_GONE"));
    }

    [Fact]
    public void Swapping_costs_its_fee_and_no_set_outlasts_its_time()
    {
        Shelves(credits: 30);
        // Kept to compare by reference: a swap puts a new array in place of this one. The fee is
        // 25, so 30 credits pay for one swap and leave 5.
        var before = Specials.offerBonusObjects;
        Press("Swap", "OK", "Swap", "No");
        Assert.Equal((5, false), (Credits, before == Specials.offerBonusObjects));

        // With the clock forty days back, the countdown must still start from eight hours at most.
        MoveClock(TimeSpan.FromDays(-40));
        Assert.True(game.Sees("07:59:5"));
        // Two offers fill slots 0 and 1, so slot 2 can no longer be tapped.
        game.SetLiveValue("Daily Special Offers", "offerCount", 2);
        game.Play(seconds: 1);
        Assert.Equal((true, false), (game.CanTap("Buy special 1"), game.CanTap("Buy special 2")));
    }

    void Shelves(double credits)
    {
        Arrives(A.Player(level: 5, credits: credits));
        Specials.LoadOffer(0, BonusType.Object, "Extra Weapon 1", collected: false);
        Specials.LoadOffer(1, BonusType.ShardsPack1, null, collected: false);
        Specials.LoadOffer(2, BonusType.DamageBoost4x, null, collected: false);
        Specials.LoadOffer(5, BonusType.Object, "No such item", collected: false);
        Visit<DailySpecialsPanel>();
    }
}
