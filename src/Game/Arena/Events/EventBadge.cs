namespace Vorniks;

/// <summary>The medals of live events. Saved games store their numbers.</summary>
public enum EventBadge { None, Placeholder, Iron, Tin, Copper, Bronze, Silver, Gold, Purple }

public static class GameEventBadges
{
    /// <summary>The name of the badge's sprite.</summary>
    public static string GetName(EventBadge badge) =>
        badge is > EventBadge.None and <= EventBadge.Purple ? $"badge_{badge.ToString().ToLowerInvariant()}" : "#Error";

    public static EventBadge GetBadge(string? name) => Array.Find(Enum.GetValues<EventBadge>(), badge => GetName(badge) == name);
}
