/*
 * Builds the widgets of a god's panel: the artwork with its rays, then a column of names, texts
 * and buttons. Both the row for buying and the row for a locked god are created here; Initialize
 * later decides which one is visible and fills in the price and the texts that depend on the item.
 * Taps lead to OnChooseOffering and OnRollPressed.
 */
namespace Vorniks;

partial class BlessingGodPanel
{
    const float ArtworkSize = 380;

    /// <summary>
    /// Public, like rollPrice, because the tutorial hints of InventoryScreen point at it.
    /// </summary>
    public readonly ItemCell offering;
    public readonly BlessingPrice rollPrice = new();

    readonly Picture artwork, rays;
    readonly Button rollButton;
    readonly Widget unlockedParent, lockedParent;
    readonly Paragraph range = new(style: Theme.Caption);
    readonly Label lockedExcuse = new(Theme.Caption), lockedCondition = new(Theme.Label) { Colour = Theme.Bad };

    public BlessingGodPanel(BlessingScreen parent, BlessingData.Type god)
    {
        this.parent = parent;
        this.god = god;
        Name = god.ToString();
        Grow = 1;
        // At 380 * 1.25 = 475, the rays are larger than the artwork and reach beyond it.
        rays = new Picture("ui/rays", ArtworkSize * 1.25f) { Floats = true, Tint = Theme.GodColour(god), Blend = Blend.Add };
        artwork = new Picture(god.Artwork, ArtworkSize) { Floats = true };
        offering = new ItemCell("hud/plus")
        {
            Name = "Offering", Pressed = OnChooseOffering,
            Label = { Key = "OFFERING", Style = Theme.Tag, Align = TextAlign.Centre, Margin = (-Theme.Gap, 0, -Theme.Gap, 4) },
        };
        rollButton = new Button("BLESSING_ACTION_GET", Hue.Green) { Width = 400, Height = 160, Price = rollPrice, Pressed = OnRollPressed };
        unlockedParent = new Row
        {
            Gap = Theme.Gap, Justify = Justify.Centre, Margin = (0, Theme.Gap, 0, 0), Children = [offering, rollButton],
        };
        // lockedCondition has no text yet, because it depends on the item and on the level that
        // unlocks the feature.
        lockedParent = new Row
        {
            Gap = Theme.SmallGap, Justify = Justify.Centre, Margin = (0, Theme.Gap, 0, 0),
            Children = [new Picture("hud/lock", 64), lockedCondition],
        };

        Add(new Widget { Width = ArtworkSize, Children = [rays, artwork] });
        Add(new Column
        {
            Grow = 1, Justify = Justify.Centre,
            Children =
            [
                new Label(Theme.SmallLabel) { Text = Blessing.GetRarityString(god) },
                new Label(Theme.Plate, god.NameKey),
                lockedExcuse,
                range,
                unlockedParent,
                lockedParent,
            ],
        });
    }
}
