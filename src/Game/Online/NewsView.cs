namespace Vorniks;

/// <summary>The list of news. There are none yet, so its button is never shown.</summary>
public sealed class NewsView : ModalWindow
{
    public enum Source { Settings, InGame }

    public Source source;

    public void Populate(NewsManager news)
    {
        GameplayScene.Instance.DestroyModalWindow(this);
        GameplayScene.Instance.ShowLocked("NEWS");
    }

    [Template("Hud/News/NewsPanel")]
    static Widget Layout(NewsView screen) => new();
}
