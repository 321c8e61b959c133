/*
 * Builds the store's fixed frame and, separately, its sections. Layout creates the shortcut bar
 * and the empty list. BuildSections fills both when the store is first enabled, so it needs the
 * fields that Layout sets.
 */
namespace Vorniks;

partial class StoreScreen
{
    ScrollList list = null!;
    Row shortcutBar = null!;
    /// <summary>
    /// Empty until BuildSections has run. OnEnabled takes the length 0 as the sign to build.
    /// </summary>
    StoreSection[] sections = [];
    Shortcut[] shortcuts = [];
    StoreSection chestPanel = null!, creditsView = null!, dailyCreditsPanel = null!;

    [Template("Hud/InventoryPanels/StoreScreen")]
    static Widget Layout(StoreScreen screen) => new Column
    {
        Children =
        [
            screen.shortcutBar = new Row { Height = 128, Padding = (16, 10, 16, 6) },
            new Block(Theme.Ink) { Height = 6 },
            new PurseRow(),
            screen.list = new ScrollList { Margin = 0, Padding = (16, 0, 30, 24) },
        ],
    };

    void BuildSections()
    {
        // The order here is the order in the list and in the bar, until PlaceSections moves the
        // monthly card and sorts the buttons to match.
        sections =
        [
            new SpecialOffersPanel(),
            new BundlePanelParent(),
            chestPanel = new ChestsPanel(),
            new BoostsPanel(),
            creditsView = new CreditsPanel(),
            new VIPPanel(),
            new DailySpecialsPanel(),
            new GuildGiftsSection(),
            dailyCreditsPanel = new DailyCreditsPanel(),
        ];
        foreach (var section in sections) list.Rows.Add(section);
        shortcuts = [.. sections.Select(ShortcutTo)];
    }

    /// <summary>
    /// The badge starts hidden, and OnLateFrame switches it by the section's HasGift. The samples
    /// find the button by its name, "To" and the section's name.
    /// </summary>
    Shortcut ShortcutTo(StoreSection section)
    {
        var badge = new Badge { Active = false, Offset = new(2, 4) };
        var button = shortcutBar.Add(new Button(hue: Hue.Violet)
        {
            Name = $"To {section.Name}", Icon = section.Icon, Grow = 1, MinWidth = 0, MinHeight = 112, Children = [badge],
            Pressed = () =>
            {
                Sound.PlayInterfaceTapSound();
                ScrollTo(section);
            },
        });
        return new(section, button, badge);
    }

    sealed record Shortcut(StoreSection Section, Button Button, Badge Badge);
}
