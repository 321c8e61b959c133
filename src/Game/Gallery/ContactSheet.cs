/*
 * Fills the screen with a grid of captioned pictures over a plain background. `Open` wraps each
 * picture in a `Cell` and derives the cell size from `Camera.Size`, so more pictures mean smaller
 * cells.
 */
namespace Vorniks;

/// <summary>Many small pictures with their names, side by side on one screen.</summary>
static class ContactSheet
{
    const float Gap = 8;

    static readonly TextStyle Caption = new("LilitaOne", 24) { MinSize = 12 };
    static readonly Colour Top = Colour.Hex(0x5b49a8), Bottom = Colour.Hex(0x271a66), Ink = Colour.Hex(0x120a33);

    public static void Open(int columns, IEnumerable<(string Name, Widget Picture)> pictures)
    {
        Widget[] cells = [.. pictures.Select(picture => new Cell(picture.Name, picture.Picture))];
        // The row count rounds up: 13 cells in 6 columns need 3 rows.
        var counts = new Vector2(columns, (cells.Length + columns - 1) / columns);
        // Leaves room for a gap on both sides of every cell. A width of 1000 with 6 columns gives
        // 157, and 6 × 157 + 7 × 8 = 998 still fits.
        var size = Vector2.Round((Camera.Size - new Vector2(Gap)) / counts - new Vector2(Gap), MidpointRounding.ToZero);
        var grid = new Grid { Columns = columns, CellSize = size, Gap = Gap, Padding = Gap, Children = cells };
        Scenes.Root.Add(new Canvas { Children = [new Block(Ink), grid] });
    }

    sealed class Cell : Widget
    {
        public Cell(string name, Widget picture)
        {
            Add(new Widget { Masks = true, Margin = (0, 0, 0, 32), Children = [picture] });
            Add(new Label(Caption) { Text = name, Anchor = Anchor.AcrossBottom, Height = 32 });
        }

        protected override void OnDraw(DrawList list) => list.Rectangle(Bounds, Top, Bottom);
    }
}
