/*
 * Explains one perk in a callout that points at the perk's icon. A row calls showForPerkInstance
 * when it is tapped, and the same perk tapped again closes the callout, as does a tap on the
 * callout or a press elsewhere.
 */
namespace Vorniks;

/// <summary>Says what a perk does, and when.</summary>
public sealed class PerkDescription : Component
{
    Callout frame = null!;
    Label perkDescriptionText = null!, perkLevelText = null!, equippedText = null!;
    PerkInstance? perk;

    /// <summary>Explains a perk, or closes the tooltip if it already shows that perk.</summary>
    /// <param name="point">The middle of the perk's icon, in world coordinates.</param>
    public void showForPerkInstance(PerkInstance perkInstance, Vector2 point, bool locked)
    {
        // The perk is still remembered after Hide, so the check for Active is what lets the same
        // perk be opened again.
        if (Object.Active && perk == perkInstance)
        {
            Hide();
            return;
        }

        perk = perkInstance;
        perkDescriptionText.Text = perk.PerkInstanceDescription();
        (equippedText.Key, equippedText.Colour) = perk.IsGlobal ? ("GLOBAL", Theme.Good) : ("EQUIPPED_DESCRIPTION", Theme.Radiance);
        perkLevelText.Active = locked;
        perkLevelText.Bind("LVL_REQUIRED", perk.unlockLevel);
        // The point is in world units but the icon's size is in pixels, hence the division.
        frame.PointAt(Rect.Around(point, new(Theme.Icon / Camera.PixelsPerUnit)));

        if (Tutorials.GetCurrentTutorial() == Lesson.Perks)
            Lesson.Complete(Lesson.Perks);
    }

    public void Hide() => Object.Active = false;

    protected override void OnFrame(float seconds)
    {
        // Presses on perk rows are left to the rows. Hiding here first would make
        // showForPerkInstance reopen the perk it should close.
        if (frame.IsPressedAway<ObjectDetailsPerkItem>()) Hide();
    }

    [Template("Hud/PerkDescription")]
    static Widget Layout(PerkDescription tooltip)
    {
        var frame = tooltip.frame = new Callout { Width = 860, Gap = Theme.SmallGap, Clicked = _ => tooltip.Hide() };
        tooltip.perkDescriptionText = frame.Add(new Paragraph());
        tooltip.equippedText = frame.Add(new Label(Theme.SmallLabel));
        tooltip.perkLevelText = frame.Add(new Label(Theme.SmallLabel) { Colour = Theme.Highlight });
        return frame;
    }
}
