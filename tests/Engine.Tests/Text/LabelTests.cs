/*
 * Checks how a Label turns its text into letters and lines: tags, capitals, wrapping, shrinking,
 * cutting, and the effect on its neighbours. Results are read through Settled, LinesOf, which
 * joins the lines with "|", and LetterSizeOf. Box widths come from SizeOf of a sample text, so the
 * cases do not hang on the measures of a font. Title has letters of size 48 that may shrink to 24,
 * unless a test raises MinSize to rule that out.
 */
namespace Vorniks.Engine.Tests;

public sealed class LabelTests : TextTest
{
    /// <summary>
    /// Closing tags with no partner vanish, a written-out \n becomes a line break, and whatever is
    /// no valid tag stays as text. With Rich off even the \n is left as it is.
    /// </summary>
    [Theory]
    [InlineData("<color=yellow>gold</color> and <size=45>more</size>", "gold and more")]
    [InlineData("<color=#00FF00FF>a<color=#ff9256>b</color></color></color>c", "abc")]
    [InlineData(@"one\ntwo", "one\ntwo")]
    [InlineData("1 < 2 > 0, <b>, <color=#12>, <size=0>, <color=red", "1 < 2 > 0, <b>, <color=#12>, <size=0>, <color=red")]
    public void Shows_its_text_without_tags(string text, string shown)
    {
        Assert.Equal(shown, new Label(Title) { Text = text }.ShownText);
        Assert.Equal(text, new Label(Title) { Text = text, Rich = false }.ShownText);
    }

    [Fact]
    public void Tags_nest()
    {
        var label = new Label(Title) { Text = "a<color=#FF000080>b<size=96><color=black>c</color>d</size></color>e" };
        var letters = label.Settled().Letters.ToArray();
        var red = new Colour(1, 0, 0, 128 / 255f);
        // Null stands for the label's own colour. When black closes, the letter d goes back to
        // red, the colour around it.
        Assert.Equal([null, red, Colour.Black, red, null], letters.Select(letter => letter.Colour));
        Assert.Equal([48, 48, 96, 96, 48], letters.Select(letter => letter.Size));
        // A line is as high as its largest letter, here 96 against 48.
        Assert.Equal(SizeOf("a").Y * 2, label.Size.Y, .01f);
    }

    [Fact]
    public void Capitals_leave_tags_alone()
    {
        var label = new Label(Title) { Text = "<color=red>Go</color> ёж", Upper = true };
        Assert.Equal("GO ЁЖ", label.ShownText);
        Assert.Equal(SizeOf("GO ЁЖ"), label.PreferredSize());
    }

    /// <summary>
    /// Spaces at a break vanish, and a hyphen allows a break after it but not when it is a minus
    /// before a number. A no-break space holds "1 000" together, \r\n is one break, and a final \n
    /// adds an empty line. A word wider than the box is split between letters, as MinSize forbids
    /// shrinking.
    /// </summary>
    [Theory]
    [InlineData("aaa bbb ccc", "aaa bbb", "aaa bbb|ccc")]
    [InlineData("aaa   bbb", "bbbb", "aaa|bbb")]
    [InlineData("hard-earned", "earned!", "hard-|earned")]
    [InlineData("aa -50", "aa -5", "aa|-50")]
    [InlineData("a 1\u00a0000", "1 000", "a|1\u00a0000")]
    [InlineData("a\r\n\nb\n", "aaaa", "a||b|")]
    [InlineData("oooooo", "oooo", "oooo|oo")]
    public void Wraps_where_a_reader_expects_it(string text, string asWideAs, string lines)
    {
        var label = Canvas.Add(new Label(Title with { MinSize = 48 }) { Text = text, Wraps = true, Width = SizeOf(asWideAs).X });
        Assert.Equal(lines, LinesOf(label));
        Assert.False(label.IsCut);
    }

    [Fact]
    public void Fits_the_size_it_asked_for_at_any_width()
    {
        var label = new Label(Title) { Text = "Пока вас не было, your <size=70>minions</size> fought on.", Wraps = true, Padding = 7 };
        var box = Canvas.Add(new Column { Children = [label] });
        label.Anchor = Anchor.Left;
        // The column gives the label the height it asks for at this width. If measuring and laying
        // out disagreed at some width, the letters would shrink or be cut there.
        for (box.Width = 300; box.Width < 1200; box.Width += 3.3f) Assert.Equal((48, false), (LetterSizeOf(label), label.IsCut));
    }

