/*
 * Lets the tabs choose a leaderboard and lists its entries. OnFrame hands the chosen tab to Fetch,
 * which returns early unless the type has changed; otherwise it moves the subscription to the new
 * leaderboard and calls Refresh. That shows either the loading marker or the rows, and a later
 * event replaces the marker with rows. Layout must have filled the widget fields before Bind is
 * called, since Fetch uses them.
 */
namespace Vorniks;

/// <summary>The tab that ranks the guilds by their power: all of them, or those of one language.</summary>
public sealed class LeaderboardScreen : IGuildSubScreen
{
    const int MostRows = 10;

    TabBar boards = null!;
    Column container = null!;
    BusyMarker loading = null!;
    EmptyNote nothing = null!;
    GuildLeaderboard? leaderboard;

    public override void Bind(GuildScreen parent)
    {
        // The base goes first because Fetch reads parent.
        base.Bind(parent);
        Fetch(Guild.LeaderboardType.Global);
    }

    public void Fetch(Guild.LeaderboardType type)
    {
        // On the first call leaderboard is null, which equals no type, so the fetch goes ahead.
        if (leaderboard?.type == type) return;
        // Without this, a late reply for the former tab would still redraw the list.
        leaderboard?.onLeaderboardUpdated -= OnLeaderboardUpdated;
        container.DestroyChildren();
        leaderboard = parent!.guild.GetLeaderboard(type);
        leaderboard.onLeaderboardUpdated += OnLeaderboardUpdated;
        Refresh();
    }

    public void Refresh()
    {
        if (leaderboard == null) Log.Warning("[LeaderboardScreen] No leaderboard set. Cannot refresh.");
        else if (leaderboard.isUpdating) (loading.Active, nothing.Active) = (true, false);
        else OnLeaderboardUpdated();
    }

    protected override void OnFrame(float seconds)
    {
        // The tab's index is cast to the type, so the order of the tabs in Layout must match the
        // values of LeaderboardType.
        Fetch((Guild.LeaderboardType)boards.Chosen);
        // onLeaderboardUpdated is not raised if the request fails, so this checks whether the request has ended.
        if (loading.Active && !leaderboard!.isUpdating) OnLeaderboardUpdated();
    }

    /// <summary>
    /// The leaderboard comes from the guild code and may outlive this screen; its event would then
    /// call a destroyed one.
    /// </summary>
    protected override void OnDestroyed() => leaderboard?.onLeaderboardUpdated -= OnLeaderboardUpdated;

    /// <summary>
    /// Also runs after a failed request, and then shows whatever entries the leaderboard still has.
    /// </summary>
    void OnLeaderboardUpdated()
    {
        container.DestroyChildren();
        var skipsRanks = leaderboard is { isGuildRanked: true, inTop10: false };
        foreach (var (index, entry) in leaderboard!.entries.Take(MostRows).Index())
        {
            // Index 5 is the sixth row, so the dots fall between the top five and the neighbours
            // of the player's guild.
            if (skipsRanks && index == GuildLeaderboard.ShortTop)
                container.Add(new Label(Theme.Heading) { Name = "Separator", Text = "• • •", Height = 56, Colour = Theme.Muted });
            container.Add(new GuildThumb()).Populate(entry);
        }
        loading.Active = false;
        // Decided after loading has ended, so the note does not appear while the first reply is
        // awaited.
        nothing.Active = leaderboard.entries.Count == 0;
    }

    [Template("Hud/Guilds/Leaderboard/LeaderboardsScreen")]
    static Widget Layout(LeaderboardScreen screen) => screen.Page(
        screen.boards = new TabBar(new Tab("GUILD_BOARD_GLOBAL", "hud/trophy"), new Tab("GUILD_BOARD_LOCAL", "hud/language")),
        new Widget
        {
            Grow = 1,
            Children =
            [
                screen.container = new Column { Gap = 12 },
                screen.loading = new BusyMarker { Active = false },
                screen.nothing = new EmptyNote("GUILD_BOARD_EMPTY", "hud/trophy") { Active = false },
            ],
        });
}
