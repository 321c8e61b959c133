namespace Vorniks;

using static BlessingData.Type;

static class BlessingSamples
{
    const string Gun = "Fire Weapon 3";

    static DescribedPlayer Pilgrim(double shards = 5000, int bestLevel = 900) =>
        A.Player(shards: shards, credits: 300, stage: 3, items: [(Gun, 30)]).Evolved(bestLevel: bestLevel)
            .With(() => Inventory.totalCatalysts[1] = Inventory.totalCatalysts[2] = Inventory.totalCatalysts[4] = 3);

    static DescribedPlayer Blessed() => Pilgrim().Blessed(Gun, "tapDamageValue", Uncommon, global: true);

    [Sample("Blessings: item details")]
    static void Details() => OpenDetails(Blessed());

    [Sample("Blessings: item row")]
    static void Row()
    {
        Blessed().Plays();
        Sample.Game.Play(seconds: .5);
        Sample.Game.Tap(InventoryScreen.Instance.weaponCollectPoint);
        Sample.Game.Play(seconds: 1);
    }

    [Sample("Blessings: one god")]
    static void OneGod() => OpenGods(Pilgrim(shards: 20, bestLevel: 130));

    [Sample("Blessings: all gods")]
    static BlessingScreen AllGods() => OpenGods(Blessed().With(() => Inventory.currentWeapon.isLegendary = true));

    [Sample("Blessings: without the right snack")]
    static void NoSnack() => OpenGods(Blessed().With(() => Inventory.totalCatalysts[2] = Inventory.totalCatalysts[4] = 0));

    [Sample("Blessings: offerings")]
    static void Offerings() => AllGods().epic.OnChooseOffering();

    [Sample("Blessings: an offering is chosen")]
    static void Chosen() => AllGods().epic.OnOfferingSelected(2);

    [Sample("Blessings: shards are short")]
    static void Short() => OpenGods(Pilgrim(shards: 20)).common.OnRollPressed();

    [Sample("Blessings: the first")]
    static void First()
    {
        OpenGods(Pilgrim()).common.OnRollPressed();
        Sample.Game.Play(seconds: 2);
    }

    [Sample("Blessings: rolling")]
    static void Rolling()
    {
        var god = AllGods().legendary;
        god.OnOfferingSelected(2);
        god.OnRollPressed();
    }

    [Sample("Blessings: old and new")]
    static void OldAndNew()
    {
        Rolling();
        Sample.Game.Play(seconds: 2);
    }

    [Sample("Blessings: catalogue")]
    static void Catalogue()
    {
        Pilgrim().Plays();
        AllBlessingsPopup.Spawn(Inventory.blessings.GetUnlockedForStage(3));
        Sample.Game.Play(seconds: .5);
        Sample.Game.Tap("setBonus");
    }

    static ObjectDetails OpenDetails(DescribedPlayer player)
    {
        player.Plays();
        var details = Scene.objectDetailsWindow;
        details.SetTargetObject(Inventory.currentWeapon);
        details.Show(showUpgradeButton: true);
        Sample.Game.Play(seconds: .5);
        return details;
    }

    static BlessingScreen OpenGods(DescribedPlayer player)
    {
        var row = OpenDetails(player).blessingPanel;
        row.OnButtonPressed();
        Sample.Game.Play(seconds: .4);
        return row.blessingsScreen!;
    }
}
