namespace Vorniks.Tests;

public sealed class CurrencyAndLifeTests() : GameTest(A.Player())
{
    [Fact]
    public void Gold_shards_and_energy_stop_at_nothing()
    {
        Inventory.totalGold = Inventory.TotalShards = Inventory.TotalEnergy = -5;
        Assert.Equal((0, 0, 0), (Inventory.totalGold, Inventory.TotalShards, Inventory.TotalEnergy));
    }

    [Fact]
    public void Gold_announces_more_upgrades_and_the_last_one_gone_but_not_fewer()
    {
        var (cheap, dear) = (Inventory.weapons[0], Inventory.weapons[1]);
        (dear.IsUnlocked, dear.currentLevel) = (true, 8);
        NotificationCenter.PostNotification("objectUnlocked", dear);
        var heard = Hear("newUpgradesAvailable");
        int? WeaponsAnnouncedAt(double gold)
        {
            heard.Clear();
            Inventory.totalGold = gold;
            return (int?)heard.SingleOrDefault().data?.GetValueOrDefault((int)ItemType.Weapon);
        }

        Assert.Equal(1, WeaponsAnnouncedAt(cheap.upgradeCost));
        Assert.Equal(2, WeaponsAnnouncedAt(double.PositiveInfinity));
        Assert.Null(WeaponsAnnouncedAt(dear.upgradeCost));
        Assert.Null(WeaponsAnnouncedAt(cheap.upgradeCost));
        Assert.Equal(0, WeaponsAnnouncedAt(0));
    }

    [Fact]
    public void The_best_kind_of_chest_opens_first_and_guild_chests_of_all_tiers_together()
    {
        var bounty = Scene.openBountyChestScreen;
        var legendary = Scene.openLegendaryChestScreen;
        Inventory.legendaryChestNumber = 2;
        Inventory.guildChestNumberPerTier[0] = 1;
        Inventory.guildChestNumberPerTier[2] = 2;

        Inventory.OpenAvailableChests("test");
        Assert.Equal((2, 0), (legendary.chestsToOpen, bounty.chestsToOpen));

        Inventory.legendaryChestNumber = 0;
        Inventory.OpenAvailableChests("test");
        Assert.Equal(3, bounty.chestsToOpen);
    }

    [Theory]
    [InlineData(1.2, 1)]
    [InlineData(.25, .25)]
    [InlineData(-1, 0)]
    public void Life_stays_between_nothing_and_all(double share, double ratio)
    {
        Inventory.currentLife = share * Inventory.totalLife;
        Assert.Equal((ratio * Inventory.totalLife, ratio * 100), (Inventory.currentLife, Inventory.GetHeroHealthRatio()));
    }

    [Fact]
    public void Wounds_outlast_more_life_and_another_mode_but_only_once()
    {
        var before = Inventory.totalLife;
        Inventory.currentLife = before / 4;
        GivePerk(Inventory.currentArmor, "lifeValue", 1);
        NotificationCenter.PostNotification("perkUnlocked");
        Assert.Equal(before / 2, Inventory.currentLife, 9);

        Inventory.RememberLifeInSinglePlayer();
        Inventory.RestoreLifeInTournament();
        Assert.Equal(1, Inventory.healthRatio);
        Inventory.RestoreLifeInSinglePlayer();
        Assert.Equal(.25, Inventory.healthRatio, 12);
        Inventory.RestoreLifeInSinglePlayer();
        Assert.Equal(1, Inventory.healthRatio);
    }

    [Fact]
    public void Endless_life_keeps_a_ratio_that_is_a_number()
    {
        Inventory.doubleLifeCount = 2000;
        Inventory.ResetLife();
        Assert.Equal((double.PositiveInfinity, 1), (Inventory.currentLife, Inventory.healthRatio));
    }

    [Theory]
    [InlineData(2, false, 3, .5)]
    [InlineData(2, false, 4, .52)]
    [InlineData(2, false, 11, .54)]
    [InlineData(40, false, 4, .55)]
    [InlineData(40, true, 4, .575)]
    [InlineData(5, false, 400, 1)]
    public void Life_comes_back_once_a_second_up_to_the_cap(double percent, bool rages, int frames, double ratio)
    {
        GivePerk(Inventory.currentArmor, "regenerateLife", percent);
        GivePerk(Inventory.currentArmor, "rageRegeneration", 50);
        Inventory.getExtraDPTAbility().IsActive = rages;
        Inventory.currentLife = Inventory.totalLife / 2;

        for (var i = 0; i < frames; i++) Inventory.Update(.3f);
        Assert.Equal(ratio, Inventory.healthRatio, 9);
    }

    [Fact]
    public void An_attack_steals_life()
    {
        GivePerk(Inventory.currentArmor, "stealLifeTaps", 10);
        Inventory.currentLife = Inventory.totalLife / 2;
        Inventory.IncreaseLifeForStealLifeSkill();
        Assert.Equal(.6, Inventory.healthRatio, 9);
    }

    [Fact]
    public void A_frame_and_a_coin_make_no_garbage()
    {
        GivePerk(Inventory.currentArmor, "regenerateLife", 1);
        Inventory.AddGoldBoost(60);
        Inventory.totalGold = 1e6;
        static long Frames()
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            for (var i = 0; i < 200; i++)
            {
                Inventory.currentLife = Inventory.totalLife / 2;
                Inventory.Update(.1f);
                Inventory.IncreaseLifeForStealLifeSkill();
                Inventory.totalGold += Inventory.GoldBoostMultiplier;
                _ = (Inventory.goldBoostExpiry, Inventory.AutoTapBoostActive);
            }
            return GC.GetAllocatedBytesForCurrentThread() - before;
        }

        Frames();
        Assert.Equal(0, Frames());
    }
}
