namespace Vorniks.Balance;

// Measures the fights outside the arena and hunts: how long bosses last, how much life they take, and how much gold they bring.
partial class SimulatedPlayer
{
    /// <summary>Boss fights that are shorter than this have no influence on how the player assigns skill points.</summary>
    const double SecondsOfAFight = 4;

    /// <summary>A player who beats a boss with more than this share of life left will put fewer skill points into life.</summary>
    const double LifeToSpare = .5;

    /// <summary>With more than this share of life, the player counts as unhurt.</summary>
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

    // Notes how much of a finished bounty's gold came from its monsters, and how much from its boss. Leaves out bounties in which the alien
    // appeared, because it pays gold too, and those with a defeat, because the monsters then pay again. Coins are collected late, so the
    // monsters' gold is calculated, and the rest counts as the boss's.
    void NotePay(Level? next)
    {
        if (!pay.IsSpoilt && pay.Gold > pay.FromMonsters) Note(Happening.Pay, "", pay.FromMonsters / (pay.Gold - pay.FromMonsters));
        pay = (next, 0, next == null ? 0 : GoldOfMonsters(next), next is not { monsterCursor: 0 });
    }

    static double GoldOfMonsters(Level level) => Game.CurrentGoldMultiplier * Game.MonsterGoldBonus
        * Enumerable.Range(0, level.numberOfMonsters - 1).Sum(index =>
            level.GetMonsterTypeForIndex(index) == MonsterType.Elite ? Game.GoldFromMiniBoss : Game.GoldFromMonster);
}
