namespace Vorniks;

/// <summary>The calendar of daily fugitives. It is empty yet.</summary>
public sealed class FugitiveManager : Manager<FugitiveManager>
{
    public readonly List<Fugitive> fugitives = [];

    public Fugitive? GetCurrent() => fugitives.FirstOrDefault();

    public void OnTodaysFugitiveKilled() => GameManager.Instance.ResetFugitive();

    public void Initialize() { }

    public int currentDay => 0;
}
