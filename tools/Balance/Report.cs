/*
 * Turns finished timelines and measured goals into tables on the console. Each public Print method
 * writes one table, header first, and reads the timelines without playing anything. PrintSummary
 * is driven by the Figures table, while PrintDays and PrintTimeline pick their text from the noted
 * moments. Times go through Clock, so that they look the same in all tables.
 */
namespace Vorniks.Balance;

/// <summary>Prints the results as Markdown tables.</summary>
static class Report
{
    /// <summary>
    /// Each entry is one row of the summary: its label, how to get the number from a game, and how
    /// to print it. A new figure needs only a new entry here.
    /// </summary>
    static readonly (string Name, Func<Timeline, double> Of, Func<double, string> Text)[] Figures =
    [
        ("first upgrade", game => game.FirstUpgrade, Clock),
        ("first boss", game => game.FirstBoss, Clock),
        ("first defeat", game => game.FirstDefeat, Clock),
        ("longest without something new (first hour)", game => game.LongestWithoutNovelty, Clock),
        ("longest without something new (whole run)", game => game.LongestWithoutNoveltyInFirstRun, Clock),
        ("longest without a purchase", game => game.LongestWithoutPurchase, Clock),
        ("longest on one level", game => game.LongestOnOneLevel, Clock),
        ("bosses from minute 15 to 60", game => game.BossesOfFirstHour.Count, count => $"{count}"),
        ("of them a danger", game => game.BossesOfFirstHour.Count(boss => boss.IsDanger), count => $"{count}"),
        ("easy ones in a row", game => BossFight.LongestEasyRow(game.BossesOfFirstHour), count => $"{count}"),
        ("defeats", game => game.Defeats, count => $"{count}"),
        ("may evolve", game => game.MayEvolve, Clock),
    ];

    /// <summary>Prints a row for each level.</summary>
    public static void PrintTimeline(Timeline game)
    {
        Console.WriteLine("| level | reached | bosses | defeats | upgrades | new |\n|--:|--:|--:|--:|--:|---|");
        // The key is the highest level so far, not the moment's own, because the level can fall
        // again. Moments at levels 1, 2, 1 and 3 get the keys 1, 2, 2 and 3, so what happens after
        // a fall counts towards the row of the record. This relies on GroupBy calling the lambda
        // once for each moment, in order of time. A level at which nothing was noted gets no row.
        var level = 1;
        foreach (var stay in game.Moments.GroupBy(moment => level = Math.Max(level, moment.Level)))
        {
            // The first moment noted at level 1 can come later than the start of the game, so its
            // time would be wrong here.
            var reached = stay.Key == 1 ? 0 : stay.First().Seconds;
            var novelties = stay.Where(moment => moment.IsNovelty).Select(moment => $"{moment.What} ({Clock(moment.Seconds)})");
            Console.WriteLine($"| {stay.Key,3} | {Clock(reached),7} | {Count(Happening.Boss)} | {Count(Happening.Defeat)} "
                + $"| {Count(Happening.Upgrade)} | {string.Join(", ", novelties)} |");

            // The format "#" prints nothing for zero, which leaves the cell blank but still two
            // characters wide.
            string Count(Happening kind) => $"{stay.Count(moment => moment.Kind == kind),2:#}";
        }
    }

    /// <summary>Prints a column for each kind of player, with the median and the extremes of that player's games.</summary>
    public static void PrintSummary(IReadOnlyList<(Habits Habits, Timeline[] Games)> players)
    {
        Console.WriteLine($"| {"",-42} |{string.Concat(players.Select(player => $" {player.Habits.Name,-28} |"))}");
        Console.WriteLine($"|---|{string.Concat(players.Select(_ => "---|"))}");
        foreach (var (name, of, text) in Figures)
        {
            // Sorting puts the extremes at both ends and the median in the middle: index 2 of 5
            // values. With an even number it is the upper of the two middle ones, index 2 of 4.
            // There must be at least one game.
            var cells = players.Select(player => player.Games.Select(of).Order().ToArray())
                .Select(values => $"{text(values[values.Length / 2])} ({text(values[0])} to {text(values[^1])})");
            Console.WriteLine($"| {name,-42} |{string.Concat(cells.Select(cell => $" {cell,-28} |"))}");
        }
    }

