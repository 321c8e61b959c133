/*
 * Builds the widget tree of the scene in code: navigation buttons on top, the panels of the
 * sections below them, and the log at the bottom. Layout has AddSections fill the navigation from
 * the arrays of controls, and then copies its buttons and panels into the tree. LogLayout creates
 * the text and the scroll list that LogToUI writes to.
 */
namespace Vorniks.LocalServices;

partial class SampleRunner
{
    NavHandler navigation = null!;

    /// <summary>Creates a button. Its text is for developers, and is not translated.</summary>
    internal static Button Control(string name, Action pressed, bool isEnabled = true) => new()
    {
        Text = name, Pressed = pressed, Interactable = isEnabled, MinWidth = 0, MinHeight = Theme.TouchHeight,
        Label = { Style = Theme.SmallLabel, Upper = false },
    };

    [Template(Path)]
    static Widget Layout(SampleRunner sample)
    {
        // This has to come first, because navigation is null until then, and the spreads below
        // copy its buttons and panels as they are at that moment.
        sample.AddSections();
        return new Canvas
        {
            Children =
            [
                new Block(Theme.Ink),
                new Column
                {
                    Padding = Theme.Gap, Gap = Theme.Gap,
                    Children =
                    [
                        new Grid { Name = "Nav", Columns = 4, CellSize = new(305, 104), Children = [.. sample.navigation.Buttons] },
                        new Widget("ContentContainer")
                        {
                            Background = Theme.Panel, Padding = Theme.Padding, Height = 1030, Children = [.. sample.navigation.Panels],
                        },
                        sample.LogLayout(),
                    ],
                },
            ],
        };
    }

    void AddSections()
    {
        var start = Control("Set Player ID", SetPlayerId);
        start.Anchor = Anchor.Centre;
        start.Width = 480;
        start.Height = Theme.ButtonHeight;
        start.Hue = Hue.Green;
        navigation = new(new Widget("Init") { Children = [start] });
        // The second text is the one on the button. The samples tap Tracking, Ads and Inbox by it,
        // so a change here needs the same change there.
        navigation.Add("EventTracking", "Tracking", Section(TrackingControls()));
        navigation.Add("CustomerSupport", "Support", Section(SupportControls()));
        navigation.Add("Ads", "Ads", Section(AdControls()));
        navigation.Add("Purchasing", "Purchasing", Section(PurchasingControls()));
        navigation.Add("AndroidPermissions", "Permissions", Section(PermissionControls()));
        navigation.Add("Notifications", "Notifications", Section(NotificationControls()));
        navigation.Add("Resources", "Resources", Section(ResourceControls()));
        navigation.Add("DeepLinks", "Deep links", Section(DeepLinkControls()));
        navigation.Add("Other", "Other", Section(OtherControls()));
        // The inbox has no buttons of its own. RefreshInbox adds the rows and sets the chip, so
        // both fields must be filled before it runs.
        inboxContainer = new ScrollList();
        unreadIcon = new Chip { Name = "UnreadIcon", Anchor = Anchor.TopRight, Floats = true, Active = false };
        navigation.Add("Inbox", "Inbox", inboxContainer).Add(unreadIcon);
    }

    /// <summary>
    /// The 26 tracking controls need nine rows of three, which take 9 x 104 = 936 of the
    /// container's height of 1030, before gaps and padding. A tenth row would need 1040 and not
    /// fit.
    /// </summary>
    static Grid Section(Widget[] controls) => new() { Columns = 3, CellSize = new(385, 104), Anchor = Anchor.Top, Children = controls };

    Widget LogLayout()
    {
        debugTxt = new Paragraph(style: Theme.Caption) { Name = "Text-Debug", Rich = false, Align = TextAlign.Left };
        debugPanel = new ScrollList { Name = "ScrollView", Content = [debugTxt] };
        var clear = Control("Clear log", () => debugTxt.Text = "");
        return new Panel(Theme.Inset) { Name = "DebugPanel", Grow = 1, Children = [debugPanel, clear] };
    }
}
