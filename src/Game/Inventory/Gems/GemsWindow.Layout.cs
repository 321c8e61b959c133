/*
 * Builds the gem window: a row of stacks for each of two gem types, the fuse machine, and the
 * burst that celebrates a new gem. The layout fills the cell arrays, which OnCreated and
 * RefreshFuseGems then load with gems, so it has to run before them. The panel starts inactive,
 * and its cells hand their drags to the inventory screen.
 */
namespace Vorniks;

partial class GemsWindow
{
    public Label fuseCostLabel = null!;
    public Widget fuseCenterPosition = null!;

    /// <summary>
    /// Indexed by the number of the gem type, which must be 0 or 1, and then by level minus 1: a
    /// level 3 gem is at index 2.
    /// </summary>
    readonly GemCell[][] gemCells = [new GemCell[Gem.MAX_GEM_LEVEL], new GemCell[Gem.MAX_GEM_LEVEL]];
    readonly GemCell[] fuseCells = new GemCell[Gem.FUSE_GEM_NUMBER];
    Widget fuseParent = null!, fuseTray = null!;
    Label gemsDescription = null!;
    Picture fuseResult = null!;
    Button fuseButton = null!;
    RewardBurst celebration = null!;

    [Template("Hud/GemsWindow")]
    static Widget Layout(GemsWindow window) => new Panel
    {
        Active = false, Margin = (8, 0, 8, 6), Padding = (34, 22, 34, 28), Gap = Theme.SmallGap,
        Children =
        [
            new Row
            {
                Gap = Theme.Gap,
                Children =
                [
                    window.gemsDescription = new Paragraph(style: Theme.Caption) { Grow = 1, Align = TextAlign.Left },
                    new IconButton("hud/close", size: Theme.TouchHeight) { Name = "Close gems", Pressed = window.OnCloseButton },
                ],
            },
            window.Stacks(GemType.Power),
            window.Stacks(GemType.Special),
            window.FuseMachine(),
            window.celebration = new RewardBurst(300) { Floats = true, IgnoresPointer = true, Active = false },
        ],
    };

    Row Stacks(GemType type)
    {
        var row = new Row { Gap = Theme.SmallGap, Justify = Justify.Centre };
        for (var i = 0; i < Gem.MAX_GEM_LEVEL; i++) gemCells[(int)type][i] = AddCell(row);
        return row;
    }

    Widget FuseMachine()
    {
        fuseTray = new Row { Background = Theme.Inset, Gap = Theme.Gap, Padding = 14, Grow = 1, Justify = Justify.Centre };
        // Slots count from 1 because a fuseSlot of 0 means a stack or a socket. The number must be
        // set before the cell gets a gem, since the Gem setter asks IsStack to choose the frame
        // and the count.
        for (var i = 0; i < fuseCells.Length; i++) (fuseCells[i] = AddCell(fuseTray)).fuseSlot = i + 1;
        // Index 1 is slot 2, the same as MiddleFuseSlot, where a fused gem starts its flight home.
        fuseCenterPosition = fuseCells[1].Widget;
        fuseTray.Add(new Picture("hud/arrow_right", Theme.Icon));
        fuseResult = fuseTray.Add(new Picture(null, Theme.LargeIcon));

        fuseButton = new Button("FUSE", Hue.Green) { Width = 380, Height = 164, Price = new(Theme.Coin), Pressed = OnFuseButton };
        fuseCostLabel = fuseButton.Price.Label;
        return fuseParent = new Row { Gap = Theme.Gap, Margin = (0, Theme.SmallGap, 0, 0), Children = [fuseTray, fuseButton] };
    }

    static GemCell AddCell(Widget row)
    {
        var cell = Templates.Instantiate<GemCell>("Hud/GemSlot", row);
        cell.touchDelegate = InventoryScreen.Instance;
        return cell;
    }
}
