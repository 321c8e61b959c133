namespace Vorniks.LocalServices;

/// <summary>
/// Shows reminders as desktop notifications while the game runs or is minimised. A desktop needs no permission for them, shows none for a
/// closed program, and does not report clicks on them.
/// </summary>
public sealed class NotificationPluginDesktop : Component, INotificationPluginInterface, IDisposable
{
    static readonly TimeSpan LookWhileMinimised = TimeSpan.FromSeconds(20);

    readonly Dictionary<string, (DateTime Due, string Title, string Body)> pending = [];
    readonly TimeProvider clock = World.Current.Setup.Clock;
    readonly IMachine machine = Device.Machine;
    ITimer? timer;

    public static NotificationPluginDesktop Start()
    {
        var carrier = SceneObject.Create("Reminders");
        carrier.SurvivesScenes = true;
        return carrier.AddComponent<NotificationPluginDesktop>();
    }

    public void ScheduleLocalNotification(string key, string title, string body, long seconds)
    {
        var due = Clock.UtcNow.AddSeconds(Math.Clamp(seconds, 0, int.MaxValue));
        lock (pending) pending[key] = (due, title, body);
    }

    public void CancelLocalNotification(string key)
    {
        lock (pending) pending.Remove(key);
    }

    public void RegisterForNotifications() { }
    public bool IsRegisteredForNotifications() => true;

    /// <summary>
    /// Shows all reminders that are due. Any thread may call this. It compares dates, because a timer for the whole delay would stop while
    /// the computer sleeps.
    /// </summary>
    public void ShowWhatIsDue()
    {
        var now = clock.GetUtcNow().UtcDateTime;
        lock (pending)
        {
            foreach (var (key, reminder) in pending)
                if (reminder.Due <= now && pending.Remove(key)) machine.Notify(reminder.Title, reminder.Body);
        }
    }

    public void Dispose() => timer?.Dispose();

    protected override void OnFrame(float seconds)
    {
        if (!Simulation.IsOn) ShowWhatIsDue();
    }

    // A minimised game takes no steps, so a timer checks the reminders.
    protected override void OnApplicationPause(bool paused)
    {
        Dispose();
        if (paused) timer = clock.CreateTimer(_ => ShowWhatIsDue(), null, LookWhileMinimised, LookWhileMinimised);
    }
}
