namespace Vorniks;

/// <summary>
/// The player's guild, and every request about guilds. A request is a routine, and its caller starts it: on a screen if only that screen
/// needs the answer, on this service if the request changes something.
/// </summary>
public sealed partial class GuildManager : OnlineService<GuildManager>
{
    /// <summary>Seconds between two refreshes of the guild.</summary>
    public const float updateCooldown = 60;

    /// <summary>True once guilds are unlocked and the game has asked the back end to find the player a first guild.</summary>
    public bool unlocked;

    public readonly GuildNotifications notifications = new();

    Routine? refreshing;
    DateTime lastRefresh;
    bool firstRequestDone;

    /// <summary>True while the back end is being asked for the player's guild, or to find one.</summary>
    public bool IsRefreshing => refreshing is { IsDone: false };

    /// <summary>True if the player is logged in and the first request for the player's guild has ended, successfully or not.</summary>
    public bool IsReady() => Login.isAuthenticated && firstRequestDone;

    public bool ShouldDisplayGuildButton() => !Login.isBanned;

    public void RefreshGuild()
    {
        if (!IsRefreshing) refreshing = StartRoutine(GetCurrentGuild());
    }

    /// <summary>
    /// Returns infinity if the moment is in the future, which happens when the clock was set back. Any waiting time then counts as over.
    /// </summary>
    internal static double SecondsSince(DateTime moment) =>
        (Clock.Now - moment).TotalSeconds is >= 0 and var seconds ? seconds : double.PositiveInfinity;

    protected override void OnFrame(float seconds)
    {
        if (Input.BackPressed && GuildHudStack.IsInFront && Input.TakeBack()) GuildHudStack.OnBackKeyPressed();
        if (!Login.isAuthenticated || IsRefreshing || !Game.IsFeatureUnlocked("guilds")) return;
        if (!unlocked)
        {
            unlocked = true;
            refreshing = StartRoutine(AutoJoinGuild(afterKicked: false));
            lastRefresh = Clock.Now;
        }
        if (SecondsSince(lastRefresh) > updateCooldown) RefreshGuild();
        if (activeGuild == null) return;
        RefreshBossHunt(forceRefresh: false);
        activeGuild.chat?.Listen();
    }
}
