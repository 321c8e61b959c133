namespace Vorniks;

/// <summary>News from the publisher. There are none yet.</summary>
public sealed class NewsManager : Manager<NewsManager>
{
    /// <summary>Among the player's files; the id of a news item is appended to name its picture.</summary>
    public static string LocalImagePath => "newsCache/";

    public void Initialize() { }
    public void RefreshNewsButton(bool forceInvisible) { }
}
