/*
 * Sends the typed part of a name to the back end and lists the guilds that come back. Submitting
 * the text field presses the search button, so both ways lead through OnSearchGuild. The request
 * runs on this popup, as nothing else needs its answer.
 */
namespace Vorniks;

/// <summary>Searches for guilds by a part of their name.</summary>
public sealed class FindGuild : BaseGuildPopup
{
    TextInput guildName = null!;
    Button searchButton = null!;
    GuildCards cards = null!;

    public static FindGuild Spawn() => Open<FindGuild>();

    public void OnSearchGuild()
    {
        if (guildName.Text == "") return;
        Sound.PlayInterfaceTapSound();
        // Stays off until the callback switches it on again, so the callback has to run after a
        // failure too. GuildCards then takes null as "no answer" and an empty list as "nothing
        // found".
        searchButton.Interactable = false;
        cards.ShowLoading();
        StartRoutine(Guilds.FindGuild(guildName.Text, found =>
        {
            cards.Show(found);
            searchButton.Interactable = true;
        }));
    }

    protected override void OnEnabled() => Guilds.joinFromSearch = true;

    protected override void OnStarted() => guildName.Focus();

    [Template("Hud/Guilds/Join/FindGuild")]
    static Widget Layout(FindGuild popup) => new Window("GUILD_FIND_TITLE")
    {
        Tall = true,
        Content =
        [
            new Row
            {
                Gap = Theme.SmallGap,
                Children =
                [
                    popup.guildName = new TextInput("GUILD_FIND_HINT")
                    {
                        Grow = 1, Height = 116, MaxLength = Guild.LongestName, Submitted = _ => popup.searchButton.Press(),
                    },
                    popup.searchButton = new Button("GUILD_PRE_FIND") { Icon = "hud/search", Pressed = popup.OnSearchGuild },
                ],
            },
            popup.cards = new GuildCards("GUILD_FIND_START"),
        ],
    };
}
