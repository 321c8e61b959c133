/*
 * Lays out the artefact window and provides samples of its states. Layout stores the widgets in
 * fields, with Facts and Effect building two of its blocks; SetArtefact, Show and UpdateLevel then
 * fill them and decide which are visible. The samples run through Open, which prepares a player
 * and calls SetArtefact before Show.
 */
namespace Vorniks;

partial class ArtefactDetails
{
    Window window = null!;
    ItemShowcase showcase = null!;
    Stars stars = null!;
    Label descriptionLabel = null!, levelLabel = null!, effectLabel = null!, artefactCondition = null!;
    Label upgradeEffectLabel = null!, maxEffectLabel = null!, maxLevelMessage = null!;
    Bar fillBar = null!;
    Widget levelUpParent = null!;
    CurrencyCounter purse = null!;
    PriceTag nextLevelPrice = null!;
    Button upgradeButton = null!, closeButton = null!, unlockButton = null!;

    /// <summary>
    /// Dismissing the window and pressing the close button both end in OnTap. The level-up button
    /// and the top-level message are both 164 high, and UpdateLevel never shows them together.
    /// Repeats asks again through the artefact field, and a null artefact counts as no.
    /// </summary>
    [Template("Hud/ArtefactDetails")]
    static Widget Layout(ArtefactDetails screen) => screen.window = new Window
    {
        Panel = { Width = Theme.ScreenWidth }, Body = { Gap = Theme.Gap },
        Dismissed = screen.OnTap, AnimationComplete = InventoryScreen.OnDetailsClipEnded,
        Content =
        [
            new Row { Gap = Theme.Gap, Children = [screen.showcase = new ItemShowcase(), screen.Facts()] },
            screen.Effect(),
            screen.levelUpParent = new Row
            {
                Gap = Theme.LargeGap,
                Children =
                [
                    screen.purse = new CurrencyCounter("hud/energy") { Grow = 1, Hint = "BONUS_DESC_ENERGY" },
                    screen.upgradeButton = new Button("LEVELUP", Hue.Green)
                    {
                        Width = 560, Height = 164, Price = new("hud/energy", Theme.Button), Pressed = screen.OnUpgradeButton,
                        Repeats = () => screen.artefact?.IsUpgradePossible() == true,
                    },
                ],
            },
            screen.maxLevelMessage = new Label(Theme.BigNumber, "MAX_LEVEL") { Upper = true, Height = 164 },
            screen.closeButton = new Button("CLOSE_TEXT") { Width = 460, Pressed = screen.OnTap },
            screen.unlockButton = new Button("CHEAT_UNLOCK_ITEM", Hue.Violet) { Pressed = screen.OnUnlockButton },
        ],
    };

    /// <summary>
    /// UpdateLevel writes the level and the bar, whereas SetArtefact sets the stars and the
    /// description once per artefact.
    /// </summary>
    Column Facts() => new()
    {
        Grow = 1, Gap = Theme.SmallGap, Justify = Justify.Centre,
        Children =
        [
            stars = new Stars(size: Theme.SmallIcon),
            levelLabel = new Label(Theme.BigNumber),
            fillBar = new Bar(),
            descriptionLabel = new Paragraph(style: Theme.Caption) { Margin = (0, Theme.SmallGap, 0, 0) },
        ],
    };

    /// <summary>
    /// nextLevelPrice appears only when no level-up is offered, since the upgrade button carries
    /// the same price itself. The top-level effect is also hidden for the artefact whose outlook is
    /// kept a surprise.
    /// </summary>
    Panel Effect() => new(Theme.Inset)
    {
        Gap = Theme.SmallGap, Padding = Theme.Padding,
        Children =
        [
            effectLabel = new Paragraph(style: Theme.Message),
            artefactCondition = new Paragraph(style: Theme.Caption),
            upgradeEffectLabel = new Paragraph(style: Theme.Label) { Colour = Theme.Good },
            nextLevelPrice = new PriceTag("hud/energy", Theme.Label),
            maxEffectLabel = new Label(Theme.SmallLabel) { Upper = true, Colour = Theme.Muted },
        ],
    };

    [Sample("Artefact details: can rise")]
    static void CanRise() => Open("kb_artefact", level: 3, energy: 5000);

    /// <summary>
    /// Level 999 makes the check level &lt; maxLevel fail for any top level up to 999, so the
    /// sample needs no exact number.
    /// </summary>
    [Sample("Artefact details: top level")]
    static void AtTheTop() => Open("skip_levels_artefact", level: 999, energy: 0);

    /// <summary>
    /// Level 0 means not owned: UpdateLevel shows it as level 1, and Open passes false for
    /// showUpgradeButton. This artefact also takes the surprise branch in ShowOutlook.
    /// </summary>
    [Sample("Artefact details: only to look at")]
    static void InAShop() => Open("minus_plus_dmg_artefact", level: 0, energy: 0);

    /// <summary>
    /// If the upgrade costs more than 4 energy, the press opens the offer to pay the rest with
    /// credits.
    /// </summary>
    [Sample("Artefact details: energy is short")]
    static void EnergyIsShort() => Open("kb_artefact", level: 3, energy: 4).OnUpgradeButton();

    /// <summary>
    /// SetArtefact has to come first, because Show returns at once without an artefact.
    /// </summary>
    static ArtefactDetails Open(string id, int level, double energy)
    {
        A.Player(credits: 900, level: 40, energy: energy, items: [(id, level)]).Plays();
        InventoryScreen.Instance.OnShowArtefacts();
        Scene.artefactDetailsWindow.SetArtefact(Inventory.artefactsDictionary[id]);
        Scene.artefactDetailsWindow.Show(showUpgradeButton: level > 0);
        return Scene.artefactDetailsWindow;
    }
}
