/*
 * Builds the guild screen's widgets and keeps those that the rest of the class works with:
 * OnMenuButton puts the open tab into the container, while OnFrame polls the tab bar and sets the
 * counts of the badges.
 */
namespace Vorniks;

partial class GuildScreen
{
    [Template("Hud/Guilds/GuildScreen")]
    static Widget Layout(GuildScreen screen) => new TapArea("GuildScreen")
    {
        Children =
        [
            new Block(Theme.DockTop) { Bottom = Theme.Ink },
            new Block(Theme.Dock) { Anchor = Anchor.AcrossBottom, Height = Theme.TabsHeight },
            screen.subScreenContainer = new Widget("Page") { Margin = (0, 0, 0, Theme.TabsHeight) },
            screen.buttonGroup = new TabBar(
                new LargeTab("GUILD_TAB_CHAT", "hud/chat") { Children = [screen.chatNotification = TabBadge()] },
                new LargeTab("GUILD_TAB_BATTLE", "hud/fight_boss") { Children = [screen.battleNotification = TabBadge()] },
                new LargeTab("GUILD_TAB_MEMBERS", "hud/friend"),
                new LargeTab("GUILD_TAB_BOARDS", "hud/trophy"),
                new LargeTab("GUILD_TAB_INFO", "hud/guild"))
            {
                // With all tabs off, Chosen is below 0, and OnFrame then closes the screen. The
                // tabs must keep the order of Pages, because their index picks the page.
                Anchor = Anchor.AcrossBottom, Margin = (Theme.SmallGap, 0), Group = { AllowsAllOff = true },
            },
            new IconButton("hud/close", Hue.Red, 124)
            {
                Name = "Close", Anchor = Anchor.TopRight, Margin = (0, 14, 14, 0), Pressed = screen.CloseWithSound,
            },
        ],
    };

    static Badge TabBadge() => new() { Active = false, Offset = new(-4, -4) };
}
