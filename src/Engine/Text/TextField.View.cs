/*
 * Shows the field as a label with two bars, one for the caret and one under the word being
 * composed. Show is the only place that sets text and Caret: edits, presses and compositions go
 * through it, and it hands the label the text with the composed word inserted. OnLateFrame then
 * blinks the caret and, while the field is focused, lets FollowCaret scroll the label and place
 * both bars from its settled layout.
 */
namespace Vorniks.Engine;

partial class TextField
{
    const float CaretWidth = 4;
    const double BlinkSeconds = 1;

    readonly Widget view;
    readonly Label line;
    readonly Mark mark;
    readonly Mark underline;
    /// <summary>
    /// The time of the last Show. Counting from there keeps the caret visible for the first 0.6 s
    /// after each edit or move, then hides it for 0.4 s of each second.
    /// </summary>
    double restingSince;

    /// <param name="placeholderKey">The key of the text that is shown while the field is empty.</param>
    public TextField(TextStyle style, string? placeholderKey = null) => view = Add(new Widget("View")
    {
        Masks = true,
        Children =
        [
            Placeholder = new Label(style, placeholderKey) { Name = "Placeholder", Align = TextAlign.Left, Opacity = .5f },
            line = new Label(style) { Name = "Text", Rich = false, Floats = true, Anchor = Anchor.DownLeft, Align = TextAlign.Left },
            mark = new Mark(this, "Caret") { Width = CaretWidth, Height = style.Size },
            underline = new Mark(this, "Composition") { Width = 0, Height = CaretWidth },
        ],
    });

    /// <summary>Shown while the field is empty.</summary>
    public Label Placeholder { get; }

    public Colour Colour
    {
        get => line.Colour;
        set => line.Colour = value;
    }

    Rect IKeyboardTarget.TypingArea
    {
        get
        {
            var (box, left) = (WorldBounds, underline.WorldBounds.X);
            return new(left, box.Y, box.Max.X - left, box.Height);
        }
    }

    protected internal override bool WantsPresses => true;

    protected internal override void OnPress(Touch touch)
    {
        base.OnPress(touch);
        var layout = line.Settled();
        // Converts from world to label units: a press 25 from the left of a label that is 100 wide
        // in the world and 200 in its own units gives 50.
        var offset = (touch.Position.X - line.WorldBounds.X) / line.WorldBounds.Width * line.Size.X;
        // Must come before Show, because gaining the focus moves the caret to the end.
        Focus();
        if (IsFocused && composition.Letters == "") Show(text, layout.IndexAt(offset) ?? text.Length);
    }

    protected override void OnLateFrame(float seconds)
    {
        var isFocused = IsFocused;
        mark.Opacity = isFocused && (Time.Real - restingSince) % BlinkSeconds < BlinkSeconds * .6 ? 1 : 0;
        if (isFocused) FollowCaret();
        else line.Offset = default;
    }

    void Show(string letters, int caret)
    {
        caret = Math.Min(caret, letters.Length);
        // A caret between the two halves of a surrogate pair moves before the pair, so that an
        // insertion cannot split it.
        if (caret > 0 && char.IsSurrogatePair(letters, caret - 1)) caret--;
        text = letters;
        Caret = caret;
        restingSince = Time.Real;
        line.Text = letters.Insert(caret, composition.Letters);
        underline.Opacity = composition.Letters == "" ? 0 : 1;
        // The placeholder disappears but keeps its space: otherwise the field would change its size with the first letter.
        Placeholder.Enabled = line.Text == "";
    }

    /// <summary>Scrolls no more than it takes to keep the caret, and the letter before it, in view.</summary>
    void FollowCaret()
    {
        var layout = line.Settled();
        var (start, end) = (layout.OffsetOf(Caret), layout.OffsetOf(Caret + composition.Letters.Length));
        var caret = layout.OffsetOf(Caret + composition.Cursor);
        var room = Math.Max(0, view.Size.X - CaretWidth);
        // Keeps the current scroll if it can. With room 300, style size 40 and scroll 0, a caret
        // at 500 scrolls to 200; moving it back to 210 then scrolls to 170, which leaves 40
        // visible before it.
        var scroll = Math.Clamp(-line.Offset.X, caret - room, caret - Math.Min(room, line.Style.Size));
        // Without this limit, deleting letters at the end could leave empty space behind the text.
        scroll = Math.Clamp(scroll, 0, Math.Max(0, line.Size.X - room));
        (line.Offset, mark.Offset) = (new(-scroll, 0), new(caret - scroll, 0));
        (underline.Width, underline.Offset) = (end - start, new(start - scroll, -line.Style.Size * .6f));
    }

    /// <summary>A bar in the colour of the text.</summary>
    sealed class Mark : Widget
    {
        readonly TextField owner;

        public Mark(TextField owner, string name) : base(name)
        {
            this.owner = owner;
            Floats = true;
            Anchor = Anchor.Left;
            Opacity = 0;
        }

        protected override void OnDraw(DrawList list) => list.Rectangle(Bounds, owner.Colour);
    }
}
