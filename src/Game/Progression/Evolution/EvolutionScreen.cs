namespace Vorniks;

/// <summary>Evolving, and the three trees. It does not open yet.</summary>
public sealed class EvolutionScreen : ModalWindow
{
    public enum ViewType { Invalid, Evolution, Gunslinger, Automaniac, Support }

    public ViewType currentView;
    public Widget gunslingerBtn = null!, tooltip = null!;

    /// <summary>Null unless it is open.</summary>
    public static EvolutionScreen? Instance => Shared.Find<EvolutionScreen>();

    public static void Spawn(ViewType view) => GameplayScene.Instance.ShowLocked("EVOLUTION_TITLE");

    public SkillTreeView? GetCurrentTreeView() => null;
}
