namespace Vorniks;

/// <summary>
/// The player's guild, and every request about guilds. A request is a routine that its caller starts: on a screen when only that
/// screen cares for the answer, and on this service when it changes something.
/// </summary>
public sealed partial class GuildManager : OnlineService<GuildManager>
{
    /// <summary>Seconds between two refreshes of the guild.</summary>
    public const float updateCooldown = 60;

    /// <summary>The feature has been seen open, and the player was given a guild.</summary>
    public bool unlocked;

    public readonly GuildNotifications notifications = new();

    Routine? refreshing;
    DateTime lastRefresh;
    bool firstRequestDone;

    /// <summary>The back end is being asked which guild is his, or to find him one.</summary>
    public bool IsRefreshing => refreshing is { IsDone: false };

    /// <summary>Signed in, and the first question about guilds has been settled, in whatever way.</summary>
    public bool IsReady() => Login.isAuthenticated && firstRequestDone;

    public bool ShouldDisplayGuildButton() => !Login.isBanned;

    public void RefreshGuild()
    {
        if (!IsRefreshing) refreshing = StartRoutine(GetCurrentGuild());
    }

    /// <summary>Endless for a moment that lies ahead, so that a clock put back makes no wait longer.</summary>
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
