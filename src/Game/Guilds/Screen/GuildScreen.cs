namespace Vorniks;

/// <summary>The player's guild, filling the whole screen. Each of its five tabs is created again whenever the player opens it.</summary>
public sealed partial class GuildScreen : ModalWindow
{
    public enum GuildView { None, Chat, Battle, Members, Leaderboards, Info }

    /// <summary>In the order of the tabs.</summary>
    static readonly (string Id, string Template)[] Pages =
    [
        ("chat", "Hud/Guilds/Chat/ChatScreen"),
        ("battle", "Hud/Guilds/Challenge/ChallengeScreen"),
        ("members", "Hud/Guilds/Members/MembersScreen"),
        ("leaderboards", "Hud/Guilds/Leaderboard/LeaderboardsScreen"),
        ("info", "Hud/Guilds/Info/InfoScreen"),
    ];

    Widget subScreenContainer = null!;
    TabBar buttonGroup = null!;
    Badge chatNotification = null!, battleNotification = null!;
    string? screenId;
    IGuildSubScreen? subScreen;

    /// <summary>Null unless the screen is open.</summary>
    public static GuildScreen? Instance => Shared.Find<GuildScreen>();

    public Guild guild { get; private set; } = null!;
    public GuildView currentViewType { get; private set; }

    /// <summary>Opens the screen. Without a guild there is nothing to show, so the player returns to the battle instead.</summary>
    public static GuildScreen? Spawn(Guild? guild, string screenId = "chat")
    {
        Instance?.OnCloseButton();
        if (guild == null)
        {
            ResumeBattle();
            return null;
        }
        var screen = Templates.Instantiate<GuildScreen>("Hud/Guilds/GuildScreen", Scene.uiRoot);
        screen.Bind(guild);
        if (IndexOf(screenId) is >= 0 and var tab) screen.buttonGroup.Chosen = tab;
        else Log.Warning("[GuildScreen] Unhandled screen id: " + screenId);
        screen.OnMenuButton(screenId);
        return screen;
    }

    /// <summary>Null unless the open tab is a <typeparamref name="T"/>.</summary>
    public static T? GetSubScreen<T>() where T : IGuildSubScreen => Instance?.subScreen as T;

    public void Bind(Guild guild) => this.guild = guild;

    /// <summary>Opens a tab. Tapping the tab that is already open closes the screen.</summary>
    public void OnMenuButton(string newScreenId)
    {
        if (newScreenId == screenId)
        {
            OnCloseButton();
            return;
        }
        subScreen?.Object.Destroy();
        (subScreen, screenId) = (null, newScreenId);
        var tab = IndexOf(newScreenId);
        if (tab < 0)
        {
            Log.Warning("[GuildScreen] Unknown screen id: " + newScreenId);
            return;
        }
        currentViewType = ViewOf(tab);
        buttonGroup.Chosen = tab;
        subScreen = Templates.Instantiate<IGuildSubScreen>(Pages[tab].Template, subScreenContainer);
        subScreen.Bind(this);
    }

    public void OnCloseButton()
    {
        Object.Destroy();
        ResumeBattle();
    }

    protected override void OnCreated()
    {
        Shared.Set(this);
        GuildHudStack.BindScreen(this);
        Scene.AddModalWindow(this);
        Guilds.RefreshBossHunt(forceRefresh: false);
        Login.RequestUpdateProfile(callGuildRefresh: false);
    }

    protected override void OnFrame(float seconds)
    {
        var tab = buttonGroup.Chosen;
        if (tab < 0)
        {
            CloseWithSound();
            return;
        }
        if (ViewOf(tab) != currentViewType)
        {
            Sound.PlayInterfaceTapSound();
            OnMenuButton(Pages[tab].Id);
        }
        chatNotification.Count = Guilds.notifications.count;
        battleNotification.Count = (int)Inventory.guildChestNumber;
        if (Scene.RefusesWithoutNetwork()) OnCloseButton();
    }

    protected override void OnDestroyed()
    {
        GuildHudStack.UnbindScreen(this);
        Shared.Find<GameplayScene>()?.modalWindowList.Remove(this);
    }

    void CloseWithSound()
    {
        Sound.PlayInterfaceTapSound();
        OnCloseButton();
    }

    static int IndexOf(string screenId) => Array.FindIndex(Pages, page => page.Id == screenId);

    static GuildView ViewOf(int tab) => GuildView.Chat + tab;

    // No level is running after a boss fight, so the normal run has to be started again.
    static void ResumeBattle()
    {
        if (Game.currentLevel == null) Game.PlaySinglePlayer();
    }
}
