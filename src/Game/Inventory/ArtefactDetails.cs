namespace Vorniks;

/// <summary>All about one artefact. It has no window yet: it buys a level if it can, and else says what the artefact does.</summary>
public sealed class ArtefactDetails : Component
{
    Artefact artefact = null!;

    public void SetArtefact(Artefact artefact) => this.artefact = artefact;

    public void Show(bool showUpgradeButton)
    {
        if (showUpgradeButton && artefact.IsUpgradePossible()) artefact.Upgrade();
        else GameplayScene.Instance.confirmationWindow.ShowWithTitle(
            Locale.GetString(artefact.itemName), CommonUtils.GetDescriptionForArtefact(artefact, shortDesc: false), infoOnly: true);
    }

    [Template("Hud/ArtefactDetails")]
    static Widget Layout(ArtefactDetails screen) => new();
}
