/*
 * Assembles the gallery screen: a place as backdrop, a header with counters, five pages and the
 * tab bar that chooses among them. `Open` instantiates the template, which runs `Layout`, and then
 * selects the tab of the sample. `Layout` hands the backdrop to `GalleryCast`, which can change
 * it, and the gold counter to `GalleryItems`, which spends from it.
 */
namespace Vorniks;

/// <summary>A scene that shows the characters and widgets that screens are made of.</summary>
public sealed class Gallery : Component
{
    public const string Scene = "Scenes/Gallery";

    CurrencyCounter gold = null!;
    TabBar tabs = null!;

    /// <summary>
    /// The numbers are positions in the tab bar that `Layout` builds, so both must keep the same
    /// order.
    /// </summary>
    [Sample("Gallery", 0)]
    [Sample("Gallery: buttons", 1)]
    [Sample("Gallery: items", 2)]
    [Sample("Gallery: values", 3)]
    [Sample("Gallery: words", 4)]
    static void Open(int tab) => Templates.Instantiate<Gallery>().tabs.Chosen = tab;

    [Template(Scene)]
    static Widget Layout(Gallery gallery)
    {
        var place = new PlaceView("places/back-alley");
        // Has to exist before the pages and `Header` are built, because both take this same
        // counter: an upgrade bought in the item list lowers the number in the header.
        gallery.gold = new CurrencyCounter(Theme.Coin) { Grow = 1, Value = 184_600 };
        Widget[] pages =
            [new GalleryCast(place), new GalleryButtons(), new GalleryItems(gallery.gold), new GalleryValues(), new GalleryWords()];
        gallery.tabs = new TabBar(
            new LargeTab("GALLERY_CAST", "hud/minion") { Page = pages[0] },
            new LargeTab("GALLERY_BUTTONS", "hud/power") { Page = pages[1] },
            new LargeTab("GALLERY_ITEMS", "hud/weapon") { Page = pages[2], Children = [new Badge { Count = 6 }] },
            new LargeTab("GALLERY_VALUES", "hud/statistics") { Page = pages[3] },
            new LargeTab("GALLERY_WORDS", "hud/chat") { Page = pages[4] })
        { Padding = (12, 0) };
        // Fades from transparent at its top to solid ink at the bottom, between the backdrop and
        // the controls.
        var shelf = new Block(Theme.Ink with { A = 0 }) { Bottom = Theme.Ink, Height = 560, Anchor = Anchor.AcrossBottom };
        var page = new Widget { Grow = 1, Margin = (24, 0), Children = pages };
        var front = new Column { Gap = Theme.Gap, Children = [gallery.Header(), page, gallery.tabs] };
        return new Canvas { Children = [place, shelf, front] };
    }

    protected override void OnCreated() => Theme.WarmUp();

    Row Header() => new()
    {
        Gap = Theme.Gap,
        Padding = (Theme.Gap, Theme.Gap, Theme.Gap, 0),
        Children =
        [
            gold,
            Growing(Theme.Credit, 2350),
            Growing(Theme.Shard, 418),
            new IconButton("hud/settings") { Pressed = () => GalleryWindows.OpenSettings(Widget) },
        ],
    };

    static CurrencyCounter Growing(string icon, double amount)
    {
        // Declared first because the lambda refers to the counter that is still being built. It
        // runs only on a tap, when the variable is set: 2350 becomes 2470.
        CurrencyCounter counter = null!;
        return counter = new(icon) { Grow = 1, Value = amount, More = () => counter.Value += 120 };
    }
}