    /// <summary>Prints a row for each day.</summary>
    public static void PrintDays(Timeline game)
    {
        Console.WriteLine("| day | stage | record | missions ahead | artefacts | skips to | credits | cups | defeats | what happened |");
        Console.WriteLine("|--:|--:|--:|--:|--:|--:|--:|--:|--:|---|");
        // Pairs the first evolution with the first run, the second with the second, and so on.
        // Tell looks each evolution up here, and would throw for one that has no run.
        var runs = game.All(Happening.Evolution).Zip(game.Runs).ToDictionary();
        // Shared by all days, so that each tier is told only once. Tier 1 is in it from the start
        // and is therefore not announced.
        HashSet<double> tiers = [1];
        foreach (var (index, evening) in game.Evenings.Index())
        {
            // Evenings are counted from 0 here, but the days of moments from 1.
            var day = game.Moments.FindAll(moment => moment.Day == index + 1);
            Console.WriteLine($"| {index + 1,2} | {evening.Stage,2} | {evening.Record,4} | {evening.MissionsAhead,3} "
                + $"| {evening.Artefacts,2} | {evening.SkippedLevels,4} | {evening.Credits,4} | {evening.Cups,4} "
                + $"| {day.Count(moment => moment.Kind == Happening.Defeat),2} | {string.Join(", ", day.Select(Tell).OfType<string>())} |");
        }

        // Returns null for what is not worth telling, and OfType then drops it. The Wearable arm
        // changes tiers as it tests: the first item of a tier matches, and later ones fall through
        // to null. A tournament rank of 0 stands for victory.
        string? Tell(Moment moment) => moment.Kind switch
        {
            Happening.Evolution => $"EVOLVES at {moment.Level} after {Clock(runs[moment].Seconds)} and {runs[moment].Defeats} defeats",
            Happening.Feature or Happening.LastingBoost or Happening.Product => moment.What,
            Happening.Restart => $"starts the stage again at {moment.Level}",
            Happening.NodeInReach => $"{moment.What} in reach",
            Happening.Wearable when tiers.Add(moment.Amount) => $"tier {moment.Amount}",
            Happening.Tournament => $"arena {(moment.Amount == 0 ? "won" : $"#{moment.Amount}")} ({moment.What})",
            Happening.LiveEvent => $"event #{moment.Amount} ({moment.What})",
            Happening.Hunt => $"hunt {moment.What}",
            Happening.Night => $"night worth {moment.Amount:0} min",
            _ => null,
        };
    }

    /// <summary>
    /// Prints a row for the first run, one for the second, and so on. Each has the averages of the games in which that run was finished.
    /// </summary>
    public static void PrintRuns(IReadOnlyList<Timeline> games)
    {
        Console.WriteLine("| run | games | lasts | defeats | bosses | a danger | easy in a row | long and harmless |");
        Console.WriteLine("|--:|--:|--:|--:|--:|--:|--:|--:|");
        // The list pattern ends the loop at the first run number that no game has reached. If
        // three games have 2, 3 and 1 runs, the rows average 3, 2 and 1 games, so later rows rest
        // on fewer games.
        for (var number = 0; games.Where(game => game.Runs.Count > number).Select(game => game.Runs[number]).ToList() is [_, ..] runs; number++)
            Console.WriteLine($"| {number + 1,2} | {runs.Count,2} | {Clock(runs.Average(run => run.Seconds)),7} "
                + $"| {runs.Average(run => run.Defeats),4:0.0} | {runs.Average(run => run.Bosses.Count),4:0.0} "
                + $"| {runs.Average(run => run.Bosses.Count(boss => boss.IsDanger)),4:0.0} "
                + $"| {runs.Average(run => BossFight.LongestEasyRow(run.Bosses)),4:0.0} "
                + $"| {runs.Average(run => run.Bosses.Count(boss => boss.IsLongAndHarmless)),4:0.0} |");
    }

    public static void PrintGoals(IEnumerable<Goal> goals)
    {
        Console.WriteLine("| | what | goal | median | extremes | |\n|--:|---|---|---|---|---|");
        // The extremes are taken from the two ends of Values, which therefore has to be sorted.
        foreach (var goal in goals)
            Console.WriteLine($"| {goal.Number} | {goal.What,-68} | {goal.Wanted,-18} | {goal.Text(goal.Median),-8} "
                + $"| {$"{goal.Text(goal.Values[0])} to {goal.Text(goal.Values[^1])}",-18} | {(goal.IsMet ? "met" : "MISSED")} |");
    }

    /// <summary>
    /// Fractions of a second are cut off: 75.9 gives 1:15, and 3725 gives 1:02:05. An infinite or
    /// undefined time becomes "never".
    /// </summary>
    public static string Clock(double seconds) => double.IsFinite(seconds)
        ? TimeSpan.FromSeconds(seconds).ToString(seconds < TimeSpan.SecondsPerHour ? @"m\:ss" : @"h\:mm\:ss")
        : "never";
}
