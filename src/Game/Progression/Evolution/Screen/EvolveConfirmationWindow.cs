namespace Vorniks;

/// <summary>Asks for confirmation before an evolution, and shows the rewards, what the player keeps and what is lost.</summary>
public sealed class EvolveConfirmationWindow : ConfirmationWindow
{
    RewardGrid rewards = null!;

    public override void ShowWithDelegate(Action<bool>? handler)
    {
        if (Game.GetEvolutionRewardsTierForCurrentLevel() > 0) rewards.Show(EvolutionRewards.Now);
        base.ShowWithDelegate(handler);
    }

    public void OnInfoButton()
    {
        Sound.PlayInterfaceTapSound();
        Scene.evolveDetailsWindow.ShowWithTitle(
            Locale.GetString("EVOLUTION_TITLE"), Locale.GetString("EVOLUTION_INFO_TEXT"), infoOnly: true);
    }

    [Template("Hud/EvolveConfirmationWindow")]
    static Widget Layout(EvolveConfirmationWindow window)
    {
        var dialog = window.Dialog("EVOLUTION_CONFIRM_TITLE",
            new Divider("EVOLUTION_REWARDS"),
            window.rewards = new RewardGrid(),
            new KeptAndLost(),
            new ButtonRow(window.NoButton(), window.YesButton()));
        dialog.Panel.Width = Theme.ScreenWidth;
        dialog.Panel.Add(new IconButton("hud/info")
        {
            Name = "Info", Anchor = Anchor.TopLeft, Offset = new(-8, 12), Pressed = window.OnInfoButton,
        });
        return dialog;
    }
}
