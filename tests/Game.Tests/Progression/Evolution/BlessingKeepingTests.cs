namespace Vorniks.Tests;

public sealed class BlessingKeepingTests : SaveFolderTest
{
    [Fact]
    public void A_game_killed_after_a_roll_offers_the_same_blessing_again_and_keeps_the_answer()
    {
        var killed = Start(A.Player(shards: 80).Evolved());
        var offer = new BlessingOffer(Inventory.currentWeapon, BlessingData.Type.Uncommon);
        Assert.True(offer.TryRoll());
        var words = offer.Offered!.GetEffectDescription();
        killed.World.Abandon();

        killed = Start();
        killed.PlayUntil(() => killed.Sees(words), atMostSeconds: 15);
        killed.Play(seconds: 2);
        killed.Tap("Take it");
        killed.World.Abandon();

        using var game = Start();
        Assert.Equal((30, words), (Inventory.TotalShards, Inventory.currentWeapon.blessing?.GetEffectDescription()));
        Assert.Null(Inventory.blessings.openOffer);
    }
}
