using Vorniks.Balance;

var players = Habits.All.Where(habits => args is [] or ["all", ..] || habits.Name == args[0]).ToArray();
var seeds = 5;
if (players is [] || args.Length > 2 || (args.Length == 2 && !(int.TryParse(args[1], out seeds) && seeds > 0)))
{
    Console.Error.WriteLine($"Usage: Vorniks.Balance [all|{string.Join('|', Habits.All.Select(habits => habits.Name))}] [number of seeds]");
    return 2;
}

var results = Array.ConvertAll(players, habits => (Habits: habits, Games: Enumerable.Range(1, seeds).AsParallel().AsOrdered()
    .Select(seed => SimulatedPlayer.Play(habits, seed, atMost: TimeSpan.FromHours(8))).ToArray()));

Console.WriteLine($"The {players[0].Name} player, seed 1:\n");
Report.PrintTimeline(results[0].Games[0]);
Console.WriteLine($"\nMedians and extremes of {seeds} seeds:\n");
Report.PrintSummary(results);
return 0;
