/*
 * Builds the widget tree of the item details window and keeps the parts that change in fields.
 * Layout stacks the window from top to bottom through TopPart, Perks and Footer, which assign
 * those fields as they build their children, so the fields stay null until the template has been
 * built. Item texts and numbers come later, from SetTargetObject and ShowFigures. The opening clip
 * calls ShowPerk at staggered times to bring in the rows of perks.
 */
namespace Vorniks;

partial class ObjectDetails
{
    /// <summary>
    /// The number of rows built and of events in the opening clip, whatever the item has. A perk
    /// beyond the fifth gets no row.
    /// </summary>
    const int MostPerks = 5;
    const string ShowClip = "object_details_show";

    public Label upgradeCostLabel = null!;
    public ObjectDetailsBlessing blessingPanel = null!;

    Window window = null!;
    ClipPlayer animator = null!;
    ItemShowcase showcase = null!;
    SpeechBubble itemDescription = null!;
    Stars stars = null!;
    Label levelLabel = null!, valueLabel = null!, upgradeValueLabel = null!, maxLevelMessage = null!, notice = null!;
    Label withoutSkillPoints = null!, legendaryNote = null!;
    Chip firstElement = null!, secondElement = null!, setBonus = null!;
    PerkTrack fillBar = null!;
    readonly ObjectDetailsPerkItem[] perkDetails = new ObjectDetailsPerkItem[MostPerks];
    Widget facts = null!, levelUpParent = null!;
    CurrencyCounter purse = null!;
    Button upgradeButton = null!, closeButton = null!, unlockButton = null!, legendaryButton = null!;

    [Template("Hud/ObjectDetails")]
    static Widget Layout(ObjectDetails screen)
    {
        // Dismissing the window runs the same OnTap as the close button, so the sound, the perk
        // tooltip and the lesson are handled either way.
        screen.window = new Window
        {
            Panel = { Width = Theme.ScreenWidth }, Body = { Gap = Theme.Gap },
            Dismissed = screen.OnTap, AnimationComplete = InventoryScreen.OnDetailsClipEnded,
            Content =
            [
                screen.TopPart(),
                new Divider("ITEM_PERKS"),
                screen.Perks(),
                screen.blessingPanel = new ObjectDetailsBlessing(),
                screen.legendaryNote = new Paragraph(style: Theme.Caption) { Colour = Theme.Legendary },
                screen.notice = new Paragraph(style: Theme.Caption),
                screen.Footer(),
            ],
        };
        // The clip moves nothing itself; it only times the calls. Row 0 starts at .1 s and each
        // next row .06 s later, so row 4 starts at .34 s, inside the clip's .4 s. With seven rows
        // the last would be due at .46 s, after the end, so a larger MostPerks needs a longer
        // clip.
        screen.animator = screen.window.Body.AddComponent(new ClipPlayer(
            new Clip(ShowClip, .4f)
            {
                Events = [.. Enumerable.Range(0, MostPerks).Select(index => (.1f + .06f * index, (Action)(() => screen.ShowPerk(index))))],
            }));
        return screen.window;
    }

    /// <summary>
    /// The facts and the description take turns: ShowDescription makes one visible and hides the
    /// other. Both the showcase and the bubble call OnItemTap, so the bubble can also be tapped
    /// away.
    /// </summary>
    Widget TopPart() => new("TopPart")
    {
        Children =
        [
            showcase = new ItemShowcase { Anchor = Anchor.Left, Margin = (10, 10, 0, 10), Clicked = _ => OnItemTap() },
            facts = new Panel(Theme.Inset)
            {
                Margin = (490, 10, 0, 0), Gap = 4, Justify = Justify.Centre,
                Children =
                [
                    stars = new Stars(size: Theme.SmallIcon),
                    levelLabel = new Label(Theme.BigNumber),
                    valueLabel = new Label(Theme.Number),
                    withoutSkillPoints = new Label(Theme.SmallLabel, "ITEM_WITHOUT_SKILL_POINTS") { Colour = Theme.Muted },
                    upgradeValueLabel = new Label(Theme.Label) { Colour = Theme.Good },
                    firstElement = ElementChip(() => 1),
                    secondElement = ElementChip(() => targetObject!.SecondaryElementRatio),
                    setBonus = new Chip(icon: "skills/icon_setBonus"),
                ],
            },
            itemDescription = new SpeechBubble
            {
                Floats = true, Anchor = Anchor.Right, Width = 660, Pivot = new(.08f, 0), Clicked = _ => OnItemTap(),
                Label = { Style = Theme.DarkBody with { Size = Theme.Message.Size } },
            },
        ],
    };

    /// <summary>
    /// Tapping the chip explains what the element is good for. Only the arena is mentioned: no single-player boss has an element that
    /// counts.
    /// </summary>
    static Chip ElementChip(Func<double> readShare)
    {
        // The share is read at the tap, not here, because the chips are built before an item is
        // set and the second element's share differs by item. With a share of .5 and an arena
        // bonus of .3, the tip says 15 percent.
        var chip = new Chip(icon: "hud/common");
        chip.Clicked = _ =>
        {
            Tooltip.Show(chip, Locale.GetString(
                Game.IsFeatureUnlocked("tournament") ? "ELEMENT_TIP" : "ELEMENT_TIP_EARLY",
                Percent(readShare() * Game.arenaElementBonus), Game.GetFeatureUnlockLevel("tournament")));
        };
        return chip;
    }

    Widget Perks()
    {
        // Each marker sits halfway down its row, so the track starts and ends half a row (68)
        // inside the column. Its left margin is (76 - 30) / 2 = 23, which centres it under the
        // markers.
        const float halfRow = ObjectDetailsPerkItem.Height / 2;
        fillBar = new PerkTrack();
        fillBar.Margin = ((ObjectDetailsPerkItem.StopWidth - fillBar.Width!.Value) / 2, halfRow, 0, halfRow);
        var perksRoot = new Column { Children = [fillBar] };
        for (var i = 0; i < MostPerks; i++) perksRoot.Add(Templates.Build(out perkDetails[i]));
        return perksRoot;
    }

    Widget Footer()
    {
        // Repeats is a condition, not a fixed value, and allows for a null item because the button
        // is built before one is set.
        upgradeButton = new Button("LEVELUP", Hue.Green)
        {
            Width = 560, Height = 164, Price = new(Theme.Coin, Theme.Button), Pressed = OnUpgradeButton,
            Repeats = () => targetObject?.IsUpgradePossible() == true,
        };
        // This is the price's own label, which lets ShowPrice write the word for "free" where the
        // cost would stand.
        upgradeCostLabel = upgradeButton.Price.Label;
        // The upgrade button and the top-level message are both 164 high, so the footer keeps its
        // height when ShowPrice swaps them at an item's last level.
        return new Column
        {
            Gap = Theme.SmallGap,
            Children =
            [
                levelUpParent = new Row
                {
                    Gap = Theme.LargeGap,
                    Children = [purse = new CurrencyCounter(Theme.Coin) { Grow = 1, Hint = "GOLD_TIP" }, upgradeButton],
                },
                maxLevelMessage = new Label(Theme.BigNumber, "MAX_LEVEL") { Upper = true, Height = 164 },
                closeButton = new Button("CLOSE_TEXT") { Width = 460, Pressed = OnTap },
                unlockButton = new Button("CHEAT_UNLOCK_ITEM", Hue.Violet) { Pressed = OnUnlockButton },
                legendaryButton = new Button("CHEAT_LEGENDARY_ITEM", Hue.Violet) { Pressed = OnLegendaryButton },
            ],
        };
    }
}
