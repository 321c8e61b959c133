/*
 * Times the opening of a long list and then keeps it scrolling. Begin shows a single row, and
 * Shown, called after each frame, replaces the canvas's contents by frame number, so the frames
 * must arrive in sequence. Open keeps the building time in a field until the next call adds the
 * cost of drawing.
 */
using System.Diagnostics;

namespace Vorniks.Benchmarks;

/// <summary>A list of 1,000 rows that is opened twice, and then scrolls without a pause.</summary>
sealed class LongList : IScene
{
    const int FirstOpening = 30;
    const int SecondOpening = 90;

    readonly Canvas canvas = new();
    RowList<ItemRow>? list;
    TimeSpan building;

    public bool IsReady => true;
    public bool NeedsPlayer => false;

    /// <summary>A single row represents the screen from which the list is opened.</summary>
    public void Begin() => Scenes.Root.Add(canvas).Add(new ItemRow { Height = 160, Anchor = Anchor.AcrossTop }).Show(0);

    public void Shown(int frame, TimeSpan cost)
    {
        if (frame is FirstOpening or SecondOpening) Open();
        // Shown runs after its frame is drawn, so a list built at frame 30 first costs drawing
        // time in frame 31.
        if (frame == FirstOpening + 1) Figure.FirstOpening.Tell((building + cost).TotalMilliseconds);
        if (frame == SecondOpening + 1) Figure.Opening.Tell((building + cost).TotalMilliseconds);
        // Scrolling starts at frame 91, well within the usual 240 warm-up frames, so the steady
        // figures cover scrolling frames only.
        if (frame > SecondOpening) list!.Distance += 40;
    }

    void Open()
    {
        var start = Stopwatch.GetTimestamp();
        // Clearing the single row or the earlier list happens after the clock starts, so it counts
        // towards the opening.
        canvas.DestroyChildren();
        list = canvas.Add(new RowList<ItemRow> { Background = "ui/panel", Gap = 12, Fill = (row, index) => row.Show(index), Count = 1000 });
        building = Stopwatch.GetElapsedTime(start);
    }

    sealed class ItemRow : Row
    {
        static readonly TextStyle Style = new("LilitaOne", 48);
        static readonly string[] Icons = ["hud/weapon", "hud/armour", "hud/minion", "hud/trophy", "hud/crown"];

        readonly Picture icon = new(null, 120);
        readonly Label title = new(Style) { Grow = 1, Align = TextAlign.Left };
        readonly NumberLabel price = new(Style) { Width = 300, Background = "ui/button_green" };

        public ItemRow()
        {
            Background = "ui/row";
            Padding = 20;
            Gap = 20;
            Children = [icon, title, price];
        }

        public void Show(int index)
        {
            icon.Sprite = Icons[index % Icons.Length];
            title.Text = Icons[index % Icons.Length];
            price.Value = index * 731;
        }
    }
}
