namespace Vorniks.Balance;

/// <summary>The goals for a month of play, and how each figure is measured in the simulated games. See docs/balance-core.md.</summary>
static class Goals
{
    const double Minute = TimeSpan.SecondsPerMinute, Hour = TimeSpan.SecondsPerHour, Never = double.PositiveInfinity;

    static readonly string[] LateFeatures = ["tournament", "blessings", "events", "guilds"];

    public static Goal[] Measure(IReadOnlyList<Study> studies)
    {
        Func<double, string> clock = Report.Clock, number = value => double.IsFinite(value) ? $"{value:0.##}" : "never";
        Func<double, string> share = value => $"{100 * value:0} %";
        return
        [
            Of(1, "newcomer: first upgrade", 0, 20, clock, study => study.Newcomer.FirstUpgrade),
            Of(1, "newcomer: first boss", 0, 3 * Minute, clock, study => study.Newcomer.FirstBoss),
            Of(1, "newcomer: longest without something new, first hour", 0, 5 * Minute, clock,
                study => study.Newcomer.LongestWithoutNovelty),
            Of(1, "newcomer: may evolve", 2 * Hour, 4 * Hour, clock, study => study.Newcomer.MayEvolve),
            Of(1, "longest without something new in run 1, newcomer or regular", 0, 15 * Minute, clock,
                study => Math.Max(study.Newcomer.LongestWithoutNoveltyInFirstRun, study.Month.LongestWithoutNoveltyInFirstRun)),

            Of(2, "run 2 against run 1", 0, .5, share,
                study => study.Month.Runs is [var first, var second, ..] ? second.Seconds / first.Seconds : Never),
            Of(2, "evolutions", 12, 20, number, study => study.Month.Runs.Count),
            Of(2, "longest run", 0, 3 * Hour, clock, study => study.Month.LongestRun),
            Of(2, "record against one who never evolves", 1.5, Never, share, study => Against(study.Month, study.NeverEvolving)),

            Of(3, "sittings in which arena, blessings, events and guilds open", 4, 4, number,
                study => Openings(study.Month).OfType<Moment>().DistinctBy(opening => opening.Sitting).Count()),
            Of(3, "day of the last of them", 0, 8, number, study => Openings(study.Month).Max(DayOf)),
            Of(3, "most days in a row without a new mission", 0, 2, number, study => DaysWithoutMission(study.Month)),
            Of(3, "missions ahead at the end", .25, Never, share,
                study => (double)(study.Month.Evenings.LastOrDefault()?.MissionsAhead ?? 0) / study.Month.Missions),

            Of(4, "longest wait from getting gear to wearing it, days", 0, 3, number, study => LongestWaitForGear(study.Month)),
            Of(4, "day of tier 3", 0, 15, number,
                study => DayOf(study.Month.All(Happening.Wearable).FirstOrDefault(item => item.Amount == 3))),
            Of(4, "day on which auto-play can be had", 0, 7, number, study => DayOf(study.Month.Find(Happening.NodeInReach, "Auto Play"))),
            Of(4, "day on which Smith can be had", 0, 20, number, study => DayOf(study.Month.Find(Happening.NodeInReach, "Smith"))),

            Of(5, "minutes of play that the median night is worth", 10, 20, number, study => MedianOf(study.Month, Happening.Night)),
            Of(5, "ignoring the alien: time to evolution 1 or 5, whichever is worse", 0, 2, share,
                study => Math.Max(Slowness(study.AlienIgnorer, study, 1), Slowness(study.AlienIgnorer, study))),

            Of(6, "record without videos and purchases, against the best with them", .75, Never, share,
                study => Math.Min(Against(study.WithoutVideos, study.Month), Against(study.WithoutVideos, study.Buyer))),
            Of(6, "day of the first lasting boost", 0, 10, number,
                study => DayOf(study.Month.All(Happening.LastingBoost).FirstOrDefault())),
            Of(6, "products that a month's tokens buy", 2, Never, number, study => study.Buyer.All(Happening.Product).Count()),
            Of(6, "record of one who spends his tokens", 0, 1.25, share, study => Against(study.Buyer, study.Month)),
            Of(6, "record of one who plays a tournament in every sitting", 0, 1.25, share, study => Against(study.Gladiator, study.Month)),

            Of(7, "90 days: longest run", 0, 6 * Hour, clock, study => study.Season.LongestRun),
            Of(7, "errors, dead ends and infinities, in all games of all seeds", 0, 0, number, _ => studies.Sum(one => one.Faults.Count())),

            Of(8, "runs with 2 to 12 defeats", 1 / 3d, Never, share,
                study => Share(study.Month.Runs, run => run.Defeats is >= 2 and <= 12)),
            Of(8, "newcomer: first defeat", 0, Hour, clock, study => study.Newcomer.FirstDefeat),
            Of(8, "newcomer: tries until he wins", 0, 3, number, study => TriesUntilRevenge(study.Newcomer)),
            Of(8, "newcomer: beaten twice, until somebody helps him", 0, 5 * Minute, clock, study => WaitForHelp(study.Newcomer)),
            .. Dangers("newcomer", 1 / 2d, study => study.Newcomer),
            .. Dangers("newcomer who takes all gifts", 1 / 3d, study => study.Eager),
            Of(8, "run with the fewest bosses that are a danger, from the third on", 1, Never, number,
                _ => InEachRun(boss => boss.IsDanger).Min()),
            Of(8, "run with the most that are long and harmless, from the third on", 0, 1, number,
                _ => InEachRun(boss => boss.IsLongAndHarmless).Max()),
            Of(8, "run 2 to 8: bosses that beat him eight times", 0, .5, number,
                _ => InEarlyRuns(run => run.Walls) / studies.Count),
            Of(8, "run 2 to 8: defeats by one blow from full life", 0, .02, share,
                _ => InEarlyRuns(run => run.Knockouts) / Math.Max(InEarlyRuns(run => run.Defeats), 1)),
            Of(8, "newcomer: what the monsters of a bounty pay, against their boss", 1 / 3d, Never, share,
                study => MedianOf(study.Newcomer, Happening.Pay)),
            Of(8, "newcomer: changes of gear, first hour", 6, Never, number, study => Changes(study.Newcomer).Count()),
            Of(8, "newcomer: kinds of gear changed, first hour", 3, 3, number,
                study => Changes(study.Newcomer).DistinctBy(change => change.Amount).Count()),
            Of(8, "the same, if he never moves a gem himself: changes", 6, Never, number, study => Changes(study.GemKeeper).Count()),
            Of(8, "keeping the starting gear: time to evolution 5", 1.25, Never, share, study => Slowness(study.StarterGear, study)),
            Of(8, "giving life no point: time to evolution 5", 1.25, Never, share, study => Slowness(study.NoLife, study)),

            Of(9, "90 days: tournaments won", .12, .28, share,
                study => Share(study.Season.All(Happening.Tournament), one => one.Amount == 0)),
            Of(9, "90 days: hunts decided by his kills", .35, .65, share,
                study => Share(study.Season.All(Happening.Hunt), one => one.Amount > 0)),

            Of(10, "clumsy: evolutions in three weeks", 4, Never, number, study => study.Clumsy.Runs.Count),
            Of(10, "10 minutes a day: evolutions in a month", 3, Never, number, study => study.Brief.Runs.Count),
            Of(10, "4 hours a day, two weeks: longest run", 0, 6 * Hour, clock, study => study.Devoted.LongestRun),
            Of(10, "game left open at work: record after two weeks, against the regular player", .9, 1.25, share,
                study => Against(study.LeftOpen, study.Month.FirstDays(Study.Fortnight))),
        ];

        Goal Of(int goal, string what, double least, double most, Func<double, string> text, Func<Study, double> read) =>
            new(goal, what, least, most, text, [.. studies.Select(read)]);

        Goal[] Dangers(string who, double least, Func<Study, Timeline> game) =>
        [
            Of(8, $"{who}: bosses from minute 15 to 60 that are a danger", least, Never, share,
                study => Share(game(study).BossesOfFirstHour, boss => boss.IsDanger)),
            Of(8, $"{who}: easy ones in a row", 0, 7, number, study => BossFight.LongestEasyRow(game(study).BossesOfFirstHour)),
        ];

        // Adds up runs 2 to 8 of all seeds, because some of the events are so rare that most single games have none.
        double InEarlyRuns(Func<Run, int> count) => studies.Sum(study => study.Month.Runs.Take(8).Skip(1).Sum(count));

        // For each run from the third on: how many of its bosses meet the condition, averaged over all seeds. Leaves out runs that were not
        // finished with every seed.
        IEnumerable<double> InEachRun(Func<BossFight, bool> counts) => Enumerable.Range(0, studies.Min(study => study.Month.Runs.Count)).Skip(2)
            .Select(run => studies.Average(study => study.Month.Runs[run].Bosses.Count(counts))).DefaultIfEmpty();
    }

