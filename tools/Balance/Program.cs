/*
 * Plays simulated games from the command line and returns an exit code. The first argument picks a
 * command or a newcomer, the second the number of seeds or days. The commands that print tables
 * get their timelines from SimulatedPlayer or Study and hand them to Report. Faults go through
 * Complain to standard error.
 */
using System.Collections.Concurrent;
using Vorniks.Balance;

var command = args.ElementAtOrDefault(0) ?? "all";
// A count that is not a number becomes 0, which the switch rejects. A missing one stays null, for
// which "count < 1" is false, so the command's own default applies.
int? count = args.Length < 2 ? null : int.TryParse(args[1], out var given) ? given : 0;
var newcomers = Habits.Newcomers.Where(habits => command == "all" || habits.Name == command).ToArray();
// newcomers is also empty for "month", "days", "runs" and "saves", so the arm that tests it has to
// follow theirs.
return command switch
{
    _ when args.Length > 2 || count < 1 => Usage(),
    "month" => Month(seeds: count ?? 5),
    "days" => Days(count ?? Study.Days),
    "runs" => Runs(seeds: count ?? 5),
    "saves" => Complain(Savegames.Write()),
    _ when newcomers is [] => Usage(),
    _ => FirstRun(seeds: count ?? 5),
};

int FirstRun(int seeds)
{
    // AsOrdered keeps seed 1 at index 0, where the timeline below expects it.
    var results = Array.ConvertAll(newcomers, habits => (Habits: habits, Games: Enumerable.Range(1, seeds).AsParallel().AsOrdered()
        .Select(seed => SimulatedPlayer.Play(habits, seed, atMost: TimeSpan.FromHours(8))).ToArray()));

    Console.WriteLine($"The {newcomers[0].Name} player, seed 1:\n");
    Report.PrintTimeline(results[0].Games[0]);
    Console.WriteLine($"\nMedians and extremes of {seeds} seeds:\n");
    Report.PrintSummary(results);
    return Complain(results.SelectMany(player => player.Games).SelectMany(game => game.Faults));
}

static int Days(int days)
{
    var game = SimulatedPlayer.Live(Habits.Regular, seed: 1, days);
    Report.PrintDays(game);
    return Complain(game.Faults);
}

static int Runs(int seeds)
{
    var games = Enumerable.Range(1, seeds).AsParallel().Select(seed => SimulatedPlayer.Live(Habits.Regular, seed, Study.Days)).ToArray();
    Report.PrintRuns(games);
    return Complain(games.SelectMany(game => game.Faults));
}

static int Month(int seeds)
{
    var studies = Enumerable.Range(1, seeds).Select(seed => new Study(seed)).ToArray();
    var games = studies.SelectMany(study => study.Games.Index()).OrderBy(game => game.Index).Select(game => game.Item);
    // The games are sorted by their index within a study, so all studies advance together. Without
    // buffering, a thread takes one game at a time and does not hoard long ones.
    Parallel.ForEach(Partitioner.Create(games, EnumerablePartitionerOptions.NoBuffering),
        new() { MaxDegreeOfParallelism = Environment.ProcessorCount }, play => play());

    Console.WriteLine("The regular player, seed 1:\n");
    Report.PrintDays(studies[0].Month);
    Console.WriteLine($"\nThe goals, with {seeds} seeds:\n");
    var goals = Goals.Measure(studies);
    Report.PrintGoals(goals);
    Complain(studies.SelectMany(study => study.Faults));
    // Only a missed goal with a number up to Goal.LastBinding fails the command.
    return goals.All(goal => goal.IsMet || goal.Number > Goal.LastBinding) ? 0 : 1;
}

static int Complain(IEnumerable<string> faults)
{
    // The sequence is enumerated here and again by Any, so it must be repeatable.
    foreach (var fault in faults) Console.Error.WriteLine(fault);
    return faults.Any() ? 1 : 0;
}

static int Usage()
{
    Console.Error.WriteLine($"""
        Usage: Vorniks.Balance [WHO] [seeds]   the first run of all, {string.Join(", ", Habits.Newcomers.Select(habits => habits.Name))}
               Vorniks.Balance days [days]     the regular player, day by day
               Vorniks.Balance runs [seeds]    his runs, on average
               Vorniks.Balance month [seeds]   the same, and all goals
               Vorniks.Balance saves           writes the saved games that the developers' window offers
        """);
    return 2;
}
