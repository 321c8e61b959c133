/*
 * Turns a reward into the localized text that the player reads. GetBonusObjectNameLocalized picks
 * the text by bonus type: it handles currencies, charges, items and chests itself, then hands the
 * remaining types to BoostName and after that to VipPerkName. Both return null for a type they
 * don't handle, which lets the next one try, and an empty string ends the chain. ListRewards joins
 * such names pairwise, so three rewards nest one LISTED text in another. The short helpers at the
 * end turn keys and numbers into Locale lookups.
 */
using System.Globalization;
using static Vorniks.BonusType;

namespace Vorniks;

// The names of rewards.
partial class CommonUtils
{
    /// <summary>
    /// Boosts carry their length in minutes, and a length of exactly this value selects the text
    /// for a single hour.
    /// </summary>
    const int MinutesPerHour = 60;
    /// <summary>
    /// Replaced to form a locale key: "offering_tier3" becomes BLESSING_OFFERING_T3. An id without
    /// this prefix is used as the key unchanged.
    /// </summary>
    const string OfferingPrefix = "offering_tier";

    /// <summary>Lists the names and amounts of the rewards in one sentence, with the comma of the current language.</summary>
    public static string ListRewards(IEnumerable<BonusObject> rewards) => rewards
        .Select(reward => GetBonusObjectNameLocalized(reward, includeNumber: true))
        .DefaultIfEmpty("")
        .Aggregate((listed, next) => Locale.GetString("LISTED", listed, next));

    /// <summary>Returns an empty string for an unknown item, and for rewards whose name the player never sees.</summary>
    /// <param name="includeNumber">
    /// True to include the number of chests, offerings and the like. Amounts of a currency are always included.
    /// </param>
    public static string GetBonusObjectNameLocalized(BonusObject bonusObject, bool includeNumber)
    {
        var (n, id) = (bonusObject.bonusNumber, bonusObject.inventoryItemId);
        // A single chest or offering is named without a count even when numbers are wanted, so 1
        // gives the bare name and 2 the counted text.
        var counts = includeNumber && n > 1;
        return bonusObject.bonusType switch
        {
            Gold or GoldBig => Locale.GetString("GOLD_AMOUNT", FormatNumber(n, true)) + (bonusObject.isDoubleBonus ? "(2X)" : ""),
            Credits => InFull("CREDITS_AMOUNT"),
            SkillPoints => With("SKILL_POINTS_AMOUNT", n),
            Energy or Energy1 or Energy2 => InFull("BONUS_ENERGY"),
            Shards or ShardsPack1 or ShardsPack2 => InFull("SHARDS_AMOUNT"),
            VipPoints => InFull("VIP_POINTS_AMOUNT"),
            GemStackPower => With("GEM_STACK_POWER", n),
            GemStackSpecial => With("GEM_STACK_SPECIAL", n),
            EvolutionPoint => OneOrMany("EVOLUTION_POINT", "EVOLUTION_POINTS_AMOUNT"),
            EvolutionMutagen => OneOrMany("MUTAGEN", "MUTAGEN_AMOUNT"),
            EvolutionRedPill => OneOrMany("EVOLUTION_RED_PILL", "EVOLUTION_RED_PILL_AMOUNT"),

            NukeCharge => Text(n > 1 ? "NUKE_CHARGES" : "NUKE_CHARGE"),
            HealCharge => Text(n > 1 ? "HEAL_CHARGES" : "HEAL_CHARGE"),
            ExtraDPTCharge => Text(n > 1 ? "RAGE_CHARGES" : "RAGE_CHARGE"),
            ExtraCCCharge => Text(n > 1 ? "FOCUS_CHARGES" : "FOCUS_CHARGE"),
            AutoFireCharge => Text(n > 1 ? "OVERDRIVE_CHARGES" : "OVERDRIVE_CHARGE"),
            ShieldCharge => Text(n > 1 ? "SHIELD_CHARGES" : "SHIELD_CHARGE"),
            ResetAbilityTimers => Times(n, "RECHARGE_ABILITIES", n > 1),

            BonusType.Object or LegendaryObject => NameOf(Inventory.GetInventoryItem(id)),
            BonusType.Artefact => NameOf(Inventory.GetInventoryItemOfType(id, ItemType.Artefact)),
            Offering => Times((int)n, id.Replace(OfferingPrefix, "BLESSING_OFFERING_T"), counts, "OFFERINGS_COUNTED"),
            ProfilePortrait => Locale.GetString("PORTRAIT_NAMED", Text("PORTRAIT_" + id.ToUpperInvariant())),

            BountyChest => Times(n, "CHEST_NAME_BOUNTY", counts),
            ArenaBronzeChest => Times(n, "CHEST_NAME_BRONZE", counts),
            ArenaSilverChest => Times(n, "CHEST_NAME_SILVER", counts),
            ArenaGoldChest => Times(n, "CHEST_NAME_GOLD", counts),
            MysteryChest => Times(n, "MYSTERY_CHEST", counts),
            LegendaryChest => Times(n, "LEGENDARY_CHEST", counts),
            GuildChest => Times(n, "CHEST_NAME_GUILD", counts),
            GoldChest => Times((int)n, "CRATE_OF_GOLD", counts),

            var kind => BoostName(bonusObject, includeNumber) ?? VipPerkName(kind, n) ?? "",
        };

        // Ignores includeNumber and leaves the formatting to Locale.NumberText, whereas gold goes
        // through FormatNumber, which shortens 1500 to 1.50K.
        string InFull(string key) => Locale.GetString(key, Locale.NumberText(n));
        // Unlike counts, this tests for n != 1, so an amount of 0 takes the text with a number,
        // not the singular.
        string OneOrMany(string one, string many) => includeNumber && n != 1 ? With(many, n) : Text(one);
    }

