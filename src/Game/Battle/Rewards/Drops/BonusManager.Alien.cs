using static Vorniks.CurrentMode;

namespace Vorniks;

// Rolls the reward in the alien's chest.
partial class BonusManager
{
    const string AlienGold = "gold";

    /// <summary>True if the last reward was offered for watching an ad. Two such offers never follow each other.</summary>
    public bool adShownLastTime;

    public void GiveBonusFromMonsterAtPosition(Vector2 position)
    {
        if (GenerateBonusObjectFromMonster(out var adShown) is not { } reward) return;
        adShownLastTime = adShown;
        if (adShown)
        {
            reward.isStaticBonus = true;
            Scene.ShowAdPopup(reward);
            return;
        }

        if (reward.bonusType == BonusType.Credits) CountDroppedCredits(reward.bonusNumber);
        var falls = reward.bonusType
            is BonusType.Gold or BonusType.GoldBig or BonusType.Gem or BonusType.Energy or BonusType.Shards or BonusType.Credits;
        SpawnBonus(reward, position, launchCollect: !falls, putInCoinRoot: false);
        Scene.ShowBonusMessage(reward);
    }

    /// <summary>
    /// Rolls a reward. Null if there is nothing to pick up, for example because the reward was an ability that has already been started.
    /// </summary>
    /// <param name="adShown">True for one of the larger rewards, for which the player must watch an ad.</param>
    public BonusObject? GenerateBonusObjectFromMonster(out bool adShown)
    {
        var name = DrawAlienReward(out adShown);
        var amount = (adShown ? Game.bonusMonster.bonusValuesAfterAd : Game.bonusMonster.bonusValues).GetValueOrDefault(name);
        return name switch
        {
            AlienGold when adShown => GoldOfAlien(adShown),
            AlienGold when ArtefactStrikes("alien_drops_gems_artefact") => ConstructGemBonus(1),
            AlienGold => MaybeDoubled(GoldOfAlien(adShown)),
            "premiumCurrency" => ConstructCreditBonus(amount),
            "energy" => ConstructEnergyBonus(amount),
            "shards" => ConstructShardBonus(amount),
            _ => FindAbility(name) is { } ability ? AbilityOfAlien(ability, amount, adShown) : null,
        };
    }

    string DrawAlienReward(out bool adShown)
    {
        var name = Draw(
            IsInArena ? BonusMonster.ChanceSet.Arena
            : IsHunt ? BonusMonster.ChanceSet.SinglePlayerAfterAd
            : BonusMonster.ChanceSet.SinglePlayer);
        adShown = name == "movie" && MayOfferAd();
        if (adShown) name = Draw(IsInArena ? BonusMonster.ChanceSet.ArenaAfterAd : BonusMonster.ChanceSet.SinglePlayerAfterAd);

        var isOfUse = name switch
        {
            "movie" => false,
            "energy" => Game.IsFeatureUnlocked("artefacts"),
            "shards" => Game.IsFeatureUnlocked("blessings"),
            _ => true,
        };
        return isOfUse && !Game.hero.heroUpdateBlocked ? name : AlienGold;

        static string Draw(BonusMonster.ChanceSet set) => CommonUtils.GetObjectFromChancesInDictionary(Game.bonusMonster.GetChances(set));
    }

    bool MayOfferAd() =>
        Game.alienAdsEnabled && Game.IsFeatureUnlocked("startAds") && !adShownLastTime && !Game.hero.heroUpdateBlocked
        && !IsDuel
        && (Cheats.Instance.testRun || Ads.IsAdAvailable
            || Vip.IsVipBonusUnlocked(BonusType.SkipAdsPermanent));

    BonusObject? GoldOfAlien(bool adShown) =>
        ConstructGoldBonus(Game.bonusMonster.GetGoldBonus(adShown), bonusBig: true, staticBonus: adShown, constructGraphicalObject: true);

    static BonusObject? MaybeDoubled(BonusObject? gold)
    {
        if (gold != null && ArtefactStrikes("chance_2x_gold_alien_artefact"))
            (gold.bonusNumber, gold.isDoubleBonus) = (gold.bonusNumber * 2, true);
        return gold;
    }

    BonusObject? AbilityOfAlien(Ability ability, int charges, bool adShown)
    {
        var canStartAtOnce = ability.ItemId is "Overdrive" or "Focus" or "Rage";
        if (adShown && canStartAtOnce && charges < 1) return null;
        if (adShown && ability.IsUnlocked)
            return ConstructAbilityBonusWithName(ability, charge: true, charges, constructGraphicalObject: true);
        if (adShown || !canStartAtOnce || ability.IsActive) return GoldOfAlien(adShown);

        var reward = ConstructAbilityBonusWithName(ability, charge: false, charges, constructGraphicalObject: false);
        Collect(reward, onlyIfLocked: false, cleanupObject: true);
        Scene.ShowBonusMessage(reward);
        return null;
    }

    static void CountDroppedCredits(double credits)
    {
        if (IsInArena) Game.CreditsDroppedMultiPlayer += credits;
        if (IsBounty) Game.CreditsDroppedSinglePlayer += credits;
        Analytics.SendCreditsRewardEvent((int)credits, "alienDrop");
    }
}
