namespace Vorniks.Tests;

public sealed class CollectingTests : RewardTest
{
    [Fact]
    public void Every_kind_that_needs_no_item_is_delivered()
    {
        BonusType[] needMore =
        [
            BonusType.Object, BonusType.Artefact, BonusType.Gem, BonusType.LegendaryObject, BonusType.Offering, BonusType.ProfilePortrait,
        ];
        foreach (var ability in Inventory.abilities) Learned(ability);
        Assert.All(Enum.GetValues<BonusType>().Except(needMore).Append((BonusType)500), type => Assert.True(Collect(type)));
    }

    // This fails for a new kind of reward without an effect, which would count as delivered and give nothing.
    [Fact]
    public void Only_perks_and_empty_kinds_change_nothing_when_collected()
    {
        BonusType[] giveNothing =
        [
            BonusType.Invalid, BonusType.FreeChest, BonusType.AbilityCharge,
            BonusType.MonsterGoldBoostPermanent, BonusType.IdleGoldBoostPermanent, BonusType.SkipAdsPermanent, BonusType.SkipLevelsBoost,
            BonusType.EnergyBoostPermanent, BonusType.AutoAttackBoostPermanent, BonusType.CreditBoostPermanent, BonusType.VipPointsBoost,
            BonusType.GoldBoostPermanent, BonusType.DailyAdsTimeBoost, BonusType.FugitiveRewardsBoost,
            BonusType.FasterFreeChest, BonusType.VipPointsAdBoost, BonusType.AutoAttackDaily, BonusType.UnlimitedPill,
            BonusType.GoldBoostDaily, BonusType.ExtraBossAttack,
            BonusType.Nothing,
        ];
        foreach (var ability in Inventory.abilities) Learned(ability);
        Assert.Equal(giveNothing, Enum.GetValues<BonusType>().Where(type => !ChangesSomething(type)));
    }

    [Theory]
    [InlineData(BonusType.Object, "No such gun")]
    [InlineData(BonusType.Artefact, "")]
    [InlineData(BonusType.Gem, "")]
    [InlineData(BonusType.LegendaryObject, "No such gun")]
    [InlineData(BonusType.Offering, "offering_tier6")]
    [InlineData(BonusType.Offering, "offering_tier0")]
    [InlineData(BonusType.Offering, "")]
    [InlineData(BonusType.ProfilePortrait, "nobody")]
    public void A_reward_with_an_unknown_id_is_not_reported_as_delivered(BonusType type, string id)
    {
        Assert.False(Collect(type, 1, id));
        Assert.Single(game.TakeErrors());
    }

    [Fact]
    public void Charges_of_a_locked_ability_are_not_delivered() => Assert.False(Collect(BonusType.NukeCharge));

    [Theory]
    [InlineData(3, false, 3)]
    [InlineData(2.5, false, 3)]
    [InlineData(3, true, 4)]
    public void Charges_round_up_and_the_one_on_its_way_comes_on_top(double amount, bool isRecharging, int gained)
    {
        var nuke = Learned(Inventory.getNukeAbility());
        (nuke.currentStackSize, nuke.chargeStartTime) = (0, isRecharging ? Clock.Now : DateTime.MinValue);
        Collect(BonusType.NukeCharge, amount);
        Assert.Equal(gained, nuke.currentStackSize.Get());
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(3, 3)]
    public void An_owned_item_gains_levels(double amount, int gained)
    {
        var weapon = Inventory.currentWeapon;
        var level = weapon.currentLevel;
        Assert.False(Collect(BonusType.Object, amount, weapon.ItemId, onlyIfLocked: true));
        Assert.True(Collect(BonusType.Object, amount, weapon.ItemId));
        Assert.Equal(level + gained, weapon.currentLevel);
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(2, 2)]
    [InlineData(1.5, 2)]
    public void Gold_chests_are_opened_at_once_and_leave_the_stock_alone(double amount, int opened)
    {
        Inventory.goldChestNumber = 3;
        Collect(BonusType.GoldChest, amount);
        Assert.Equal((3, opened * Bonuses.GetGoldValueForChestType(BonusType.GoldChest)),
            ((long)Inventory.goldChestNumber, Inventory.totalGold));
    }

    [Fact]
    public void Chests_and_offerings_go_to_their_stock()
    {
        Collect(BonusType.BountyChest, 0);
        Collect(BonusType.BountyChest, 5);
        Collect(BonusType.GuildChest, 3);
        Collect(BonusType.Offering, 2, "offering_tier3");
        Assert.Equal([2, 3, 0], (long[])[Inventory.bountyChestNumber, Inventory.legendaryChestNumber, Inventory.guildChestNumber]);
        Assert.Equal([0, 0, 2, 0, 0], Inventory.totalCatalysts.Select(count => (double)count));
    }

    [Theory]
    [InlineData(20, 40)]
    [InlineData(45, 30)]
    public void A_timed_bonus_adds_to_what_is_left(int minutesBetween, int minutesLeft)
    {
        var bonus = new BonusObject { bonusType = BonusType.WeaponDamageTimed, bonusDuration = 30 };
        Bonuses.Collect(bonus, false, false);
        game.Clock.Advance(TimeSpan.FromMinutes(minutesBetween));
        Bonuses.Collect(bonus, false, false);
        Assert.Equal(Clock.Now.AddMinutes(minutesLeft), Bonuses.GetExpirationTime(bonus.bonusType));
    }

    [Fact]
    public void Bonuses_that_end_together_are_announced_once()
    {
        foreach (var type in (BonusType[])[BonusType.GoldBoostTimed, BonusType.LifeBoostTimed])
            Bonuses.Collect(new() { bonusType = type, bonusDuration = 1 }, false, false);
        Assert.True(Bonuses.IsTimedBonusActive(BonusType.LifeBoostTimed));
        var heard = Hear("timedBoostChanged");
        game.Clock.Advance(TimeSpan.FromSeconds(61));
        Bonuses.Update(0);
        Bonuses.Update(0);
        Assert.Single(heard);
        Assert.Empty(Bonuses.timedBonusExpiryDates);
    }

    static bool ChangesSomething(BonusType type)
    {
        Inventory.currentLife = 1;
        var before = State();
        Bonuses.Collect(PictureSamples.Example(type), onlyIfLocked: false, cleanupObject: true);
        return State() != before;
    }

    /// <summary>Describes everything that is saved, the hero's life, and the number of active abilities.</summary>
    static string State()
    {
        var saved = SavePacking.Unpack(Saves.SaveGameState());
        saved.Add(GameSaveRoller.NumberKey, 0);
        return $"{Inventory.currentLife} {Inventory.abilities.Count(ability => ability.IsActive)} "
            + Convert.ToHexString(SavePacking.Pack(saved));
    }
}
