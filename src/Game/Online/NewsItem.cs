namespace Vorniks;

/// <summary>One entry of the news. None is fetched yet.</summary>
public sealed class NewsItem
{
    public NewsItemState state = new();
}

/// <summary>What the player has done with an entry of the news.</summary>
public sealed class NewsItemState
{
    public string id = "";
    public bool claimed, visualized;
    public DateTime lastModified;
}
