namespace Vorniks;

/// <summary>Follows links that lead into the game. None are followed yet.</summary>
public static class DeepLinkManager
{
    public static void Initialize() { }

    public static void ProcessLocalNotification() { }
}
