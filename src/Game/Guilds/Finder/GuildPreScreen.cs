/*
 * Shows one of three sections: locked, loading or unlocked. SetUp picks the section from the
 * feature lock and the state of GuildManager, and OnStarted begins a wait only if loading was
 * picked. That routine signs the player in if necessary and polls until the first guild request
 * has ended. It then offers the ways into a guild, or replaces this window with the guild screen
 * if the player turns out to have a guild.
 */
namespace Vorniks;

/// <summary>
/// The window for players without a guild. It says that guilds are locked, waits for the back end, or offers three ways into a guild.
/// </summary>
public sealed class GuildPreScreen : BaseGuildPopup
{
    Widget loadingParent = null!, unlockedParent = null!, barredHall = null!, emblems = null!;
    Label lockedParent = null!, loadingMessage = null!;
    BusyMarker loadingMarker = null!;

    public static GuildPreScreen Spawn() => Open<GuildPreScreen>();

    public void OnJoinGuild() => Go(() => RecommendedGuilds.Spawn());
    public void OnFindGuild() => Go(() => FindGuild.Spawn());
    public void OnCreateGuild() => Go(() => CreateGuildScreen.Spawn(null, null));

    protected override void SetUp()
    {
        lockedParent.Bind("GUILD_PS_LOCKED", Game.GetFeatureUnlockLevel("guilds"));
        // The lock is tested first, so a player below the unlock level sees the locked text
        // whatever the state of the login.
        Show(!Game.IsFeatureUnlocked("guilds") ? lockedParent : Guilds.IsReady() ? unlockedParent : loadingParent);
    }

    protected override void OnStarted()
    {
        // Relies on SetUp having chosen the section already.
        if (loadingParent.Active) StartRoutine(AwaitSignIn());
    }

    /// <summary>
    /// Runs on this window and has three ends: the unlocked section for a player without a guild,
    /// the guild screen for a member, and for a banned player just the removal of the window.
    /// </summary>
    IEnumerator<Wait> AwaitSignIn()
    {
        while (Login.isAuthenticating) yield return Wait.NextFrame;
        // Reached once no login is in progress, so this does not start a second one alongside it.
        // A banned player is not logged in again.
        if (!Login.isAuthenticated && !Login.isBanned) Login.Login();
        while (Login.isAuthenticating) yield return Wait.NextFrame;

        // The window says that there was no answer, but keeps waiting, because LoginManager goes on trying to log in.
        if (!Login.isAuthenticated) (loadingMessage.Key, loadingMarker.Active) = ("GUILD_NO_ANSWER", false);
        while (!Guilds.IsReady() && !Login.isBanned)
        {
            // Calling this each frame does not pile up requests, since RefreshGuild does nothing
            // while one is running. IsReady also turns true after a failed first request, so a
            // failure ends the loop too.
            if (Login.isAuthenticated) Guilds.RefreshGuild();
            yield return Wait.NextFrame;
        }

        if (!Login.isBanned && Guilds.activeGuild == null)
        {
            Show(unlockedParent);
            yield break;
        }
        // Only a player with a guild gets here without being banned, as the branch above has
        // returned for those without one.
        if (!Login.isBanned) GuildScreen.Spawn(Guilds.activeGuild);
        GuildHudStack.RemoveWindow(this);
    }

    /// <summary>
    /// Expects one of the three sections. The barred hall goes with both the locked and the loading
    /// section, the emblems only with the unlocked one.
    /// </summary>
    void Show(Widget shown)
    {
        foreach (var part in (Widget[])[loadingParent, lockedParent, unlockedParent]) part.Active = part == shown;
        (barredHall.Active, emblems.Active) = (shown != unlockedParent, shown == unlockedParent);
    }

    static Emblem Flag(string banner, string shield, float height, float tilt)
    {
        var emblem = new Emblem(height) { Rotation = tilt };
        emblem.Show(banner, shield);
        return emblem;
    }

    static void Go(Action open)
    {
        Sound.PlayInterfaceTapSound();
        open();
    }

    /// <summary>
    /// All sections are built at once, and Show hides those not needed. A further section must also
    /// be added to the array in Show, or it would stay visible in every state.
    /// </summary>
    [Template("Hud/Guilds/GuildPreScreen")]
    static Widget Layout(GuildPreScreen screen) => new Window("GUILD_PRE_TITLE")
    {
        Content =
        [
            screen.barredHall = new PlaceView("guildhall/hall_door") { Width = 600, Height = 600, Anchor = Anchor.Centre },
            screen.emblems = new Row
            {
                Height = 460, Justify = Justify.Centre,
                Children = [Flag("HONEY", "DUCK", 320, tilt: 9), Flag("LAVA", "KRAKEN", 420, tilt: 0), Flag("REEF", "SOCK", 320, tilt: -9)],
            },
            new Paragraph("GUILD_PRE_TEXT", Theme.Message),
            screen.lockedParent = new Paragraph(null, Theme.Message) { Name = "LockedMessage", Colour = Theme.Highlight },
            screen.loadingParent = new Column
            {
                Children =
                [
                    screen.loadingMarker = new BusyMarker(),
                    screen.loadingMessage = new Paragraph("GUILD_PRE_LOADING") { Colour = Theme.Muted },
                ],
            },
            screen.unlockedParent = new Column
            {
                Gap = Theme.Gap,
                Children =
                [
                    new Button("GUILD_PRE_JOIN", Hue.Green) { Icon = "hud/guilds", Pressed = screen.OnJoinGuild },
                    new ButtonRow(
                        new Button("GUILD_PRE_FIND") { Icon = "hud/search", Pressed = screen.OnFindGuild },
                        new Button("GUILD_PRE_CREATE") { Icon = "hud/crown", Pressed = screen.OnCreateGuild }),
                    new HunterNote(),
                ],
            },
        ],
    };
}
