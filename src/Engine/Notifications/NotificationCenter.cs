namespace Vorniks.Engine;

/// <summary>
/// Delivers announcements by name. Observers are called at once, in the order in which they registered; if one fails, the others are still
/// called. Register through <see cref="Owner.Observe(string, Action)"/>, which removes the observer when its owner ends.
/// </summary>
public sealed class NotificationCenter
{
    // The arrays are replaced, never changed, so observers can be added and removed during a delivery.
    readonly Dictionary<string, Registration[]> notifications = [];

    public static NotificationCenter Instance => Shared.Made<NotificationCenter>();

    /// <summary>If the observer is a method of a manager or scene element, it is removed when that ends. Others stay registered.</summary>
    public static void AddObserver(Action<Notification> observer, string name)
    {
        if (observer.Target is Owner owner) owner.Register(observer, name);
        else Instance.Add(observer, name);
    }

    /// <param name="removeImmediate">If false, the observer still receives an announcement that is being delivered at the moment.</param>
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
