/*
 * Covers line breaking, capitals and the choice of fonts for several scripts. Wrapping is read as
 * lines joined with "|"; fonts are read from the glyphs of the settled letters. The language comes
 * from the text table, so Speaking supplies one without any texts.
 */
namespace Vorniks.Engine.Tests;

/// <summary>Checks what languages other than English require of the text layout.</summary>
public sealed class ScriptTests : TextTest
{
    /// <summary>
    /// Chinese may break between signs, but the lines are evened out: five signs in a box for four
    /// become 3 + 2, not 4 + 1. A full stop never begins a line here and an opening bracket never
    /// ends one. Japanese breaks after particles such as を, and numbers stay whole. Korean breaks
    /// at spaces, the French " !" and the Russian dash stay with the word before, and short Russian
    /// words move to the word after.
    /// </summary>
    [Theory]
    [InlineData("宝箱宝箱宝箱", "宝箱宝箱", "宝箱宝箱|宝箱")]
    [InlineData("宝箱宝箱宝", "宝箱宝箱", "宝箱宝|箱宝")]
    [InlineData("宝箱宝箱宝。", "宝箱宝箱", "宝箱宝|箱宝。")]
    [InlineData("宝箱宝箱。宝箱", "宝箱宝箱", "宝箱宝|箱。宝箱")]
    [InlineData("宝箱。宝箱宝箱", "宝箱宝箱宝", "宝箱。|宝箱宝箱")]
    [InlineData("宝箱。宝箱宝箱宝箱", "宝箱宝箱宝", "宝箱。宝箱|宝箱宝箱")]
    [InlineData("モンスターを倒して宝箱", "モンスターを倒し", "モンスターを|倒して宝箱")]
    [InlineData("敵とモンスター", "敵とモンス", "敵と|モンスター")]
    [InlineData("宝箱を第10段階で", "宝箱を第10", "宝箱を|第10段階で")]
    [InlineData("宝箱宝「箱」", "宝箱宝箱", "宝箱宝|「箱」")]
    [InlineData("宝箱宝1000", "宝箱宝箱", "宝箱宝|1000")]
    [InlineData("보물 상자가", "보물 상자", "보물|상자가")]
    [InlineData("un deux !", "un deux", "un|deux !")]
    [InlineData("раз два — три", "раз два", "раз|два —|три")]
    [InlineData("раз и в два", "и в два", "раз|и в два")]
    public void Lines_break_where_the_script_allows(string text, string asWideAs, string lines)
    {
        var label = Canvas.Add(new Label(Title) { Text = text, Wraps = true, Width = SizeOf(asWideAs).X + 1, Anchor = Anchor.Centre });
        // The size is checked too, so that no case passes by shrinking its letters.
        Assert.Equal((lines, Title.Size), (LinesOf(label), LetterSizeOf(label)));
    }

    [Fact]
    public void Sharp_S_becomes_two_capitals()
    {
        var label = new Label(Title) { Text = "groß", Upper = true };
        Assert.Equal(("GROSS", SizeOf("GROSS")), (label.ShownText, label.PreferredSize()));
        // ToUpperInvariant leaves ß as it is, so here the layout itself has to show it as SS among
        // capitals.
        Assert.Equal(SizeOf("GROSS"), SizeOf("groß".ToUpperInvariant()));
        Assert.NotEqual(SizeOf("gross"), SizeOf("groß"));
    }

    [Fact]
    public void The_language_chooses_the_font_of_a_sign_that_is_already_shown()
    {
        var label = Canvas.Add(new Label(Title) { Text = "直Я한" });
        foreach (var (language, font) in new[] { ("ja_JP", "MPlusRounded"), ("zh_CN", "NotoSansSC"), ("en_US", "ChironGoRound") })
        {
            // The label's text is not set again: replacing the table alone must choose the fonts
            // anew. Only the first sign depends on the language.
            Texts.Table = new Speaking(language);
            var files = label.Settled().Letters.ToArray().Select(letter => letter.Glyph.File);
            Assert.Equal(new[] { font, "Rubik", "ChironGoRound" }.Select(FontFile.Open), files);
        }
    }

    [Fact]
    public void A_sign_appears_when_its_font_has_opened_in_the_background()
    {
        Shared.Made<FontLibrary>().OpensInBackground = true;
        var label = Canvas.Add(new Label(Title) { Text = "H한" });
        // H shows at once; a font that is still opening must not hold back the letters of another.
        Assert.True(label.Settled().Letters[0].Shows);
        Assert.True(SpinWait.SpinUntil(() =>
        {
            Game.Step();
            return label.Settled().Letters[1].Shows;
        }, TimeSpan.FromSeconds(30)));
        Assert.Equal(FontFile.Open("ChironGoRound"), label.Settled().Letters[1].Glyph.File);
    }

    [Fact]
    public void An_endless_chat_keeps_only_so_many_letters_painted()
    {
        var label = Canvas.Add(new Label(Title with { Size = 12 }));
        for (var line = 0; line < 40; line++)
        {
            // The lines share no sign, so 40 × 50 = 2000 different letters pass through.
            label.Text = string.Concat(Enumerable.Range('가' + line * 50, 50).Select(code => (char)code));
            Game.Draw();
        }
        // The lower bound shows that letters were painted at all; the upper one leaves some slack
        // above the limit.
        Assert.InRange(Shared.Get<GlyphPictures>().Count, 100, GlyphPictures.MostKept + 100);
    }

    sealed record Speaking(string Language) : ITextTable
    {
        public string? Find(string key) => null;
    }
}
