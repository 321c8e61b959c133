namespace Vorniks;

/// <summary>Offers a reward for an ad. It does not open yet; a reward that needs no ad is collected at once.</summary>
public sealed class AdPopup : ModalWindow
{
    public static AdPopup Instance => GameplayScene.Instance.adPopup;

    public void ShowQuestion(BonusObject bonus) { }
    public void ShowVIP(BonusObject bonus) => ShowCollect(bonus);
    public void ShowCollect(BonusObject bonus) => BonusManager.Instance.Collect(bonus, false, true);

    [Template("Hud/AdPopup")]
    static Widget Layout(AdPopup screen) => new();
}
