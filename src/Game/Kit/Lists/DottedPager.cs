/*
 * Wraps a pager and keeps a row of arrows and dots in step with it. An arrow only asks the pager
 * to turn; the pager's callback then updates the arrows and informs the outer handler. The dots
 * read the pager whenever they are drawn.
 */
namespace Vorniks;

/// <summary>
/// Pages side by side, above two arrows and a dot for each page. The arrows are there because people with a mouse would rather click than
/// drag.
/// </summary>
public class DottedPager : Column
{
    readonly IconButton back;
    readonly IconButton forward;

    public DottedPager(params Widget[] pages)
    {
        Gap = Theme.SmallGap;
        Pager = Add(new Pager { Grow = 1, Children = pages, Turned = OnTurned });
        back = new IconButton("hud/arrow_left", size: Theme.TouchHeight) { Pressed = () => Turn(-1) };
        forward = new IconButton("hud/arrow_right", size: Theme.TouchHeight) { Pressed = () => Turn(1) };
        Add(new Row { Children = [back, new Dots(Pager) { Grow = 1 }, forward] });
        // Must come after the row is built, because the row is reached through the back arrow's
        // parent.
        ShowArrows();
    }

    public Pager Pager { get; }

    /// <summary>Called with the new page.</summary>
    public Action<int>? Turned { get; set; }

    void Turn(int pages)
    {
        Sound.PlayInterfaceTapSound();
        Pager.TurnTo(Pager.Page + pages);
    }

    void OnTurned(int page)
    {
        ShowArrows();
        Turned?.Invoke(page);
    }

    void ShowArrows()
    {
        (back.Interactable, forward.Interactable) = (Pager.Page > 0, Pager.Page < Pager.PageCount - 1);
        // Hides the whole row, dots included, when there is nothing to turn to.
        back.Parent!.Active = Pager.PageCount > 1;
    }

    sealed class Dots(Pager pager) : Widget
    {
        readonly Sprite? off = "ui/page_dot", on = "ui/page_dot_on";

        protected override void OnDraw(DrawList list)
        {
            if (off == null || on == null) return;
            var count = pager.PageCount;
            // Dots move closer together when space is short: 19 pages in a width of 480 get a
            // pitch of 24, not 48.
            var pitch = Math.Min(48, Size.X / (count + 1));
            for (var page = 0; page < count; page++)
            {
                var (dot, share) = page == pager.Page ? (on, .68f) : (off, .52f);
                // Centres the dots: four pages lie at -1.5, -.5, .5 and 1.5 pitches.
                list.Sprite(dot, Rect.Around(new((page - (count - 1) / 2f) * pitch, 0), new(pitch * share)), Tint);
            }
        }
    }
}
