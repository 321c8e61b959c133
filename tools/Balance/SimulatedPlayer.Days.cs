namespace Vorniks.Balance;

// A sitting is the time from starting the game to leaving it. This file plays the sittings, and lets the time between them pass.
partial class SimulatedPlayer
{
    const double SecondsBetweenErrands = 10, SecondsThatMakeAnIncome = 300;

    static readonly DateTime FirstMidnight = new(2027, 3, 1, 0, 0, 0, DateTimeKind.Utc);

    int sitting;

    /// <summary>
    /// The gold earned and the time spent in normal battles today. The gold is converted to that of level 1: it grows so fast with the
    /// level that otherwise only the last minutes would matter.
    /// </summary>
    (double Gold, double Seconds) income;

    /// <summary>What is left of this sitting. If a sitting takes longer than planned, the next one is shorter.</summary>
    double SecondsLeft => (sitting + 1) * habits.MinutesADay * TimeSpan.SecondsPerMinute / (double)Routine.SittingsADay - Now;

    static double GoldOfLevel => Game.GetGoldMultiplierForLevel(Game.BountyLevel);

    /// <summary>
    /// Simulates a player who plays several times a day, as <see cref="Routine"/> says, and uses all unlocked features that fit the habits.
    /// </summary>
    /// <param name="goesOn">Called after each sitting, while the game is still loaded. Returns false to end it.</param>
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

    /// <summary>Fights the fugitive or the guild's boss until one side has won, or leaves if that takes too long.</summary>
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
