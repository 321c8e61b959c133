namespace Vorniks;

// The daily fugitive and the guild's boss. Their strength is scaled to the player's, so that each side lasts a given number of seconds.
partial class GameManager
{
    public const string DefaultGuildBoss = "the_iron_king";

    const double TapsPerSecondAgainstBosses = 12;

    /// <summary>
    /// Set when the player first meets the fugitive, and then kept, so that a stronger player can beat the same fugitive later. 0 before
    /// the first meeting.
    /// </summary>
    public double fugitiveLife, fugitiveDPS;

    public double bossChallengeLife, bossChallengeDPS;

    /// <summary>Grows with the player's strength until the player first meets the fugitive.</summary>
    public double LifeOfFugitive
    {
        get
        {
            var life = fugitiveLife != 0 ? fugitiveLife
                : GetReferenceArenaDPS(TapsPerSecondAgainstBosses, true) * FugitiveFightSeconds().FugitiveLasts;
            return Math.Min(life, double.MaxValue);
        }
    }

    /// <summary>On a day without a fugitive, the location becomes null.</summary>
    public void GenerateSpecialEventLocation()
    {
        if (BountyLevel == 0) return;
        currentSpecialEventLocation = null;
        if (Fugitives.GetCurrent() is not { } fugitive) return;

        fugitiveLife = LifeOfFugitive;
        if (fugitiveDPS == 0) fugitiveDPS = GetReferenceArenaLife(true) / FugitiveFightSeconds().HeroLasts;
        fugitiveDPS = Math.Min(fugitiveDPS, double.MaxValue);

        currentSpecialEventLocation = new Location
        {
            locationName = fugitive.monsterName,
            bossIndex = fugitive.monsterID,
            numberOfMonsters = 1,
            monsterLevel = BountyLevel,
            locationReward = new BonusObject { bonusType = BonusType.GoldChest, isStaticBonus = true },
        };
    }

    public void ResetFugitive()
    {
        currentSpecialEventLocation = null;
        fugitiveLife = fugitiveDPS = 0;
    }

    public CSVData? GetBountyEntryForBossChallenge() =>
        MonsterRow(ChallengeManager.GetCurrentBossID()) ?? MonsterRow(DefaultGuildBoss);

    /// <summary>
    /// Whether the player owns a weapon or a minion of the hunt's tier. The boss's life is scaled to their damage, and would be 0 without
    /// them.
    /// </summary>
    public bool HasGearFor(ChallengeModel stage) =>
        stage.GetChallengeItems(ItemType.Weapon).Count + stage.GetChallengeItems(ItemType.Robot).Count > 0;

    /// <summary>Without an active hunt, the location becomes null.</summary>
    public void GenerateBossChallengeLocation()
    {
        if (BountyLevel == 0) return;
        currentBossChallengeLocation = null;
        if (Hunts.activeChallenge is not { } stage)
        {
            Log.Warning("[GameManager] Invalid active challenge when generating boss.");
            return;
        }

        bossChallengeLife = GetReferenceBossChallengeDPS(TapsPerSecondAgainstBosses) * stage.bossLife;
        bossChallengeDPS = GetReferenceBossChallengeValueForItem(ItemType.Armor) / stage.heroLife;

        var boss = GetBountyEntryForBossChallenge();
        currentBossChallengeLocation = new Location
        {
            locationName = boss?.StringValue("monsterName") ?? "",
            bossIndex = boss?.StringValue("index") ?? "",
            numberOfMonsters = 1,
            monsterLevel = BountyLevel,
        };
        Hunts.challengeCurrentTime = Hunts.additionalDodgeChance = Hunts.additionalKBChance = 0;
    }

    // The first fugitives are easier to beat.
    (double FugitiveLasts, double HeroLasts) FugitiveFightSeconds() => DisplayLevel switch
    {
        _ when evolutionStage > 1 => (15, 7),
        < 20 => (FugitiveParameter("first_fugitive_monster_life"), FirstFugitiveHeroSeconds),
        < 30 => (15, 25),
        < 80 => (15, 12),
        < 100 => (15, 10),
        _ => (15, 7),
    };

    static double FirstFugitiveHeroSeconds => FugitiveParameter("first_fugitive_hero_life") is not 0 and var seconds ? seconds : 30;

    public CSVData? MonsterRow(string id) => allMonsterParameters.FirstOrDefault(row => row.StringValue("index") == id);
}
