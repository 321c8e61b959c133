namespace Vorniks.Balance;

// Sittings, and the time away between them.
partial class SimulatedPlayer
{
    const double SecondsBetweenErrands = 10, SecondsThatMakeAnIncome = 300;

    static readonly DateTime FirstMidnight = new(2027, 3, 1, 0, 0, 0, DateTimeKind.Utc);

    int sitting;

    /// <summary>What his own run has brought today. The gold is counted as at level 1, or only the last minutes would weigh.</summary>
    (double Gold, double Seconds) income;

    /// <summary>What a sitting runs over, the next one is shorter.</summary>
    double SecondsLeft => (sitting + 1) * habits.MinutesADay * TimeSpan.SecondsPerMinute / (double)Routine.SittingsADay - Now;

    static double GoldOfLevel => Game.GetGoldMultiplierForLevel(Game.BountyLevel);

    /// <summary>Somebody who comes back by the <see cref="Routine"/>, and does all that is open to him.</summary>
    /// <param name="goesOn">Asked after each sitting, while his game is the running one.</param>
    public static Timeline Live(Habits habits, int seed, int days, Func<Timeline, bool>? goesOn = null) => Begin(habits, seed, player =>
    {
        do player.Sit();
        while (goesOn?.Invoke(player.timeline) != false && player.timeline.Evenings.Count < days);
    });

    void Sit()
    {
        if (sitting > 0) ComeBack();
        CollectPrizes();
        VisitStore();
        VisitInventory();
        HuntFugitive();
        VisitGuild();
        if (sitting % Routine.SittingsADay >= Routine.SittingsADay - habits.TournamentsADay) PlayTournament();
        while (SecondsLeft > 0 && (!IsAtAWall || HasSleptOnIt))
        {
            PlayOwnRun(Math.Min(SecondsBetweenErrands, SecondsLeft));
            if (WantsToEvolve()) Evolve();
        }
        AnswerWindows();
        if ((sitting + 1) % Routine.SittingsADay == 0) NoteEvening();
        sitting++;
    }

    void PlayOwnRun(double seconds)
    {
        for (var end = Now + seconds; Now < end;)
        {
            var gold = Inventory.totalGold;
            var time = Now;
            var spentBefore = goldSpent;
            Act();
            income = (income.Gold + (Inventory.totalGold - gold + goldSpent - spentBefore) / GoldOfLevel, income.Seconds + Now - time);
        }
    }

    void ComeBack()
    {
        defeatsBeforeTheBreak = defeatsHere;
        var gold = Inventory.totalGold;
        var absence = FirstMidnight + Routine.StartOf(sitting) - game.Clock.UtcNow;
        if (habits.LeavesGameOpen && sitting % Routine.SittingsADay == 1) LeaveOpen(absence);
        else game.Leave(absence);
        game.PlayUntil(() => Game.minimizeDate == default || OpenWindow() != null);
        while (Game.minimizeDate != default && SecondsLeft > 0)
        {
            AnswerWindows();
            Spend(SecondsBetweenTaps);
        }
        AnswerWindows();
        if (sitting % Routine.SittingsADay != 0 || income.Seconds < SecondsThatMakeAnIncome) return;

        Note(Happening.Night, "", (Inventory.totalGold - gold) / GoldOfLevel / (income.Gold / income.Seconds * TimeSpan.SecondsPerMinute));
        income = default;
    }

    void LeaveOpen(TimeSpan absence)
    {
        var left = Time.Frame;
        game.Play(absence.TotalSeconds);
        firstFrame += Time.Frame - left;
    }

    void HuntFugitive()
    {
        if (!habits.HuntsFugitives || !Fugitives.CanPlay()) return;
        Game.PlaySpecialEvent();
        FightDuel();
    }

    /// <summary>Until the fugitive or the guild's boss has fallen or won.</summary>
    void FightDuel()
    {
        const double Longest = 300;
        for (var end = Now + Longest; Game.currentLevel != null && !IsInOwnRun;)
        {
            if (Now > end) Scene.OnLeaveFightButton();
            if (OpenWindow() is { } window) Answer(window);
            else Fight();
        }
        AnswerWindows();
    }
}
