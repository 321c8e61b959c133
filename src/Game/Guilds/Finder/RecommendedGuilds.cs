namespace Vorniks;

/// <summary>Lists guilds that have room for the player, one page at a time.</summary>
public sealed class RecommendedGuilds : BaseGuildPopup
{
    GuildCards cards = null!;
    Button moreGuildsBtn = null!;
    string cursorHash = "";

    public static RecommendedGuilds Spawn() => Open<RecommendedGuilds>();

    public void OnMoreGuilds()
    {
        Sound.PlayInterfaceTapSound();
        FetchPage();
    }

    protected override void OnEnabled() => Guilds.joinFromSearch = false;

    protected override void OnStarted() => FetchPage();

    void FetchPage()
    {
        cards.ShowLoading();
        moreGuildsBtn.Interactable = false;
        StartRoutine(Guilds.GetRecommendedGuilds(cursorHash, (guilds, nextCursor, recommendedAllGuilds) =>
        {
            cursorHash = nextCursor;
            cards.Show(guilds.Count == 0 && !recommendedAllGuilds ? null : guilds);
            moreGuildsBtn.Interactable = true;
            moreGuildsBtn.Active = !recommendedAllGuilds;
        }));
    }

    [Template("Hud/Guilds/Join/RecommendedGuilds")]
    static Widget Layout(RecommendedGuilds popup) => new Window("GUILD_RECOMMENDED_TITLE")
    {
        Tall = true,
        Content =
        [
            popup.cards = new GuildCards("GUILD_FIND_NOTHING"),
            popup.moreGuildsBtn = new Button("GUILD_RECOMMENDED_MORE") { Icon = "hud/refresh", Width = 520, Pressed = popup.OnMoreGuilds },
        ],
    };
}
