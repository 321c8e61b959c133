namespace Vorniks.LocalServices;

/// <summary>
/// Shows reminders as notices of the desktop while the game runs or is minimised. A desktop asks for no permission, keeps no schedule
/// for a program that is closed, and does not tell when a notice is clicked.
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

    /// <summary>From any thread. It asks the clock: a timer for the whole delay would stand still while the machine sleeps.</summary>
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

    // A minimised game takes no steps.
    protected override void OnApplicationPause(bool paused)
    {
        Dispose();
        if (paused) timer = clock.CreateTimer(_ => ShowWhatIsDue(), null, LookWhileMinimised, LookWhileMinimised);
    }
}