    /// <summary>
    /// Null means that the type is no boost, and the caller then tries VipPerkName.
    /// </summary>
    static string? BoostName(BonusObject boost, bool includeNumber)
    {
        // Hours keep two decimals: 90 minutes give 1.5 and 100 give 1.67. GoldBoost doesn't use
        // this value; it divides whole minutes, so 90 gives 1.
        var (n, hours) = (boost.bonusNumber, Math.Round(boost.bonusNumber / MinutesPerHour, 2));
        // A length of 0 reads as one hour for GoldBoost and GoldBoost4, but as 0 minutes for
        // AutoTapBoost. DoubleDamage and DoubleLife hold an exponent instead of a length: 3 is
        // shown as 2^3 = 8.
        return boost.bonusType switch
        {
            GoldBoost => n is 0 or MinutesPerHour ? Text("GOLD_BOOST_HOUR")
                : n > MinutesPerHour ? With("GOLD_BOOST_HOURS", (int)n / MinutesPerHour) : With("GOLD_BOOST_MINUTES", n),
            GoldBoost4 => n is 0 or MinutesPerHour ? Text("GOLD_BOOST4_HOUR")
                : n > MinutesPerHour ? With("GOLD_BOOST4_HOURS", hours) : With("GOLD_BOOST4_MINUTES", n),
            AutoTapBoost => n == MinutesPerHour ? Text("BONUS_AUTO_TAP")
                : n > MinutesPerHour ? With("BONUS_AUTO_TAP_HOURS", hours) : With("BONUS_AUTO_TAP_MINUTES", n),

            DamageBoost or PremiumDamageBoost or PremiumDamageBoost2 or PremiumDamageBoost3 or PremiumDamageBoost4 =>
                Text("BONUS_DOUBLE_DMG"),
            DoubleDamage => includeNumber ? With("BONUS_DMG_MULTIPLIER", Math.Pow(2, (int)n)) : Text("DAMAGE"),
            DoubleLife => includeNumber ? With("BONUS_HEALTH_MULTIPLIER", Math.Pow(2, (int)n)) : Text("LIFE"),
            DamageBoost4x => Text("BONUS_4X_DMG"),
            DamageBoost8x => Text("BONUS_8X_DMG"),
            LifeBoost2x => Text("DOUBLE_LIFE"),
            LifeBoost4x => Text("LIFE_4X"),
            LifeBoost8x => Text("LIFE_8X"),

            GoldBoostTimed => Multiplier("GOLD_BOOST"),
            WeaponDamageTimed => Multiplier("WEAPON_DMG_BOOST"),
            LifeBoostTimed => Multiplier("LIFE_BOOST"),
            MinionSpeedTimed => Multiplier("MINION_SPEED_BOOST"),
            MinionDamageTimed => Multiplier("MINON_DMG_BOOST"),
            MonsterLifeTimed => With("MONSTER_LIFE", n),
            MonsterGoldTimed => MonsterGoldName(General(n), includeNumber ? boost.bonusDuration : 0),
            _ => null,
        };

        // The number is a percentage added to the normal value: 100 gives 100 / 100 + 1 = 2, and
        // 400 gives 5. FormatNumber drops decimals here, so 150 also reads as 2.
        string Multiplier(string key) => Locale.GetString(key, FormatNumber(n / 100 + 1, true));
    }

