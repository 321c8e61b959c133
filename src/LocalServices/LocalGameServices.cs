using System.Globalization;

namespace Vorniks.LocalServices;

/// <summary>
/// Stores achievements in a file in the player's folder, one per line. Progress never goes down. A completed achievement is saved at once;
/// progress, which the game reports again and again, is saved when the player leaves.
/// </summary>
public sealed class LocalGameServices : Owner, IGameServices
{
    public const string FileName = "achievements.txt";

    readonly Dictionary<string, double> percents = new(capacity: Enum.GetValues<AchievementID>().Length);
    bool hasChanged;

    public LocalGameServices()
    {
        Observe("applicationPause", Save);
        Observe("applicationQuit", Save);
    }

    public bool IsAuthenticated { get; private set; }

    AchievementRecord[] Records => [.. percents.Select(entry => new AchievementRecord(entry.Key, entry.Value))];

    /// <summary>Fails while the file cannot be read, so that the file is not overwritten.</summary>
    public void Authenticate(Action<bool> done)
    {
        IsAuthenticated = IsAuthenticated || !Simulation.IsOn && TryLoad();
        done(IsAuthenticated);
    }

    public void LoadAchievements(Action<IReadOnlyList<AchievementRecord>> done) => done(Records);

    public void ReportProgress(string achievementID, double percent, Action<bool> done)
    {
        percent = Math.Min(percent, 100);
        if (percent > percents.GetValueOrDefault(achievementID))
        {
            percents[achievementID] = percent;
            hasChanged = true;
            if (percent == 100) Win(achievementID);
        }
        done(true);
    }

    public void ShowAchievements() => AchievementsWindow.Show(Records);

    void Win(string achievementID)
    {
        if (Enum.TryParse<AchievementID>(achievementID, out var id)) AchievementNotice.Announce(id);
        Shared.Find<GameplayScene>()?.StartRoutine(SaveAfterTheStep());
    }

    // Achievements won in the same step are saved together.
    IEnumerator<Wait> SaveAfterTheStep()
    {
        yield return Wait.EndOfFrame;
        Save();
    }

    bool TryLoad()
    {
        try
        {
            foreach (var line in (PlayerFiles.ReadText(FileName) ?? "").Split('\n'))
                if (line.Split(' ') is [var id, var number] && double.TryParse(number, CultureInfo.InvariantCulture, out var percent))
                    if (percent is > 0 and <= 100) percents[id] = percent;
            return true;
        }
        catch (Exception fault) when (SafeFile.IsDiskError(fault))
        {
            Log.Warning($"The achievements cannot be read: {fault.Message}");
            return false;
        }
    }

    void Save()
    {
        if (!hasChanged) return;
        try
        {
            PlayerFiles.WriteText(FileName, string.Concat(percents.Select(entry => $"{entry.Key} {entry.Value}\n")));
            hasChanged = false;
        }
        catch (Exception fault) when (SafeFile.IsDiskError(fault))
        {
            Log.Warning($"The achievements will be written later: {fault.Message}");
        }
    }
}
