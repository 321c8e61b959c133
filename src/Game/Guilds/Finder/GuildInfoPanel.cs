/*
 * Presents one guild, either as facts or as a list of members, and lets the player join it or
 * apply to it. Spawn opens the panel and hands the guild to Populate, which also decides what the
 * join button offers. OnTryJoin checks the limits locally before it sends a request through
 * GuildManager, and OnGuildJoined receives the result, by which time the panel may be gone.
 */
namespace Vorniks;

/// <summary>Shows any guild with its members, and a button to join it.</summary>
public sealed class GuildInfoPanel : BaseGuildPopup
{
    Emblem emblem = null!;
    Label guildName = null!;
    GuildFacts infoParent = null!;
    LongList<MemberRow> membersParent = null!;
    BusyOverlay loadingParent = null!;
    Button switchView = null!, joinApplyGuild = null!;
    Guild guild = null!;

    public static GuildInfoPanel Spawn(Guild g)
    {
        var panel = Open<GuildInfoPanel>();
        panel.Populate(g);
        return panel;
    }

    public void OnSwitchView()
    {
        Sound.PlayInterfaceTapSound();
        // The view to show after this tap, not the current one. The button's text then names the
        // other view: with the facts visible it offers the members.
        var displayInfo = !infoParent.Active;
        (infoParent.Active, membersParent.Active) = (displayInfo, !displayInfo);
        switchView.Key = displayInfo ? "GUILD_VIEW_MEMBERS" : "GUILD_VIEW_INFO";
        // Fill reads guild.members by row index, so memberCount must not exceed the length of that
        // list.
        membersParent.Count = guild.memberCount;
    }

    public void OnTryJoin()
    {
        Sound.PlayInterfaceTapSound();
        // The requirement is compared with the display level, so the bounty level is converted
        // first. A requirement of 20 turns away level 19 and admits level 20.
        if (Game.GetDisplayLevelForBountyLevel(Game.maxBountyLevelReached, -1) < guild.levelRequirement)
            Scene.ShowInfo("GUILD_ERROR_LVL_REQUIREMENT_TITLE", "GUILD_ERROR_LVL_REQUIREMENT");
        else if (Guilds.GetNbJoinsLastDay() >= Guilds.maxJoinPerDay)
            Scene.confirmationWindow.ShowWithTitle(Locale.GetString("ERROR"), Guilds.DescribeJoinLimit(), infoOnly: true);
        else
        {
            loadingParent.Active = true;
            // Started on the service rather than on this panel, because joining changes the
            // player's guild and its result matters even after the panel is closed.
            Guilds.StartRoutine(Guilds.JoinGuild(guild, OnGuildJoined));
        }
    }

    /// <summary>Called when the request to join has ended, even if the panel has been closed in the meantime.</summary>
    public void OnGuildJoined(Guild? joinedGuild, bool success)
    {
        if (!success)
        {
            // A closed panel has no overlay left to hide. On an open one, hiding it lets the
            // player try again.
            if (this.IsAlive()) loadingParent.Active = false;
            return;
        }
        GuildHudStack.ClearAllPopups();
        // Success has two meanings. If the returned guild is the one shown, the player is now a
        // member. Otherwise, as with null, only an application was sent, and the flag set below
        // makes Populate disable the button when this guild object is shown again.
        if (joinedGuild?.id == guild.id) GuildScreen.Spawn(joinedGuild);
        else
        {
            guild.alreadyApplied = true;
            Scene.ShowInfo("GUILD_MESSAGE_REQUEST_TITLE", "GUILD_MESSAGE_REQUEST_CONTENT");
        }
    }

    void Populate(Guild shown)
    {
        guild = shown;
        emblem.Show(guild);
        guildName.Text = guild.name;
        infoParent.Show(guild);

        var isOpen = guild.privacy == Guild.Privacy.Open;
        // Hidden for the player's own guild, and shown if the player has none, as the id compared
        // is then null.
        joinApplyGuild.Active = guild.id != Guilds.activeGuild?.id;
        // An open guild can be joined even after an earlier application. A private one accepts a
        // tap only until the player has applied.
        joinApplyGuild.Interactable = isOpen || !guild.alreadyApplied;
        joinApplyGuild.Key = isOpen ? "GUILD_JOIN" : guild.alreadyApplied ? "GUILD_ALREADY_APPLIED" : "GUILD_APPLY";
    }

    [Template("Hud/Guilds/Join/GuildInfoPanel")]
    static Widget Layout(GuildInfoPanel panel) => new Window("GUILD_TAB_INFO")
    {
        Tall = true,
        Content =
        [
            new Row
            {
                Gap = 28, Justify = Justify.Centre,
                Children = [panel.emblem = new Emblem(240), panel.guildName = new Label(Theme.Title) { Rich = false, Wraps = true }],
            },
            panel.infoParent = new GuildFacts { Grow = 1, Justify = Justify.Centre },
            panel.membersParent = new LongList<MemberRow>
            {
                Active = false, RowHeight = GuildMemberThumb.RowHeight, Gap = 12,
                Fill = (row, index) => row.Thumb.Populate(panel.guild.members[index]),
            },
            new ButtonRow(
                panel.switchView = new Button("GUILD_VIEW_MEMBERS") { Pressed = panel.OnSwitchView },
                panel.joinApplyGuild = new Button("GUILD_JOIN", Hue.Green) { Pressed = panel.OnTryJoin }),
            panel.loadingParent = new BusyOverlay(),
        ],
    };

    /// <summary>
    /// Gives the list a row type whose constructor takes no arguments and fixes the figure shown to
    /// the member's level.
    /// </summary>
    sealed class MemberRow : Widget
    {
        public MemberRow() => Thumb = Add(new GuildMemberThumb(GuildMemberThumb.Figures.Level));

        public GuildMemberThumb Thumb { get; }
    }
}