    /// <summary>
    /// Zero minutes means that no duration is shown, which is also how the caller leaves it out
    /// when includeNumber is false. Otherwise 45 reads as minutes, 60 as the single hour, and 150
    /// as 2 hours because the fraction is cut.
    /// </summary>
    static string MonsterGoldName(string percent, double minutes) => minutes switch
    {
        0 => Locale.GetString("MONSTER_GOLD_BOOST_PERCENT", percent),
        < MinutesPerHour => Locale.GetString("MONSTER_GOLD_BOOST_PERCENT_MINUTES", percent, (int)minutes),
        MinutesPerHour => Locale.GetString("MONSTER_GOLD_BOOST_PERCENT_HOUR", percent),
        _ => Locale.GetString("MONSTER_GOLD_BOOST_PERCENT_HOURS", percent, (int)(minutes / MinutesPerHour)),
    };

    /// <summary>
    /// Tried last, so a null from here becomes an empty name. Perks that use With show their number
    /// even if includeNumber is false, as that flag isn't passed on.
    /// </summary>
    static string? VipPerkName(BonusType perk, double n) => perk switch
    {
        MonsterGoldBoostPermanent => With("BONUS_MONSTER_GOLD", n),
        IdleGoldBoostPermanent => With("BONUS_IDLE_GOLD_PERM", n),
        EnergyBoostPermanent => With("BONUS_ENERGY_BOOST_PERM", n),
        AutoAttackBoostPermanent => With("BONUS_AUTO_TAP_BOOST_PERM", n),
        CreditBoostPermanent => With("BONUS_CREDITS_BOOST", n),
        VipPointsBoost => With("BONUS_VIP_POINTS_BOOST", n),
        DailyAdsTimeBoost => With("BONUS_DAILY_ADS_TIME", n),
        SkipAdsPermanent => Text("BONUS_SKIP_ADS_PERM"),
        SkipLevelsBoost => Text("BONUS_SKIP_LEVEL_BOOST"),
        GoldBoostPermanent => Text("BONUS_GOLD_BOOST_PERM"),
        FugitiveRewardsBoost => Text("BONUS_FUGITIVE_REWARDS"),
        FasterFreeChest => Text("BONUS_FAST_FREE_CHEST"),
        VipPointsAdBoost => Text("BONUS_VIP_AD_BOOST"),
        AutoAttackDaily => Text("BONUS_AUTO_ATTACK_DAILY"),
        UnlimitedPill => Text("BONUS_UNLIMITED_PILL"),
        GoldBoostDaily => Text("BONUS_GOLD_DAILY"),
        ExtraBossAttack => Text("BONUS_EXTRA_BOSS"),
        _ => null,
    };

    /// <summary>
    /// The item's name is itself a locale key, so it needs a lookup before it is shown.
    /// </summary>
    static string NameOf(InventoryObject? item) => item == null ? "" : Text(item.itemName);

    /// <param name="pattern">
    /// The key of a text with a placeholder for the count and one for the name. The name does not change with the count.
    /// </param>
    static string Times(double count, string key, bool isCounted, string pattern = "COUNTED") =>
        isCounted ? Locale.GetString(pattern, General(count), Text(key)) : Text(key);

    static string Text(string key) => Locale.GetString(key);
    /// <summary>
    /// The number isn't shortened as FormatNumber would do: 1500 stays 1500.
    /// </summary>
    static string With(string key, double number) => Locale.GetString(key, General(number));
    /// <summary>
    /// Fifteen digits hide binary rounding noise, so 0.1 + 0.2 reads 0.3. The invariant culture
    /// keeps the point as decimal sign on every device. From 1E+15 on, the format switches to
    /// exponents.
    /// </summary>
    static string General(double number) => number.ToString("G15", CultureInfo.InvariantCulture);
}
