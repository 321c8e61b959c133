namespace Vorniks;

public enum MonsterType { Minion, Elite, Boss }

/// <summary>It does not fight yet, and knows only its plain strength in single player.</summary>
public sealed class Monster : VKGameEntity
{
    public MonsterType monsterType;
    public ElementType monsterElement;

    /// <summary>The bounty level.</summary>
    public int monsterLevel;

    public bool IsMonsterDead { get; private set; }
    public bool IsInitializing => false;

    public double healthPoints => OnCurve(Game.monsterLifeInitial, Game.monsterLifeLevelMultiplierArray)
        * ForRank(Game.miniBossLifeMultiplier, Game.bossLifeMultiplier);

    public double DPS => OnCurve(Game.monsterDPSInitial, Game.monsterDPSLevelMultiplierArray)
        * ForRank(Game.miniBossDmgMultiplier, Game.bossDmgMultiplier);

    /// <summary>Seconds between two blows.</summary>
    public double attackFrequency => 2;

    public double damagePerHit => DPS * attackFrequency;

    static GameManager Game => GameManager.Instance;

    public override void InitializeObject() { }

    /// <summary>Another member of the guild has dealt the last blow.</summary>
    public void OnKilledElsewhere() => IsMonsterDead = true;

    double OnCurve(double value, double[] curve)
    {
        for (var i = 0; i < monsterLevel - 1; i++) value *= curve[Math.Min(i, curve.Length - 1)];
        return value;
    }

    double ForRank(double elite, double boss) => monsterType switch { MonsterType.Elite => elite, MonsterType.Boss => boss, _ => 1 };
}
