namespace Vorniks;

/// <summary>Welcomes a player who was given a guild without asking for one.</summary>
public sealed class FirstTimeGuild : BaseGuildPopup
{
    Emblem emblem = null!;
    Label guildName = null!;

    public static FirstTimeGuild Spawn() => Open<FirstTimeGuild>();

    /// <summary>
    /// Opens the window as soon as it would not interrupt a boss fight or another window, and the player is there but not tapping.
    /// </summary>
    public static IEnumerator<Wait> SpawnDelayed()
    {
        while (!Scene.MayOpenWindow) yield return Wait.NextFrame;
        Spawn();
    }

    public void OnGoToGuilds()
    {
        Sound.PlayInterfaceTapSound();
        GuildHudStack.ClearAllPopups();
        GuildScreen.Spawn(Guilds.activeGuild);
    }

    protected override void SetUp()
    {
        if (Guilds.activeGuild is not { } guild) return;
        emblem.Show(guild);
        guildName.Text = guild.name;
    }

    [Template("Hud/Guilds/FirstTimeGuild")]
    static Widget Layout(FirstTimeGuild popup) => new Window("GUILD_FIRST_TITLE")
    {
        OpensByItself = true,
        Content =
        [
            new RewardBurst { Children = [popup.emblem = new Emblem(400)] },
            popup.guildName = new Label(Theme.Title) { Rich = false, Colour = Theme.Highlight },
            new Paragraph("GUILD_FIRST_TEXT", Theme.Message),
            new HunterNote(),
            new Button("GUILD_FIRST_GO", Hue.Green) { Width = 520, Pressed = popup.OnGoToGuilds },
        ],
    };
}
