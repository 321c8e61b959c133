using static Vorniks.CurrentMode;
using static Vorniks.Modifiers;

namespace Vorniks;

// A monster's life, damage and gold, calculated from the bonuses and rules that apply right now.
partial class Monster
{
    const double MostReductionByArtefact = 90, LeastGold = 5;

    CurvePoint lifeOnCurve, damageOnCurve;

    /// <summary>Factors by which this kind of monster is stronger or weaker than other bosses when it is the boss of a bounty.</summary>
    double bossLife = 1, bossDamage = 1;

    /// <summary>The fraction of their life that monsters keep after the player's artefact and boost have reduced it.</summary>
    public static double ShareOfLife => ReducedBy("monster_life_artefact") * Factor(-TimedBonus(BonusType.MonsterLifeTimed));

    /// <summary>
    /// The monster's full life. In a bounty, it is infinite from a certain level on: see the live value "forcedInfinityWallLevel".
    /// </summary>
    public double healthPoints
    {
        get
        {
            if (monsterLevel < 1) return 0;
            if (IsBounty && Game.forcedInfinityWallLevel is not 0 and var wall && Game.DisplayLevel >= wall) return double.PositiveInfinity;

            var life = Mode switch
            {
                GameMode.Tournament => Arena.GetArenaLifeForLevel(Game.tournamentLevel),
                GameMode.SpecialEvent => Game.fugitiveLife,
                GameMode.BossChallenge => Game.bossChallengeLife,
                _ => HealthPointsForLevel(monsterLevel),
            };
            life *= ForRank(Game.miniBossLifeMultiplier, Game.bossLifeMultiplier) * ForBounty(bossLife);
            life *= ShareOfLife;
            life *= RuleActive("monster_life_boost") ? 2 : RuleActive("monster_life_boost_5") ? 5 : 1;
            return Capped(life);
        }
    }

    public double DPS
    {
        get
        {
            var damage = Mode switch
            {
                GameMode.Tournament => Arena.GetArenaDPSForLevel(Game.tournamentLevel),
                GameMode.SpecialEvent => Game.fugitiveDPS,
                GameMode.BossChallenge => Game.bossChallengeDPS,
                _ => damageOnCurve.At(monsterLevel, Game.monsterDPSInitial, Game.monsterDPSLevelMultiplierArray),
            };
            damage *= ForRank(Game.miniBossDmgMultiplier, Game.bossDmgMultiplier) * ForBounty(bossDamage);
            damage *= ReducedBy("dmg_reduce_artefact");
            if (RuleActive("monster_power_boost")) damage *= 3;
            return IsBounty ? Capped(damage) : damage;
        }
    }

    /// <summary>Seconds between two blows.</summary>
    public double attackFrequency => HuntRuleActive("hit_rate") ? HuntValue("hit_rate") : 2;

    public double damagePerHit => IsBounty ? Capped(DPS * attackFrequency) : DPS * attackFrequency;

    /// <summary>The gold that the monster drops. With some luck, it is ten times the usual amount.</summary>
    public double RollGoldValue()
    {
        if (IsHunt) return 0;
        var gold = monsterType switch
        {
            MonsterType.Boss => Game.GoldFromBoss,
            MonsterType.Elite => Game.GoldFromMiniBoss,
            _ => Game.GoldFromMonster,
        } * Game.CurrentGoldMultiplier * Game.MonsterGoldBonus;

        if (IsInArena)
            gold *= Factor(SkillValue("arenaMidas") + ArtefactValue("arena_monster_gold_artefact") + GuildBonus("Treasurer"));
        if (RuleActive("monster_gold_2x")) gold *= 2;
        if (Rolls(SkillValue("chanceFor10xGold"))) gold *= 10;
        return gold > LeastGold ? gold : LeastGold;
    }

    public double HealthPointsForLevel(int level) => lifeOnCurve.At(level, Game.monsterLifeInitial, Game.monsterLifeLevelMultiplierArray);

    double ForRank(double elite, double boss) =>
        IsDuel ? 1 : monsterType switch { MonsterType.Elite => elite, MonsterType.Boss => boss, _ => 1 };

    double ForBounty(double boss) => IsBounty && monsterType == MonsterType.Boss ? boss : 1;

    static double ReducedBy(string artefact) => Factor(-Math.Min(ArtefactValue(artefact), MostReductionByArtefact));

    static double Capped(double value) => value > double.MaxValue && Game.disableDefaultInfinityWall ? double.MaxValue : value;

    /// <summary>
    /// Caches the last result: the health bar needs it in every frame, and at high levels, over 1000 factors have to be multiplied.
    /// </summary>
    struct CurvePoint
    {
        (int Level, double Initial) asked;
        double value;

        public double At(int level, double initial, double[] factors)
        {
            if (asked == (level, initial)) return value;
            (asked, value) = ((level, initial), initial);
            for (var i = 0; i < level - 1; i++) value *= factors[Math.Min(i, factors.Length - 1)];
            return value;
        }
    }
}
