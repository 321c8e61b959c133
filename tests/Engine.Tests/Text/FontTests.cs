/*
 * Checks which font a letter is taken from and what happens when a font, or a letter in it, cannot
 * be had. Measuring with SizeOf is enough to look letters up, so the tests compare sizes and then
 * read the log for problems.
 */
namespace Vorniks.Engine.Tests;

public sealed class FontTests : TextTest
{
    [Theory]
    [InlineData("LilitaOne")]
    [InlineData("Body")]
    [InlineData("Bungee")]
    public void Has_Latin_and_Cyrillic_letters(string font)
    {
        SizeOf("AZaz09 ÄßéñçŁżğşİı АЯаяЁёЇїЄєҐґЎў …–—«»“”’×€₽№", new(font, 40));
        Assert.Empty(Game.Log);
    }

    [Fact]
    public void Borrowed_capitals_are_as_high_as_its_own()
    {
        var font = FontLibrary.Get("LilitaOne");
        // The second letter is the Cyrillic one that looks like a Latin H. Typing it anew on a
        // Latin keyboard would compare H with itself.
        Assert.Equal(font.GlyphOf(new('H')).Paint(new(128)).Pixels.Height, font.GlyphOf(new('Н')).Paint(new(128)).Pixels.Height, 1f);
    }

    [Fact]
    public void Letters_that_no_font_has_show_as_question_marks()
    {
        // The emoji is two chars but one letter, hence three question marks. All three letters
        // share one log line, which names the first.
        Assert.Equal(SizeOf("a???"), SizeOf("aกข😀"));
        Assert.Contains("U+0E01", Assert.Single(Game.Log).Text);
    }

    [Fact]
    public void Another_font_stands_in_for_a_missing_one()
    {
        Assert.True(new Label(new("Gone", 40)) { Text = "a" }.Settled().Letters[0].Shows);
        // A second use in another size must not log the missing font again.
        SizeOf("again", new("Gone", 20));
        Assert.Contains("Gone", Assert.Single(Game.TakeErrors()));
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(100, false)]
    [InlineData(20000, false)]
    [InlineData(2000, true)]
    public void A_cut_or_garbled_font_file_is_logged_and_the_game_goes_on(int soundBytes, bool keepsItsLength)
    {
        var bytes = Resources.Bytes("fonts/LilitaOne.ttf")!;
        // The first soundBytes bytes stay intact and the rest become noise, which is then either
        // kept or cut off. The fixed seed gives the same noise on each run.
        new Random(1).NextBytes(bytes.AsSpan(soundBytes));
        var assets = Directory.CreateTempSubdirectory();
        var fonts = assets.CreateSubdirectory("fonts").FullName;
        File.WriteAllBytes(Path.Combine(fonts, "LilitaOne.ttf"), keepsItsLength ? bytes : bytes[..soundBytes]);
        File.WriteAllText(Path.Combine(fonts, "fallbacks.txt"), "");
        using var game = new Headless(setup => setup with { AssetFolder = assets.FullName });
        Scenes.Root.Add(new Canvas { Children = [new Label(Title) { Text = "Hello", Anchor = Anchor.Top }] });
        game.World.Draw(new DrawList());
        assets.Delete(recursive: true);
        Assert.Contains("LilitaOne", Assert.Single(game.TakeErrors()));
    }

    [Fact]
    public void Games_on_several_threads_measure_alike()
    {
        const string Text = "AVATAR To Уровень 127";
        var expected = SizeOf(Text);
        var sizes = new Vector2[16];
        Parallel.For(0, sizes.Length, i =>
        {
            using var game = new Headless();
            sizes[i] = SizeOf(Text);
        });
        // Sizes must be exactly equal, with no tolerance.
        Assert.All(sizes, size => Assert.Equal(expected, size));
    }
}
