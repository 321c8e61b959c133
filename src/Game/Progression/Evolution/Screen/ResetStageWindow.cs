/*
 * Shows what a restart gives and costs, and reports the player's answer through a callback. Spawn
 * opens the window, then fills in the price and the gains, using widgets that Layout has stored in
 * the fields. Yes leads to OnYESButton and No to Close. This class takes no credits itself; it
 * only checks that the player has enough.
 */
namespace Vorniks;

/// <summary>Asks for confirmation before the stage is restarted.</summary>
public sealed class ResetStageWindow : Popup
{
    readonly Label monsters = new(Theme.BigNumber), bosses = new(Theme.BigNumber);
    /// <summary>
    /// Layout assigns these widgets and Spawn the handler, so neither may be used before that has
    /// happened.
    /// </summary>
    Widget gains = null!, goldGain = null!;
    Button buttonYES = null!;
    Action<bool> handler = null!;
    double creditPrice;

    /// <param name="handler">Called with true if the player agrees and can pay, or with false if the player closes the window.</param>
    public static ResetStageWindow Spawn(double creditPrice, Action<bool> handler)
    {
        var dialog = Open<ResetStageWindow>();
        (dialog.creditPrice, dialog.handler) = (creditPrice, handler);
        var price = dialog.buttonYES.Price!;
        (price.Value, price.Affordable) = (creditPrice, Inventory.CanPay(creditPrice));
        // A free restart shows the word for free in brackets instead of a coin icon and a zero.
        if (creditPrice == 0) (price.Icon.Active, price.Label.Text) = (false, Locale.GetString("IN_BRACKETS", Locale.GetString("FREE")));
        dialog.ShowGains(Game.GainsOfRestart);
        return dialog;
    }

    public void OnYESButton()
    {
        // Ignores taps during an animation, so that a quick second tap cannot send a second
        // answer.
        if (window.IsAnimating) return;
        window.Hide();
        // Checks again, because the balance may have changed since Spawn. Without enough credits
        // the store is offered and this method returns without calling the handler.
        if (!Inventory.CanPay(creditPrice))
        {
            Scene.OfferCredits(VisitStore);
            return;
        }
        handler(true);
        Sound.PlayInterfaceTapSound();
    }

    public override void Close()
    {
        // A close during an animation sends no answer, so it cannot add a false to a true that was
        // just given.
        if (!window.IsAnimating) handler(false);
        base.Close();
    }

    /// <summary>
    /// The gold card lies inside the gains section, so 0 bosses hide both, even with 5 monsters.
    /// With 2 bosses and 0 monsters only the boss card is left.
    /// </summary>
    void ShowGains((int Bosses, int Monsters) again)
    {
        (gains.Active, goldGain.Active) = (again.Bosses > 0, again.Monsters > 0);
        (bosses.Text, monsters.Text) = (Locale.NumberText(again.Bosses), Locale.NumberText(again.Monsters));
    }

    // Closes the evolution screen first, because it would cover the store.
    static void VisitStore()
    {
        EvolutionScreen.Instance?.OnCloseButtonPressed();
        InventoryScreen.Instance.ShowCredits();
    }

    [Template("Hud/ResetStageWindow")]
    static Widget Layout(ResetStageWindow dialog) => new Window("EVOLUTION_RESTART")
    {
        Content =
        [
            new Paragraph("EVOLUTION_RESTART_TEXT", Theme.Message),
            dialog.gains = new Column
            {
                Gap = Theme.Gap,
                Children =
                [
                    new Divider("EVOLUTION_REWARDS"),
                    new Row
                    {
                        Gap = Theme.SmallGap,
                        Children =
                        [
                            dialog.goldGain = RewardGrid.Card(Theme.Coin, dialog.monsters, "RESTART_MONSTERS"),
                            RewardGrid.Card("hud/fight_boss", dialog.bosses, "RESTART_BOSSES"),
                        ],
                    },
                ],
            },
            new KeptAndLost(),
            new ButtonRow(
                new Button("NO_TEXT") { Pressed = dialog.Close },
                dialog.buttonYES = new Button("YES_TEXT", Hue.Green)
                {
                    Price = new(Theme.Credit, format: NumberLabel.Whole), Pressed = dialog.OnYESButton,
                }),
        ],
    };
}
