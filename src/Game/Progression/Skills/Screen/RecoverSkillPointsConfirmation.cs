/*
 * Works out how many points are spent and what a reset costs, then passes the player's answer to
 * the handler. SkillsScreen opens it through Show, and on a yes compares the credits with
 * recoverCost before it resets anything.
 */
namespace Vorniks;

/// <summary>Asks whether to take back all spent points, and shows the price.</summary>
public sealed class RecoverSkillPointsConfirmation : ConfirmationWindow
{
    /// <summary>The price that was shown last, in credits.</summary>
    public int recoverCost;

    Label pointsToRecover = null!;
    PriceTag priceLabel = null!;

    public void Show(Action<bool>? handler)
    {
        // If a modal window is already open, the handler is not called at all.
        if (IsModalWindowActive()) return;
        // Spent points are all points minus the unspent ones: 36 in total with 9 in the pool gives
        // 27.
        var points = Inventory.GetTotalNumberOfSkillPoints() - Inventory.skillPoints;
        recoverCost = Inventory.GetResetSkillPointsCost(points);
        pointsToRecover.Bind("POINTS_TO_RECOVER", points);
        (priceLabel.Value, priceLabel.Affordable) = (recoverCost, Inventory.totalCredits >= recoverCost);
        ShowWithDelegate(handler);
    }

    [Template("Hud/RecoverSkillPointsConfirmation")]
    static Widget Layout(RecoverSkillPointsConfirmation window) => window.Dialog("SKILLS_RECOVER",
        new Picture("hud/skill_point", Theme.HugeIcon),
        window.pointsToRecover = new Label(Theme.Heading) { Upper = true, Colour = Theme.Highlight },
        window.Message("SKILLS_RECOVER_TEXT"),
        new ButtonRow(window.NoButton(), window.YesButton("RESET", window.priceLabel = new(Theme.Credit, format: NumberLabel.Whole))));
}
