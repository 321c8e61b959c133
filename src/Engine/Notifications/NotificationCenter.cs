namespace Vorniks.Engine;

/// <summary>
/// Announcements by name. Observers run at once, in the order in which they registered; one that fails does not stop the others.
/// Register through <see cref="Owner.Observe(string, Action)"/>, so that the observer ends with its owner.
/// </summary>
public sealed class NotificationCenter
{
    // A list is replaced, never changed, so observers may come and go during a delivery.
    readonly Dictionary<string, Registration[]> notifications = [];

    public static NotificationCenter Instance => Shared.Made<NotificationCenter>();

    /// <summary>A method of a manager or scene element ends with it; any other observer stays until it is removed.</summary>
    public static void AddObserver(Action<Notification> observer, string name)
    {
        if (observer.Target is Owner owner) owner.Register(observer, name);
        else Instance.Add(observer, name);
    }

    /// <param name="removeImmediate">False still lets it hear a delivery that is under way.</param>
    public static void RemoveObserver(Action<Notification> observer, string name, bool removeImmediate = true) =>
        Instance.Remove(observer, name, removeImmediate);

    public static void PostNotification(string name, object? sender = null, IReadOnlyDictionary<object, object?>? data = null)
    {
        if (string.IsNullOrEmpty(name))
        {
            Log.Info("Null name sent to PostNotification.");
            return;
        }
        if (!Instance.notifications.TryGetValue(name, out var registrations)) return;
        foreach (var registration in registrations) registration.Deliver(new(sender, name, data));
    }

    internal void Add(Delegate observer, string name)
    {
        if (string.IsNullOrEmpty(name))
        {
            Log.Info("Null name specificed for notification in AddObserver.");
            return;
        }
        var registrations = notifications.GetValueOrDefault(name, []);
        if (IndexOf(observer, registrations) < 0) notifications[name] = [.. registrations, new(observer)];
    }

    internal void Remove(Delegate observer, string name, bool immediately = true)
    {
        if (name == null || !notifications.TryGetValue(name, out var registrations)) return;
        var index = IndexOf(observer, registrations);
        if (index < 0) return;
        registrations[index].IsSilenced = immediately;
        if (registrations.Length == 1) notifications.Remove(name);
        else notifications[name] = [.. registrations.AsSpan(0, index), .. registrations.AsSpan(index + 1)];
    }

    static int IndexOf(Delegate observer, Registration[] registrations)
    {
        for (var i = 0; i < registrations.Length; i++)
            if (registrations[i].Observer.Equals(observer)) return i;
        return -1;
    }

    sealed class Registration(Delegate observer)
    {
        public Delegate Observer => observer;
        public bool IsSilenced { get; set; }

        public void Deliver(Notification notification)
        {
            if (IsSilenced || observer.Target is Owner { HasEnded: true }) return;
            try
            {
                if (observer is Action plain) plain();
                else ((Action<Notification>)observer)(notification);
            }
            catch (Exception fault)
            {
                Log.Error($"{observer.Method.DeclaringType?.Name}.{observer.Method.Name}, observing \"{notification.name}\"", fault);
            }
        }
    }
}