    static double DayOf(Moment? moment) => moment?.Day ?? Never;

    static double Against(Timeline game, Timeline other) => (double)game.Record / other.Record;

    static double Share<T>(IEnumerable<T> all, Func<T, bool> counts) => all.Select(one => counts(one) ? 1 : 0).DefaultIfEmpty().Average();

    static IEnumerable<Moment?> Openings(Timeline game) => LateFeatures.Select(feature => game.Find(Happening.Feature, feature));

    static double MedianOf(Timeline game, Happening kind) =>
        game.All(kind).Select(moment => moment.Amount).Order().ToList() is [_, ..] amounts ? amounts[amounts.Count / 2] : 0;

    static IEnumerable<Moment> Changes(Timeline newcomer) => newcomer.All(Happening.Change).Where(change => change.Seconds <= Hour);

    static double TriesUntilRevenge(Timeline game) => game.Moments.SkipWhile(moment => moment.Kind != Happening.Defeat)
        .FirstOrDefault(moment => moment.Kind is Happening.Revenge or Happening.Evolution) is { Kind: Happening.Revenge } revenge
            ? revenge.Amount : Never;

    // The seconds from the second defeat in a row until the minion gives advice. 0 if the player never lost twice in a row. There are never
    // two revenges in a row, so two neighbours of the same kind are always defeats.
    static double WaitForHelp(Timeline newcomer)
    {
        var fights = newcomer.Moments.FindAll(moment => moment.Kind is Happening.Defeat or Happening.Revenge);
        var (first, second) = fights.Zip(fights.Skip(1)).FirstOrDefault(pair => pair.First.Kind == pair.Second.Kind);
        if (first == null) return 0;
        var help = newcomer.All(Happening.Help).FirstOrDefault(help => help.Seconds > first.Seconds);
        return help == null ? Never : Math.Max(help.Seconds - second.Seconds, 0);
    }

    static double Slowness(Timeline game, Study study, int evolution = Study.RaceEvolutions)
    {
        return TimeOf(game) / TimeOf(study.Month);

        double TimeOf(Timeline one) => one.All(Happening.Evolution).ElementAtOrDefault(evolution - 1)?.Seconds ?? Never;
    }

    static double DaysWithoutMission(Timeline game)
    {
        int[] days = [0, .. game.All(Happening.Mission).Select(mission => mission.Day), game.Evenings.Count + 1];
        return days.Zip(days.Skip(1)).Max(gap => gap.Second - gap.First - 1);
    }

    // In days. Gear that the player still cannot wear at the end of the game counts as having waited until then.
    static double LongestWaitForGear(Timeline game) => game.All(Happening.Item).Where(item => item.Amount > 0).Select(item =>
        (game.Find(Happening.Wearable, item.What)?.Sitting ?? game.Evenings.Count * Routine.SittingsADay) - item.Sitting)
        .DefaultIfEmpty().Max() / (double)Routine.SittingsADay;
}
