using Vorniks.LocalServices;

namespace Vorniks.Tests;

/// <summary>Gems move by themselves when gear is changed, by hand, by auto-play, and whenever a boss hunt begins or ends.</summary>
public sealed class GemKeepingTests : SaveFolderTest
{
    [Theory, InlineData(1), InlineData(2), InlineData(3)]
    public void No_gem_is_lost_or_doubled_whatever_the_order(int seed)
    {
        var player = A.Player(level: 200, stage: 2, items:
        [
            ("0:1", 3), ("0:2", 2), ("0:4", 1), ("1:1", 3), ("1:3", 2), ("Water Weapon 1", 4), ("Fire Weapon 2", 3), ("Fire Weapon 1", 5),
            ("Fire Armor 1", 4), ("Water Armor 1", 7), ("Fire Minion 1", 3),
        ]).Evolved(nodes: [("Auto Play", 5), ("Thorns", 50)]);
        using var game = Start(player);
        var (random, gems) = (new Random(seed), Gems());
        Action<UpgradableObject, int>[] deeds =
        [
            (item, _) => item.Equip(),
            (item, _) => item.Equip(),
            FillSocket,
            (_, _) => AutoPlay(),
            (_, tier) => Hunt(tier),
            (_, _) => Restart(game),
        ];
        for (var step = 0; step < 150; step++)
        {
            var owned = Inventory.allUpgradableObjectsArray.FindAll(item => item.IsUnlocked);
            var deed = random.Next(deeds.Length);
            deeds[deed](owned[random.Next(owned.Count)], random.Next(UpgradableObject.SocketCount));
            Assert.True(gems == Gems(), $"Deed {deed} in step {step} made of {gems}: {Gems()}");
        }
    }

    /// <summary>The number of gems of each kind, wherever they are.</summary>
    static string Gems() => string.Join(' ', Inventory.gems.Take(20).Select(gem =>
        gem.stackSize + Inventory.allUpgradableObjectsArray.Sum(item => item.gems.Count(socketed => socketed == gem))));

    static void FillSocket(UpgradableObject item, int slot)
    {
        if (Inventory.GetCurrentGems() is not [.., var gem]) return;
        gem.stackSize -= 1;
        item.EquipGemInSlot(gem, slot, postNotifications: true, updateBackupGems: true);
    }

    static void AutoPlay()
    {
        Trees.autoPlayEquipPowerGemOn ^= true;
        IdleMode.Instance.Update(21);
        Game.AutoPlay();
    }

    static void Hunt(int tier)
    {
        Hunts.activeChallenge = new() { tier = tier };
        Hunts.challengeModeOn ^= true;
        if (Hunts.challengeModeOn) InventoryScreen.Instance.UpdateChallengeUI();
    }

    static void Restart(HeadlessGame game)
    {
        Saves.SaveToFile(false);
        GameStateManager.ReloadGame();
        game.PlayUntil(() => Shared.Find<GameplayScene>() is { Loading: false });
    }
}
