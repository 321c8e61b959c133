namespace Vorniks;

/// <summary>Tells players that they are no longer in their guild, and offers to find them another.</summary>
public sealed class GuildKickedPopup : Popup
{
    Label textContents = null!;

    public static GuildKickedPopup Spawn(string oldGuild)
    {
        var popup = Open<GuildKickedPopup>();
        popup.textContents.Bind("GUILD_MESSAGE_KICKED_CONTENT", oldGuild);
        return popup;
    }

    public void OnAutoJoin()
    {
        if (window.IsAnimating) return;
        Guilds.StartRoutine(Guilds.AutoJoinGuild(afterKicked: false));
        Close();
    }

    [Template("Hud/Guilds/Misc/GuildKickedPopup")]
    static Widget Layout(GuildKickedPopup popup) => new Window("GUILD_KICKED_TITLE")
    {
        OpensByItself = true, ShadeDismisses = false,
        Content =
        [
            new Picture("guildhall/kicked", 400),
            popup.textContents = new Paragraph(null, Theme.Message),
            new ButtonRow(
                new Button("OK_TEXT") { Pressed = popup.Close },
                new Button("GUILD_KICKED_NEXT", Hue.Green) { Pressed = popup.OnAutoJoin }),
        ],
    };
}
