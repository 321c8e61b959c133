namespace Vorniks;

// The evolve button and the evolution windows.
partial class GameplayScene
{
    Watched<int> shownEvolveLevel;

    public EvolveCompleteWindow evolveCompleteWindow => field ??= Modal<EvolveCompleteWindow>();
    public EvolveRewardsWindow evolveRewardsWindow => field ??= Modal<EvolveRewardsWindow>();
    public EvolveConfirmationWindow evolveConfirmationWindow => field ??= Modal<EvolveConfirmationWindow>();
    public ConfirmationWindow evolveDetailsWindow => field ??= Modal<ConfirmationWindow>("Hud/EvolveDetailsWindow");

    public void OnEvolveButton()
    {
        Sound.PlayInterfaceTapSound();
        EvolutionScreen.Spawn(EvolutionScreen.ViewType.Evolution);
        evolutionPointer.Hide();
        Tutorials.EndEvolutionHints();
    }

    public void UpdateEvolveButton()
    {
        evolveButton.Active = IsInOwnRun;
        if (!evolveButton.Active) return;

        evolveButton.Glows = Game.GetEvolutionRewardsTierForCurrentLevel() >= 1;
        var level = evolveButton.Glows || Game.evolutionStage < 2 ? 0 : Game.GetUnlockLevelForEvolutionTier(1) + 1;
        if (shownEvolveLevel.Changes(level) && level > 0) evolveButton.SetText(Locale.GetString("LEVEL_SHORT", level));
        if (evolveButton.Glows) evolveButton.SetState("READY", CommonUtils.ColorGreen);
        else if (level == 0) evolveButton.SetLocked();
        (evolveButton.ShowsState, evolveButton.Locked) = (true, level == 0 && !evolveButton.Glows);
        evolveButton.SetNotifications((int)Inventory.evolutionPoints);
    }
}
