namespace Vorniks;

/// <summary>A list of guilds that comes from the back end: waiting, filled, or saying why it is empty.</summary>
public sealed class GuildCards : Widget
{
    readonly LongList<GuildThumbSmall> container = new() { RowHeight = GuildThumbSmall.RowHeight, Gap = 12 };
    readonly BusyMarker loading = new() { Active = false };
    readonly EmptyNote nothing;
    List<Guild> guilds = [];

    /// <param name="firstNote">Is shown before anything has been asked.</param>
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

    /// <param name="found">Null: no answer came.</param>
    public void Show(List<Guild>? found)
    {
        guilds = found ?? [];
        container.Count = guilds.Count;
        container.Distance = 0;
        nothing.Label.Key = found == null ? "GUILD_NO_ANSWER" : "GUILD_FIND_NOTHING";
        (loading.Active, nothing.Active) = (false, guilds.Count == 0);
    }
}