    [Fact]
    public void Shrinks_before_it_is_cut_and_grows_back()
    {
        var whole = SizeOf("UPGRADE ALL").X;
        var label = Canvas.Add(new Label(Title) { Text = "UPGRADE ALL", Width = whole * .75f, Height = 60 });
        // Three quarters of the width calls for about 48 × 0.75 = 36.
        Assert.InRange(LetterSizeOf(label), 34, 36);
        Assert.False(label.IsCut);

        // At size 24 letters are half as wide as at 48, so this box just holds the shortened text
        // at the smallest size. ShownText stays whole; only the lines are cut.
        label.Width = SizeOf("UPGRADE…").X / 2 + 1;
        Assert.Equal((24, true, "UPGRADE…", "UPGRADE ALL"), (LetterSizeOf(label), label.IsCut, LinesOf(label), label.ShownText));

        label.Width = whole;
        Assert.Equal((48, false, "UPGRADE ALL"), (LetterSizeOf(label), label.IsCut, LinesOf(label)));
    }

    /// <summary>
    /// The height has room for a second line, so only the rule against breaking words makes it
    /// shrink.
    /// </summary>
    [Fact]
    public void Shrinks_a_long_word_rather_than_breaking_it() => Assert.Equal("Verbesserung", LinesOf(
        Canvas.Add(new Label(Title) { Text = "Verbesserung", Wraps = true, Width = SizeOf("Verbesse").X, Height = 300 })));

    /// <summary>
    /// The box holds two lines. Wrapped text gets its ellipsis where the room ends; without
    /// wrapping a line that is too long is cut by itself, and the last visible line also marks the
    /// one dropped below it.
    /// </summary>
    [Theory]
    [InlineData("ooo ooo ooo ooo", true, "ooo|ooo…")]
    [InlineData("oooooooo\no\no", false, "ooo…|o…")]
    public void A_cut_text_ends_in_an_ellipsis(string text, bool wraps, string lines) => Assert.Equal(lines, LinesOf(Canvas.Add(
        new Label(Title with { MinSize = 48 }) { Text = text, Wraps = wraps, Width = SizeOf("ooo…").X + 1, Height = SizeOf("o\no").Y })));

    [Fact]
    public void Survives_any_text_in_any_box()
    {
        // The two halves of a surrogate pair may meet or stay alone, and tags may open or close
        // without a partner.
        string[] parts = ["a", "Щ", " ", "\n", "-", "\ud83d", "\ude00", "<size=90>", "</size>", "<color=red>", "<", "\u200b", "word"];
        var random = new Random(1);
        var label = Canvas.Add(new Label(Title));
        for (var i = 0; i < 3000; i++)
        {
            label.Text = string.Concat(random.GetItems(parts, random.Next(20)));
            label.Width = random.Next(300);
            label.Height = random.Next(200);
            label.Wraps = i % 2 == 0;
            var layout = label.Settled();
            // In narrower boxes one large letter may not fit, so there the test only asks that
            // nothing throws.
            if (label.Width > 60) Assert.All(layout.Lines.ToArray(), line => Assert.InRange(line.Width * layout.Scale, 0, label.Size.X));
        }
    }

    [Fact]
    public void A_new_text_moves_its_neighbours()
    {
        Label first = new(Title) { Text = "1" }, second = new(Title) { Text = "x" };
        Canvas.Add(new Row { Children = [first, second] });
        Game.Step();
        var before = second.LocalPosition.X;
        first.Text = "1000";
        Game.Step();
        Assert.Equal(SizeOf("1000").X - SizeOf("1").X, second.LocalPosition.X - before, .01f);
    }

    [Fact]
    public void In_a_given_box_a_new_text_touches_neither_layout_nor_font()
    {
        var label = new Label(new("No such font", 40)) { Width = 200, Height = 50 };
        var parent = Canvas.Add(new CountsLayouts { Children = [label] });
        Game.Step();
        label.Text = "48.2K";
        Game.Step();
        Assert.Equal(1, parent.Count);
        // The font does not exist, so opening it would have logged an error; an empty log shows
        // that the label has not touched it.
        Assert.Empty(Game.TakeErrors());
    }

    sealed class CountsLayouts : Widget
    {
        public int Count { get; private set; }

        protected override void Arrange(Rect inner) => Count++;
    }
}
