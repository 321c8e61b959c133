namespace Vorniks;

/// <summary>A list of guilds from the back end. While it is empty, it shows that it is loading, or says why there is nothing.</summary>
public sealed class GuildCards : Widget
{
    readonly LongList<GuildThumbSmall> container = new() { RowHeight = GuildThumbSmall.RowHeight, Gap = 12 };
    readonly BusyMarker loading = new() { Active = false };
    readonly EmptyNote nothing;
    List<Guild> guilds = [];

    /// <param name="firstNote">The key of the text that is shown before the first request.</param>
    public GuildCards(string firstNote)
    {
        Grow = 1;
        nothing = new(firstNote);
        container.Fill = (card, index) => card.Populate(guilds[index]);
        Children = [container, loading, nothing];
    }

    public void ShowLoading()
    {
        Show([]);
        (loading.Active, nothing.Active) = (true, false);
    }

    /// <param name="found">Null if no answer came.</param>
    public void Show(List<Guild>? found)
    {
        guilds = found ?? [];
        container.Count = guilds.Count;
        container.Distance = 0;
        nothing.Label.Key = found == null ? "GUILD_NO_ANSWER" : "GUILD_FIND_NOTHING";
        (loading.Active, nothing.Active) = (false, guilds.Count == 0);
    }
}
