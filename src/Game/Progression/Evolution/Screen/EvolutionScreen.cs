namespace Vorniks;

/// <summary>The evolution screen, with one tab for evolving and one for each of the three trees.</summary>
public sealed partial class EvolutionScreen : ModalWindow
{
    public enum ViewType { Invalid, Evolution, Gunslinger, Automaniac, Support }

    public ViewType currentView;

    /// <summary>Null unless it is open.</summary>
    public static EvolutionScreen? Instance => Shared.Find<EvolutionScreen>();

    /// <returns>Null if the screen is already open.</returns>
    public static EvolutionScreen? Spawn(ViewType initialView)
    {
        if (Instance != null)
        {
            Log.Warning("[EvolutionScreen] Shouldn't have multiple instances. Will not spawn.");
            return null;
        }
        var screen = Templates.Instantiate<EvolutionScreen>(Scene.uiRoot);
        screen.SetView(initialView);
        return screen;
    }

    public void SetView(ViewType view)
    {
        if (view == ViewType.Invalid)
        {
            OnCloseButtonPressed();
            return;
        }
        currentView = view;
        tooltip.Display(null);
        tabs[view - ViewType.Evolution].Show(true);
        evolveTab.Object.Active = view == ViewType.Evolution;
        treeTools.Active = view != ViewType.Evolution;
        foreach (var treeView in treeViews) treeView.Active = treeView == GetCurrentTreeView();
    }

    public SkillTreeView? GetCurrentTreeView() => treeViews.ElementAtOrDefault(currentView - ViewType.Gunslinger);

    public void OnCloseButtonPressed() => Scene.DestroyModalWindow(this);

    public void OnResetButtonPressed()
    {
        tooltip.Display(null);
        if (!Trees.CanPayForReset)
        {
            Sound.PlayInterfaceErrorSound();
            Scene.ShowInfo("RESET", "RESET_EVOLUTION_MESSAGE_ERROR");
            return;
        }
        Sound.PlayInterfaceTapSound();
        var question = Locale.GetString(Trees.IsResetFree ? "RESET_EVOLUTION_MESSAGE_UNLIMITED" : "RESET_EVOLUTION_MESSAGE");
        Scene.confirmationWindow.ShowWithTitle(Locale.GetString("RESET"), question, infoOnly: false, ConfirmationWindow.OnYes(ResetTrees));
    }

    public void OnAutoPlayOptionsPressed()
    {
        tooltip.Display(null);
        Sound.PlayInterfaceTapSound();
        AutoPlaySettings.Spawn();
    }

    protected override void OnCreated()
    {
        Shared.Set(this);
        Scene.AddModalWindow(this);
        evolutionTreeLockedMessage.Active =
            Game.evolutionStage <= 1 && Inventory.evolutionPoints == 0 && Trees.AllocatedPoints == 0;
        Observe("evoPointsChanged", HandleEvoPointsAssigned);
        HandleEvoPointsAssigned();
        ShowCounters();
    }

    protected override void OnDestroyed() => Shared.Set<EvolutionScreen>(null);

    protected override void OnFrame(float seconds)
    {
        ShowCounters();

        // While another window is in front, the back key belongs to that window.
        if (!Input.BackPressed || Input.ObjectAt(Object.Position)?.IsWithin(Object) != true || !Input.TakeBack()) return;
        if (tooltip.Active) tooltip.Display(null);
        else Leave();
    }

    void ShowCounters()
    {
        evolutionPoints.Value = Inventory.evolutionPoints.Get();
        mutagenPoints.Value = Inventory.evolutionMutagenPoints.Get();
        redPills.Value = Inventory.evolutionRedPills.Get();
    }

    void HandleEvoPointsAssigned()
    {
        autoplayOptionsButton.Active = Trees.IsInEffect("Auto Play");
        resetButton.Active = Trees.AllocatedPoints > 0;
        foreach (var badge in treeBadges) badge.Count = Inventory.evolutionPoints;
    }

    // Tapping the open tab closes the screen, as in the inventory.
    void OnTab(ViewType view, bool isOn)
    {
        if (!isOn) return;
        Sound.PlayInterfaceTapSound();
        SetView(view == currentView ? ViewType.Invalid : view);
    }

    void Leave()
    {
        Sound.PlayInterfaceTapSound();
        OnCloseButtonPressed();
    }

    static void ResetTrees()
    {
        if (Trees.TryResetTrees()) Sound.PlayGemFuseSound();
    }
}
