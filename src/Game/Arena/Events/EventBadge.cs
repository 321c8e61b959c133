namespace Vorniks;

/// <summary>The medals of live events. The numbers stand in saved games.</summary>
public enum EventBadge { None, Placeholder, Iron, Tin, Copper, Bronze, Silver, Gold, Purple }

public static class GameEventBadges
{
    /// <summary>The name of its sprite.</summary>
    public static string GetName(EventBadge badge) =>
        badge is > EventBadge.None and <= EventBadge.Purple ? $"badge_{badge.ToString().ToLowerInvariant()}" : "#Error";

    public static EventBadge GetBadge(string? name) => Array.Find(Enum.GetValues<EventBadge>(), badge => GetName(badge) == name);
}
