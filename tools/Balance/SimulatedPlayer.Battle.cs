namespace Vorniks.Balance;

// What he would say of his own run's fights: how long the bosses stood, and who paid.
partial class SimulatedPlayer
{
    /// <summary>Anything shorter is over before it teaches him something.</summary>
    const double SecondsOfAFight = 4;

    /// <summary>Who keeps more than this share of his life would rather hit harder.</summary>
    const double LifeToSpare = .5;

    /// <summary>Who has more than this share of his life has not been hurt yet.</summary>
    const double UnhurtLife = .99;

    double secondsOfFight, leastLife = 1;
    (Level? Level, double Gold, double FromMonsters, bool IsSpoilt) pay;

    void WatchBattle(Action fight)
    {
        var level = Game.currentLevel;
        var boss = Opponent;
        var start = Now;
        var gold = Inventory.totalGold;
        var (life, deaths) = (Inventory.healthRatio, Game.deathsAtCurrentBounty);
        if (level != pay.Level) NotePay(level);
        fight();
        if (Game.deathsAtCurrentBounty > deaths && life > UnhurtLife) Note(Happening.Knockout, "");
        if (boss is { monsterType: MonsterType.Boss, IsDead: false, IsInitializing: false })
            (secondsOfFight, leastLife) = (secondsOfFight + Now - start, Math.Min(leastLife, Inventory.healthRatio));
        else EndFight();

        pay.Gold += Inventory.totalGold - gold;
        pay.IsSpoilt |= Game.bonusMonster.isAlive || Game.deathsAtCurrentBounty > 0;
    }

    void EndFight()
    {
        var hasWon = secondsOfFight > 0 && Game.deathsAtCurrentBounty <= defeatsHere;
        if (hasWon)
        {
            timeline.Bosses.Add(new(Now, defeatsHere, secondsOfFight, leastLife));
            if (secondsOfFight >= SecondsOfAFight && leastLife > LifeToSpare) lifeLead = Math.Max(lifeLead - LifePointsForADefeat, 0);
        }
        (secondsOfFight, leastLife) = (0, 1);
    }

    // The alien's gold is not theirs, and who is beaten meets them again and again. Coins lie about for a while, so what the
    // monsters drop is worked out, and the boss has paid the rest.
    void NotePay(Level? next)
    {
        if (!pay.IsSpoilt && pay.Gold > pay.FromMonsters) Note(Happening.Pay, "", pay.FromMonsters / (pay.Gold - pay.FromMonsters));
        pay = (next, 0, next == null ? 0 : GoldOfMonsters(next), next is not { monsterCursor: 0 });
    }

    static double GoldOfMonsters(Level level) => Game.CurrentGoldMultiplier * Game.MonsterGoldBonus
        * Enumerable.Range(0, level.numberOfMonsters - 1).Sum(index =>
            level.GetMonsterTypeForIndex(index) == MonsterType.Elite ? Game.GoldFromMiniBoss : Game.GoldFromMonster);
}
