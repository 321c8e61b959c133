using Vorniks.LocalServices;

namespace Vorniks.Tests;

public sealed class RewardTextTests : IDisposable
{
    readonly HeadlessGame game = new(A.Player());

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(BonusType.GemStackPower, BonusType.GemStackSpecial)]
    [InlineData(BonusType.EnergyBoostPermanent, BonusType.IdleGoldBoostPermanent, BonusType.MonsterGoldBoostPermanent,
        BonusType.AutoAttackBoostPermanent, BonusType.CreditBoostPermanent)]
    public void Goods_that_differ_are_neither_named_nor_described_alike(params BonusType[] goods)
    {
        Assert.Distinct(goods.Select(type =>
            CommonUtils.GetBonusObjectNameLocalized(new() { bonusType = type, bonusNumber = 5 }, includeNumber: true)));
        Assert.Distinct(goods.Select(type => CommonUtils.GetBonusObjectDescription(type, 5, "")));
    }

    [Fact]
    public void Only_kinds_that_the_player_never_sees_by_name_lack_one()
    {
        BonusType[] nameless =
        [
            BonusType.Invalid, BonusType.ExtraDPT, BonusType.ExtraCC, BonusType.AutoFire, BonusType.Shield, BonusType.Life, BonusType.Gem,
            BonusType.FreeChest, BonusType.AbilityCharge, BonusType.AbilityDurationBoost, BonusType.ArenaPoints, BonusType.Gold5X,
            BonusType.Nothing, BonusType.Gold10X,
        ];
        Assert.Equal(nameless, Enum.GetValues<BonusType>()
            .Where(type => CommonUtils.GetBonusObjectNameLocalized(PictureSamples.Example(type), includeNumber: true) == ""));
    }

    [Fact]
    public void No_reward_skill_or_artefact_lacks_a_text_or_leaves_a_blank_unfilled()
    {
        List<string> texts =
        [
            .. Inventory.allSkills.Values.Where(skill => skill.skillDescription != "").Select(CommonUtils.GetDescriptionForSkill),
            .. Inventory.abilities.Select(ability => CommonUtils.GetDescriptionForAbility(ability, 5)),
            .. Inventory.artefacts.Select(artefact => CommonUtils.GetDescriptionForArtefact(artefact, shortDesc: true)),
            .. Inventory.artefacts.Select(artefact => CommonUtils.GetDescriptionForArtefact(artefact, shortDesc: false)),
        ];
        foreach (var reward in Enum.GetValues<BonusType>().Select(PictureSamples.Example))
            foreach (var amount in (int[])[0, 1, 30, 60, 150])
            {
                reward.bonusNumber = reward.bonusDuration = amount;
                texts.Add(CommonUtils.GetBonusObjectNameLocalized(reward, includeNumber: true));
                texts.Add(CommonUtils.GetBonusObjectNameLocalized(reward, includeNumber: false));
                texts.Add(CommonUtils.GetBonusObjectDescription(reward.bonusType, amount, reward.inventoryItemId));
            }
        Assert.Equal("", string.Join(" | ", texts.Where(text => text.AsSpan().ContainsAny(@"*{}\")).Distinct()));
    }

    [Theory]
    [InlineData(BonusType.Gold, 1_500_000, true, "GOLD_AMOUNT", "1.50M")]
    [InlineData(BonusType.NukeCharge, 1, true, "NUKE_CHARGE", "")]
    [InlineData(BonusType.NukeCharge, 2, false, "NUKE_CHARGES", "")]
    [InlineData(BonusType.BountyChest, 3, true, "CHEST_NAME_BOUNTY", "", "3X ")]
    [InlineData(BonusType.BountyChest, 3, false, "CHEST_NAME_BOUNTY", "")]
    [InlineData(BonusType.BountyChest, 1, true, "CHEST_NAME_BOUNTY", "")]
    [InlineData(BonusType.ResetAbilityTimers, 3, false, "RECHARGE_ABILITIES", "", "3X ")]
    [InlineData(BonusType.Offering, 3, true, "BLESSING_OFFERING_T2", "", "3x ")]
    [InlineData(BonusType.GoldBoost, 60, true, "GOLD_BOOST_HOUR", "")]
    [InlineData(BonusType.GoldBoost, 150, true, "GOLD_BOOST_HOURS", "2")]
    [InlineData(BonusType.GoldBoost4, 150, true, "GOLD_BOOST4_HOURS", "2.5")]
    [InlineData(BonusType.AutoTapBoost, 100, true, "BONUS_AUTO_TAP_HOURS", "1.67")]
    [InlineData(BonusType.AutoTapBoost, 0, true, "BONUS_AUTO_TAP_MINUTES", "0")]
    [InlineData(BonusType.DoubleDamage, 3, true, "BONUS_DMG_MULTIPLIER", "8")]
    [InlineData(BonusType.GoldBoostTimed, 100, true, "GOLD_BOOST", "2")]
    [InlineData(BonusType.EvolutionPoint, 3, false, "EVOLUTION_POINT", "")]
    public void A_name_tells_the_amount(BonusType type, double amount, bool includeNumber, string key, string value, string before = "")
    {
        var reward = PictureSamples.Example(type);
        reward.bonusNumber = amount;
        Assert.Equal(before + Locale.GetString(key, value), CommonUtils.GetBonusObjectNameLocalized(reward, includeNumber));
    }

    [Theory]
    [InlineData(12, 1, "12")]
    [InlineData(.125, .005, "0.125")]
    [InlineData(1.256, .1, "1.26")]
    [InlineData(1.256, .01, "1.26")]
    public void An_artefact_shows_as_many_decimals_as_it_grows_by(double value, double increment, string shown)
    {
        var artefact = Inventory.artefactsDictionary["damage_artefact"];
        artefact.initialValue = value;
        artefact.incrementValue = increment;
        artefact.currentLevel = 1;
        Assert.Equal(Locale.GetString(artefact.shortDescription, shown), CommonUtils.GetDescriptionForArtefact(artefact, shortDesc: true));
    }

    [Fact]
    public void A_ratio_is_told_in_percent() => Assert.Equal("25\n%", CommonUtils.ReplaceValuePlaceholderWithValue(@"{0}\n%", .25, true));
}
