/*
 * Draws the player's VIP progress as a bar and a pager with one page for each level. The
 * constructor makes only empty holders of a fixed height, and FillPagesAround puts content into
 * those near the current page, after a page turn or a change of points. Refresh does its work only
 * when the points have changed.
 */
namespace Vorniks;

/// <summary>The VIP levels, one on a page, below a bar that shows the progress to the next level.</summary>
public sealed class VIPPanel : StoreSection
{
    const float PageHeight = 360;

    readonly Bar progress = new(Hue.Gold, 68) { Grow = 1 };
    readonly Picture nextMedal = new(null, Theme.Icon);
    readonly DottedPager pager;
    Watched<long> shownPoints;

    public VIPPanel() : base("VIP_TITLE", "hud/vip")
    {
        // One holder is made for each level in the list at this moment, so the VIP table must be
        // loaded before the panel is built.
        pager = new DottedPager([.. Vip.vipLevels.Select(_ => new Widget { Height = PageHeight })]) { Turned = FillPagesAround };
        Heading.Add(new IconButton("hud/info", size: Theme.TouchHeight) { Name = "VIP info", Pressed = OnVipInfoButton });
        var way = new Row { Gap = Theme.SmallGap, Children = [progress, nextMedal] };
        Add(new Panel(Theme.Row) { Padding = 24, Gap = 14, Children = [way, pager] });
    }

    public override void Refresh()
    {
        var points = Vip.currentVipPoints;
        if (!shownPoints.Changes(points)) return;
        // The first locked level, or null when all are unlocked, which fills the bar. Progress
        // counts from zero, not from the previous level: 30 points towards 120 give 0.25.
        var next = Vip.vipLevels.Find(level => !level.IsUnlocked());
        progress.Value = next == null ? 1 : (float)points / next.unlockRequirement;
        progress.Label.Compose(() => Locale.GetString("CURRENT_VIP_POINTS",
            Locale.NumberText(points) + (next == null ? "" : $" / {Locale.NumberText(next.unlockRequirement)}")));
        (nextMedal.Active, nextMedal.Sprite) = (next != null, Graphics.GetVipMedalSprite(next?.level ?? 1));
        pager.Pager.JumpTo(Vip.GetCurrentVipLevel() - 1);
        // Called directly because new points can unlock a level while the page stays the same.
        FillPagesAround(pager.Pager.Page);
    }

    // Fills only the pages that a drag can bring into view, and empties the others.
    void FillPagesAround(int current)
    {
        foreach (var (index, holder) in pager.Pager.Children.Index())
        {
            // On page 4, pages 3, 4 and 5 keep their content. A page that is already in its holder
            // is reused and only updated.
            if (Math.Abs(index - current) > 1) holder.DestroyChildren();
            else (holder.FindBelow<VIPPanelPage>() ?? holder.Add(new VIPPanelPage())).SetVipLevel(Vip.vipLevels[index], darkenMedal: true);
        }
    }

    static void OnVipInfoButton()
    {
        Sound.PlayInterfaceTapSound();
        Scene.vipInfoWindow.ShowWithDelegate(null);
    }
}
