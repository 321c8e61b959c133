namespace Vorniks;

/// <summary>The line from an item's first perk down to its last. It fills level by level.</summary>
public sealed class PerkTrack : Widget
{
    const float Rim = 6;

    float shown;

    public PerkTrack()
    {
        Floats = true;
        Anchor = Anchor.DownLeft;
        Width = 30;
    }

    /// <summary>How much of the line is filled, from 0 to 1. The line moves there smoothly.</summary>
    public float Value { get; set; }

    /// <summary>
    /// The part of the line that an item has filled, from 0 to 1. All stretches between two perks are equally long, however many levels
    /// they take.
    /// </summary>
    public static float GetFillBarAmount(UpgradableObject item)
    {
        var reached = item.GetNumberOfUnlockedPerks();
        if (reached == 0) return 0;
        if (reached == item.perks.Count) return 1;

        // If the last perk was unlocked at level 1, count from level 0, so that a new item's line is not empty.
        var from = item.perks[reached - 1].unlockLevel is var level and > 1 ? level : 0;
        var share = (float)(item.currentLevel - from) / (item.perks[reached].unlockLevel - from);
        return (reached - 1 + share) / (item.perks.Count - 1);
    }

    protected override void OnEnabled() => shown = 0;

    protected override void OnFrame(float seconds) => shown = float.Lerp(Value, shown, MathF.Exp(-9 * seconds));

    protected override void OnDraw(DrawList list)
    {
        var inner = Bounds.Inside((Rim, 0));
        list.Rectangle(Bounds, Theme.Ink);

        // The markers of the perks cover both ends of each stretch of the line, so the levels are spread over the visible part in between.
        const float stretch = ObjectDetailsPerkItem.Height, covered = ObjectDetailsPerkItem.StopWidth;
        var stretches = shown * inner.Height / stretch;
        var length = MathF.Floor(stretches) * stretch + covered / 2 + stretches % 1 * (stretch - covered);
        list.Rectangle(inner.Inside((0, 0, 0, Math.Max(0, inner.Height - length))), Theme.Good);
    }
}
