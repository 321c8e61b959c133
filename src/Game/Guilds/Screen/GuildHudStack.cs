namespace Vorniks;

/// <summary>The guild screen and the popups over it, in the order in which the back key closes them.</summary>
public static class GuildHudStack
{
    static Stack Open => Shared.Made<Stack>();

    /// <summary>True if the player sees one of these windows, with no message or chest in front of it.</summary>
    public static bool IsInFront => (Newest ?? Open.guildScreen) is { } front && Input.ObjectAt(default)?.IsWithin(front.Object) == true;

    // The list may still contain windows that were destroyed together with their scene.
    static ModalWindow? Newest => Open.windows.FindLast(window => window.IsAlive());

    public static void AddWindow(ModalWindow window)
    {
        Open.windows.RemoveAll(ended => !ended.IsAlive());
        Open.windows.Add(window);
    }

    public static void RemoveWindow(ModalWindow window)
    {
        if (Open.windows.Remove(window)) Scene.DestroyModalWindow(window);
    }

    public static void ClearAllPopups()
    {
        while (Newest is { } window) RemoveWindow(window);
    }

    public static void BindScreen(GuildScreen screen) => Open.guildScreen = screen;

    public static void UnbindScreen(GuildScreen screen)
    {
        if (Open.guildScreen == screen) Open.guildScreen = null;
        else Log.Warning("[GuildHudStack] Logic flaw. Unbinding a guild screen that wasn't previously bound.");
    }

    public static void CloseAll()
    {
        ClearAllPopups();
        Open.guildScreen?.OnCloseButton();
    }

    public static void OnBackKeyPressed()
    {
        if (Newest is { } window) RemoveWindow(window);
        else if (!(GuildScreen.GetSubScreen<ChatScreen>()?.profileEditor).IsAlive()) Open.guildScreen?.OnCloseButton();
    }

    sealed class Stack
    {
        public readonly List<ModalWindow> windows = [];
        public GuildScreen? guildScreen;
    }
}
