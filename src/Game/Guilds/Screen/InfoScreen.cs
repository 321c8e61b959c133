/*
 * Fills in the guild's emblem and facts when the tab is bound, when the guild's members change and
 * after the guild was edited. Layout must have run before Bind, because it creates the widgets
 * and, through Page, the header. The subscription that Bind makes ends in OnDestroyed.
 */
namespace Vorniks;

/// <summary>The tab that describes the player's guild, and leads to its settings and to other guilds.</summary>
public sealed class InfoScreen : IGuildSubScreen
{
    Emblem emblem = null!;
    GuildFacts facts = null!;
    Button editButton = null!;

    public override void Bind(GuildScreen parent)
    {
        base.Bind(parent);
        // Subscribed even if the local player is missing, so that a later change of members can
        // still fill the tab.
        parent.guild.onMembersChanged += Refresh;
        if (parent.guild.localPlayer == null) Log.Warning("[GuildInfoScreen] Local player is not set in the active guild.");
        else Refresh();
    }

    public void Refresh()
    {
        emblem.Show(parent!.guild);
        facts.Show(parent.guild);
        editButton.Active = parent.guild.localPlayer is { IsInCharge: true };
    }

    public void OnEditGuild()
    {
        Sound.PlayInterfaceTapSound();
        CreateGuildScreen.Spawn(parent!.guild, OnGuildEdited);
    }

    public void OnGuildEdited()
    {
        // The tab may be gone by now, for instance because another one was opened.
        if (!this.IsAlive()) return;
        header!.Refresh();
        Refresh();
    }

    public void OnSwitchGuild()
    {
        Sound.PlayInterfaceTapSound();
        var question = Locale.GetString("LEAVE_GUILD_CONFIRMATION") + "\n" + Guilds.DescribeJoinLimit();
        Scene.confirmationWindow.ShowWithTitle(
            Locale.GetString("GUILD_INFO_LEAVE"), question, infoOnly: false, ConfirmationWindowClosed);
    }

    public void ConfirmationWindowClosed(bool optionYESChosen)
    {
        if (optionYESChosen) GuildPreScreen.Spawn();
    }

    /// <summary>
    /// Otherwise the guild would go on calling Refresh on a destroyed tab. The parent is null if
    /// Bind never ran.
    /// </summary>
    protected override void OnDestroyed() => parent?.guild.onMembersChanged -= Refresh;

    /// <summary>
    /// The edit button stays hidden until Refresh finds the local player in charge.
    /// </summary>
    [Template("Hud/Guilds/Info/InfoScreen")]
    static Widget Layout(InfoScreen screen) => screen.Page(
        new Panel
        {
            Grow = 1,
            Children = [new ScrollList { Content = [screen.emblem = new Emblem(400), screen.facts = new GuildFacts(), new HunterNote()] }],
        },
        new ButtonRow(
            new Button("GUILD_INFO_SWITCH", Hue.Violet) { Icon = "hud/search", Pressed = screen.OnSwitchGuild },
            screen.editButton = new Button("GUILD_INFO_EDIT") { Icon = "hud/edit", Active = false, Pressed = screen.OnEditGuild }));
}
