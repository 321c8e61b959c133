namespace Vorniks;

// Follows links from notifications and news, such as "gold=500&open_shop=credits". Queued links wait until the battle runs.
partial class GameplayScene
{
    readonly Queue<string> deepLinkMessages = [];

    public void AddDeepLinkMessage(string message) => deepLinkMessages.Enqueue(message);

    /// <exception cref="ArgumentException">A key appears twice.</exception>
    public static OrderedDictionary<string, string> ParseDeeplink(string parametersString)
    {
        OrderedDictionary<string, string> parameters = [];
        foreach (var piece in parametersString.Split('&', StringSplitOptions.RemoveEmptyEntries))
        {
            var parts = piece.Split('=');
            parameters.Add(Uri.UnescapeDataString(parts[0]), parts.Length > 1 ? Uri.UnescapeDataString(parts[1]) : "");
        }
        return parameters;
    }

    public static bool OpensScreen(string message) => message.Split('&').Any(piece => piece.Split('=')[0] is "open_shop" or "newsfeed");

    /// <summary>
    /// Follows a link at once. If <see cref="OpensScreen"/> is true for the link, queue it with <see cref="AddDeepLinkMessage"/> instead.
    /// </summary>
    /// <returns>True if the link had any effect.</returns>
    public bool FollowDeepLink(string message)
    {
        try
        {
            if (HandleDeepLinkMessage(message)) return true;
            Log.Warning($"A link had no effect: {message}");
        }
        catch (ArgumentException fault)
        {
            Log.Warning($"A link was dropped: {fault.Message}");
        }
        return false;
    }

    void ProcessDeepLinkMessages()
    {
        while (deepLinkMessages.TryDequeue(out var message)) FollowDeepLink(message);
    }

    bool HandleDeepLinkMessage(string message)
    {
        var (isKnown, hasWorked) = (false, false);
        foreach (var (key, value) in ParseDeeplink(message))
        {
            var (given, followed) = (LinkRewards.Grant(key, value), FollowLinkTo(key, value));
            isKnown |= followed || given != null;
            hasWorked |= followed || given == true;
        }

        // The older form: "credits,250".
        if (isKnown || message.Split(',') is not ["credits", var text, ..]) return hasWorked;
        return LinkRewards.Grant("credits", text) == true;
    }

    /// <returns>True if a web page or a screen of the game was opened.</returns>
    internal bool FollowLinkTo(string key, string value)
    {
        switch (key)
        {
            case "open_shop":
                var location = value switch { "monthly_card" => "deepLinkMonthlyCard", "credits" => "deepLinkCredits", _ => "deepLink" };
                inventoryScreen.ShowChestScreen(false, value is "monthly_card" or "credits", location, value == "monthly_card");
                return true;
            case "newsfeed" when Game.IsFeatureUnlocked("news"):
                OnNewsButton();
                return true;
            case "url":
                return Device.OpenAddress(value);
            default:
                return false;
        }
    }
}
