namespace Vorniks;

partial class InventoryScreen
{
    [Sample("Inventory: closed, with badges")]
    static void Closed()
    {
        Collector().Plays();
        Sample.Game.Play(seconds: 1);
        Inventory.armors[3].Collect();
        Inventory.totalGold *= 100;
        Sample.Game.Play(seconds: 1);
    }

    [Sample("Inventory: first upgrade")]
    static void Newcomer() => Tap(A.Player(level: 2, gold: 1500), "INVENTORY_WEAPONS");

    [Sample("Inventory: weapons")]
    static void Weapons() => Tap(Collector(), "INVENTORY_WEAPONS");

    [Sample("Inventory: new gear")]
    static void NewGear(Headless game)
    {
        Collector().Plays();
        game.Play(seconds: .5);
        foreach (var item in Inventory.weapons.Where(weapon => weapon is { tier: 1 or 3, IsUnlocked: false }).Take(3)) item.Collect();
        game.Tap(Locale.GetString("INVENTORY_WEAPONS"));
        game.Play(seconds: .5);
    }

    [Sample("Inventory: what shards are for")]
    static void Shards(Headless game)
    {
        Weapons();
        game.Play(seconds: 1);
        game.Tap("Shards");
    }

    [Sample("Inventory: armours")]
    static void Armours() => Tap(Collector(), "INVENTORY_ARMOURS");

    [Sample("Inventory: everything")]
    static void Everything() => Tap(Hoarder(), "INVENTORY_MINIONS");

    [Sample("Inventory: no artefacts")]
    static void NoArtefacts() => Tap(A.Player(level: 2), "INVENTORY_ARTEFACTS");

    [Sample("Inventory: every artefact")]
    static void Artefacts() => Tap(Hoarder(), "INVENTORY_ARTEFACTS");

    [Sample("Inventory hint: to the tab", "objectUpgraded:0")]
    [Sample("Inventory hint: to the price", "objectUpgraded:1")]
    [Sample("Inventory hint: level up", "objectUpgraded:2")]
    [Sample("Inventory hint: new weapon", "objectEquipped:0")]
    [Sample("Inventory hint: wear it", "objectEquipped:1")]
    [Sample("Inventory hint: where points come from", "skillPointsHelper:0")]
    [Sample("Inventory hint: the cheapest point", "skillPointsHelper:1")]
    [Sample("Inventory hint: skill points", "skills:0")]
    [Sample("Inventory hint: skill point", "skills:1")]
    [Sample("Inventory hint: a gem", "gems:0")]
    [Sample("Inventory hint: to the gems", "gems:1")]
    [Sample("Inventory hint: drag a gem", "gems:2")]
    [Sample("Inventory hint: three gems", "fuse:0")]
    [Sample("Inventory hint: fuse", "fuse:2")]
    [Sample("Inventory hint: a weapon with perks", "perks_tutorial:0")]
    [Sample("Inventory hint: its price", "perks_tutorial:1")]
    [Sample("Inventory hint: perk", "perks_tutorial:2")]
    static void Hinted(Headless game, string tutorialAndTaps)
    {
        var words = tutorialAndTaps.Split(':');
        Collector().Learning(words[0]).With(() =>
        {
            Inventory.weapons[0].currentLevel = 4;
            (Inventory.fuseUnlocked, Inventory.totalGold) = (words[0] == "fuse", 1e6);
        }).Plays();
        game.Play(seconds: 1);
        TutorialSamples.FollowHand(game, taps: int.Parse(words[1]));
    }

    static DescribedPlayer Collector() => A.Player(level: 30, skillPoints: 3, items: [("0:1", 4)]).With(() =>
    {
        foreach (var items in InventoryManager.EquipmentTypes.ToArray().Select(Inventory.EquipmentOfType))
        {
            var first = items.Where(item => item.tier == 1).ToArray();
            foreach (var (item, level) in first.Zip([first[0].maxLevel, 3, 8])) (item.isUnlocked, item.currentLevel) = (true, level);
            items.First(item => item.tier == 3).isUnlocked = true;
        }
        Inventory.totalGold = Inventory.weapons[0].GetUpgradeCostForLevel(5);
    });

    static DescribedPlayer Hoarder() =>
        A.Player(level: 500, stage: 2, gold: 999.99e75, credits: 999_990, energy: 500, skillPoints: 999, items: [("0:8", 999)])
            .With(() =>
            {
                Array.Fill(Inventory.maxUnlockedTiers, 5);
                foreach (var (index, item) in Inventory.allUpgradableObjectsArray.Index())
                {
                    item.isUnlocked = true;
                    item.isLegendary = index % 2 == 0;
                    item.currentLevel = item.IsMaxTier() ? 123 : item.maxLevel;
                }
                foreach (var (index, artefact) in Inventory.artefacts.Index()) artefact.currentLevel = 1 + index * 7 % 60;
            });

    static void Tap(DescribedPlayer player, string tab)
    {
        player.Plays();
        Sample.Game.Play(seconds: .5);
        Sample.Game.Tap(Locale.GetString(tab));
        Sample.Game.Play(seconds: .5);
    }
}
