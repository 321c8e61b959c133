namespace Vorniks.Balance;

/// <summary>Timelines as tables in Markdown.</summary>
static class Report
{
    static readonly (string Name, Func<Timeline, double> Of, Func<double, string> Text)[] Figures =
    [
        ("first upgrade", game => game.FirstUpgrade, Clock),
        ("first boss", game => game.FirstBoss, Clock),
        ("first defeat", game => game.FirstDefeat, Clock),
        ("longest without something new (first hour)", game => game.LongestWithoutNovelty, Clock),
        ("longest without a purchase", game => game.LongestWithoutPurchase, Clock),
        ("longest on one level", game => game.LongestOnOneLevel, Clock),
        ("defeats", game => game.Defeats, count => $"{count}"),
        ("may evolve", game => game.Evolution, Clock),
    ];

    /// <summary>A row for each level.</summary>
    public static void PrintTimeline(Timeline game)
    {
        Console.WriteLine("| level | reached | bosses | defeats | upgrades | new |\n|--:|--:|--:|--:|--:|---|");
        var level = 1;
        foreach (var stay in game.Moments.GroupBy(moment => level = Math.Max(level, moment.Level)))
        {
            var reached = stay.Key == 1 ? 0 : stay.First().Seconds;
            var novelties = stay.Where(moment => moment.IsNovelty).Select(moment => $"{moment.What} ({Clock(moment.Seconds)})");
            Console.WriteLine($"| {stay.Key,3} | {Clock(reached),7} | {Count(Happening.Boss)} | {Count(Happening.Defeat)} "
                + $"| {Count(Happening.Upgrade)} | {string.Join(", ", novelties)} |");

            string Count(Happening kind) => $"{stay.Count(moment => moment.Kind == kind),2:#}";
        }
    }

    /// <summary>A column for each kind of player: the median of his games, and their extremes.</summary>
    public static void PrintSummary(IReadOnlyList<(Habits Habits, Timeline[] Games)> players)
    {
        Console.WriteLine($"| {"",-42} |{string.Concat(players.Select(player => $" {player.Habits.Name,-28} |"))}");
        Console.WriteLine($"|---|{string.Concat(players.Select(_ => "---|"))}");
        foreach (var (name, of, text) in Figures)
        {
            var cells = players.Select(player => player.Games.Select(of).Order().ToArray())
                .Select(values => $"{text(values[values.Length / 2])} ({text(values[0])} to {text(values[^1])})");
            Console.WriteLine($"| {name,-42} |{string.Concat(cells.Select(cell => $" {cell,-28} |"))}");
        }
    }

    static string Clock(double seconds) => double.IsFinite(seconds)
        ? TimeSpan.FromSeconds(seconds).ToString(seconds < TimeSpan.SecondsPerHour ? @"m\:ss" : @"h\:mm\:ss")
        : "never";
}
