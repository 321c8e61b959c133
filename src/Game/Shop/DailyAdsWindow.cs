namespace Vorniks;

/// <summary>The ads of the day and their bonus. It does not open yet.</summary>
public sealed class DailyAdsWindow : ModalWindow
{
    public const bool IsLocked = true;

    public void Show() => GameplayScene.Instance.ShowLocked("DAILY_ADS_TITLE");
    public void OnAdWatched() { }

    [Template("Hud/DailyAdsWindow")]
    static Widget Layout(DailyAdsWindow screen) => new();
}
