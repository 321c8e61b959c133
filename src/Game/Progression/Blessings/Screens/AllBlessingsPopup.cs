/*
 * Fills a scrolling list with one divider and one grid for each rarity, and shares a single
 * callout among the thumbnails. Spawn opens the popup and Populate builds the grids; after that, a
 * tap on an unlocked thumbnail refills the callout and points it at the picture. Scrolling, a tap
 * on the panel or the shade, and closing the popup hide the callout again.
 */
namespace Vorniks;

/// <summary>Lists every blessing in each of its rarities. Tapping an unlocked one explains it.</summary>
public sealed class AllBlessingsPopup : Popup
{
    const int Columns = 5;

    ScrollList list = null!;
    Ribbon blessingsUnlocked = null!;
    Callout tooltip = null!;
    BlessingDescription description = null!;

    /// <param name="unlockedBlessings">The blessings to mark as new.</param>
    public static AllBlessingsPopup Spawn(List<BlessingData>? unlockedBlessings)
    {
        var popup = Open<AllBlessingsPopup>();
        popup.Populate(unlockedBlessings ?? []);
        return popup;
    }

    public override void Close()
    {
        tooltip.Active = false;
        base.Close();
    }

    [Template("Hud/Blessings/AllBlessingsPopup")]
    static Widget Layout(AllBlessingsPopup popup)
    {
        var window = new Window("BLESSINGS_ALL")
        {
            Tall = true, ShadeDismisses = false,
            Content =
            [
                popup.blessingsUnlocked = new Ribbon("BLESSINGS_NEW_STAGE"),
                popup.list = new ScrollList { Scrolled = _ => popup.tooltip.Active = false },
            ],
        };
        window.Panel.Clicked = _ => popup.tooltip.Active = false;
        // ShadeDismisses is off so that this handler decides: the first tap outside only hides an
        // open callout, and the next one closes the popup.
        window.Shade.Clicked = _ => popup.OnPressOutside();
        popup.description = new BlessingDescription();
        popup.tooltip = window.Add(new Callout { Active = false, IgnoresPointer = true, Width = 700, Children = [popup.description] });
        return window;
    }

    void Populate(List<BlessingData> unlocked)
    {
        blessingsUnlocked.Active = unlocked.Count > 0;

        // Newly unlocked blessings come first; the others stay in the order of the table.
        var all = Inventory.blessings.blessings.OrderByDescending(unlocked.Contains).ToList();
        // A blessing with a positive weight in several rarities appears once under each, with the
        // value for that rarity.
        foreach (var rarity in BlessingData.Rarities)
        {
            list.Rows.Add(new Divider($"BLESSING_{rarity.ToString().ToUpperInvariant()}"));
            var grid = list.Rows.Add(new Grid
            {
                Columns = Columns, Gap = Theme.SmallGap, Margin = (Theme.SmallGap, 0, Theme.Gap, Theme.Gap),
            });
            foreach (var data in all.Where(data => data.Supports(rarity)))
                grid.Add(CreateThumb(new(data, rarity), unlocked.Contains(data)));
        }
    }

    Pressable CreateThumb(Blessing blessing, bool isNew)
    {
        var (picture, isOpen) = (new BlessingThumb(164), blessing.data.IsUnlocked());
        picture.Show(blessing);
        (picture.Grey, picture.Opacity) = (!isOpen, isOpen ? 1 : .55f);
        var thumb = new Pressable(blessing.id) { Children = [picture] };
        thumb.Pressed = () => ShowTooltip(blessing, picture);
        // An unlocked blessing that is not new needs no marker. A new one gets NEW_MARKER, and any
        // other locked one gets the stage at which it opens: with an unlockStage of 3, the marker
        // is given 3.
        if (isOpen && !isNew) return thumb;

        var marker = thumb.Add(new Chip
        {
            Floats = true, Anchor = Anchor.Bottom, Height = 52, Label = { Style = Theme.Tag, Upper = isNew },
        });
        marker.Label.Bind(isNew ? "NEW_MARKER" : "STAGE_NB", blessing.data.unlockStage);
        marker.Label.Colour = isNew ? Theme.Good : Theme.Muted;
        return thumb;
    }

    void ShowTooltip(Blessing blessing, Widget thumb)
    {
        // A tap on a locked blessing explains nothing, but it still hides a callout left open by
        // another thumbnail.
        tooltip.Active = blessing.data.IsUnlocked();
        if (!tooltip.Active) return;
        Sound.PlayInterfaceTapSound();
        description.Populate(blessing);
        tooltip.PointAt(thumb.WorldBounds);
    }

    void OnPressOutside()
    {
        if (tooltip.Active) tooltip.Active = false;
        else Close();
    }
}
