namespace Vorniks;

/// <summary>Shows the rewards of evolving now and at the next tier, with buttons to evolve or to restart the stage.</summary>
public sealed partial class EvolveTab : Component
{
    static int ReachedTier => Game.GetEvolutionRewardsTierForCurrentLevel();

    public void StartEvolution()
    {
        if (ReachedTier < 1) return;
        Sound.PlayInterfaceTapSound();
        Scene.evolveConfirmationWindow.ShowWithDelegate(ConfirmationWindow.OnYes(OnEvolveConfirmed));
    }

    public void OnShowAllRewards()
    {
        Sound.PlayInterfaceTapSound();
        Scene.evolveRewardsWindow.Show();
    }

    public void OnRestartStageButton()
    {
        Sound.PlayInterfaceTapSound();
        var price = Game.GetResetPrice();
        ResetStageWindow.Spawn(price, ConfirmationWindow.OnYes(() => OnRestartStageConfirmed(price)));
    }

    protected override void OnEnabled() => UpdateWindowState();

    static void OnEvolveConfirmed()
    {
        var credits = Game.GetAbilityCompensation();
        if (credits == 0) LaunchEvolve();
        else
            Scene.confirmationWindow.ShowWithTitle(Locale.GetString("CONFIRM_EVOLUTION"),
                Locale.GetString("ABILITIES_LOST_COMPENSATION", Locale.NumberText(credits)), infoOnly: false,
                ConfirmationWindow.OnYes(LaunchEvolve));
    }

    static void LaunchEvolve()
    {
        if (ReachedTier < 1) return;
        EvolutionScreen.Instance?.OnCloseButtonPressed();
        Game.ResetGameBeforeStageRestart();
        Game.prestigeCharacter.Spawn();
    }

    static void OnRestartStageConfirmed(double price)
    {
        if (Game.TryBuyStageRestart(price)) EvolutionScreen.Instance?.OnCloseButtonPressed();
    }

    void UpdateWindowState()
    {
        var (tier, stage) = (ReachedTier, Game.evolutionStage);
        var isReady = tier >= 1;
        stageText.Bind("STAGE_NB", stage + tier);
        stageRise.Active = isReady;
        stageRise.Label.Bind(tier == 1 ? "EVOLVE_1_STAGE" : "EVOLVE_STAGES", tier);
        rewards.Show(isReady ? EvolutionRewards.Now : EvolutionRewards.OfTier(1));
        (evolveButton.Active, restartStageButton.Active) = (isReady, Game.MayRestartStage);

        var hasNext = tier < Game.GetEvolutionRewardsTierNumber();
        (nextRewardsParent.Active, maxRewardsParent.Active) = (hasNext, !hasNext);
        if (hasNext) ShowNextTier(tier + 1, stage);
    }

    void ShowNextTier(int tier, int stage)
    {
        var level = Game.GetUnlockLevelForEvolutionTier(tier) + 1;
        if (tier > 1) nextRewardsLevel.Bind("STAGE_NEXT", stage + tier, level);
        else nextRewardsLevel.Bind(stage > 1 ? "LVL_REQUIRED" : "UNLOCK_LEVEL", level);
        (progress.Value, progress.Label.Text) = ((float)Game.DisplayLevel / level, $"{Game.DisplayLevel} / {level}");
        (nextRewards.Active, promise.Active) = (tier > 1, tier == 1);
        nextRewards.Show(EvolutionRewards.OfTier(tier));
    }
}
