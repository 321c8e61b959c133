namespace Vorniks.Balance;

/// <summary>Saves a simulated player's game after an hour, a day, a week and a month, so that developers can continue from there.</summary>
static class Savegames
{
    static readonly Dictionary<int, string> NamesByDay = new() { [1] = "first-day", [7] = "first-week", [Study.Days] = "first-month" };

    /// <returns>The errors and dead ends that the simulated players met.</returns>
    public static IEnumerable<string> Write()
    {
        var folder = Directory.CreateDirectory(Path.Combine(WorldSetup.FindAssets(), "Savegames")).FullName;
        List<string> written = [];
        var hour = SimulatedPlayer.Play(Habits.Steady, seed: 1, atMost: TimeSpan.FromHours(1), atEnd: () => Keep("first-hour"));
        var month = SimulatedPlayer.Live(Habits.Regular, seed: 1, Study.Days, goesOn: game =>
        {
            if (NamesByDay.TryGetValue(game.Evenings.Count, out var name) && !written.Contains(name)) Keep(name);
            return true;
        });
        File.WriteAllText(Path.Combine(folder, "list.txt"), string.Join(',', written));
        return [.. hour.Faults, .. month.Faults];

        void Keep(string name)
        {
            File.WriteAllBytes(Path.Combine(folder, name + ".save"), Saves.StoredGameState().Span);
            written.Add(name);
        }
    }
}
