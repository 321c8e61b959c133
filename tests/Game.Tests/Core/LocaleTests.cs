using Vorniks.LocalServices;

namespace Vorniks.Tests;

public sealed class LocaleTests : IDisposable
{
    readonly HeadlessGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Every_language_is_stepped_through_and_takes_English_where_it_has_no_text()
    {
        var english = Locale.GetString("GALLERY_FIGHT");
        HashSet<string> names = [];
        List<object?> heard = [];
        NotificationCenter.AddObserver(change => heard.Add(change.sender), "localeChanged");
        Locale.SetLocale("en_US");
        for (var i = 0; i < Locale.languages.Count; i++)
        {
            Locale.SetNextLocale();
            Assert.Equal(english, Locale.GetString("GALLERY_FIGHT"));
            Assert.True(names.Add(Locale.GetString("LANGUAGE_NAME")));
        }
        Assert.Equal(Locale.languages.Order(), heard.Cast<string>().Order());
        Assert.Equal("en_US", Locale.GetCurrentLocale());
    }

    [Theory]
    [InlineData(null, "de", "AT", "de_DE", "DE")]
    [InlineData(null, "zh", "TW", "zh_TW", "EN")]
    [InlineData(null, "zh", "HK", "zh_TW", "EN")]
    [InlineData(null, "zh", "MO", "zh_TW", "EN")]
    [InlineData(null, "zh", "HANT", "zh_TW", "EN")]
    [InlineData(null, "zh", "HANT-HK", "zh_TW", "EN")]
    [InlineData(null, "zh", "HANS-HK", "zh_CN", "EN")]
    [InlineData(null, "zh", "SG", "zh_CN", "EN")]
    [InlineData(null, "fi", "FI", "en_US", "EN")]
    [InlineData("pt_BR", "de", "DE", "pt_BR", "PT")]
    [InlineData("xx_XX", "de", "DE", "en_US", "EN")]
    public void The_language_is_chosen_or_detected(string? chosen, string language, string country, string code, string iso)
    {
        Device.Pretended.Facts = Device.Pretended.Facts with { Language = language, Country = country };
        Locale.SetLocale(chosen);
        Assert.Equal((code, iso), (Locale.GetCurrentLocale(), Locale.Get2LetterISOCodeForCurrentLocale()));
    }

    [Fact]
    public void A_first_start_takes_the_language_of_the_computer()
    {
        Device.Pretended.Facts = Device.Pretended.Facts with { Language = "ja", Country = "JP" };
        LoadingScene.Begin();
        game.PlayUntil(() => !game.World.IsLoading);
        Assert.Equal("ja_JP", Locale.GetCurrentLocale());
    }

    [Fact]
    public void A_label_follows_the_language_even_while_hidden()
    {
        Append("GREETING,Hello {0},Hallo\\n{0}", overwrite: true);
        var label = Scenes.Root.Add(new Label(new TextStyle("Body", 40)) { Active = false });
        label.Bind("GREETING", 7);
        Assert.Equal("Hello 7", label.Text);
        Locale.SetLocale("de_DE");
        Assert.Equal("Hallo\n7", label.Text);
    }

    [Fact]
    public void Whole_numbers_part_their_thousands_as_the_language_does()
    {
        Locale.SetLocale("en_US");
        var label = Scenes.Root.Add(new NumberLabel(new TextStyle("Body", 40), NumberLabel.Whole) { Value = 17500 });
        Assert.Equal(("17,500", "1,234,567"), (label.Text, Locale.NumberText(1234567.9)));
        Locale.SetLocale("fr_FR");
        Assert.Equal(("17\u00a0500", "1\u00a0234\u00a0567"), (label.Text, Locale.NumberText(1234567.9)));
    }

    [Fact]
    public void Texts_of_a_pack_replace_only_when_asked_and_go_with_a_reload()
    {
        Locale.SetLocale("fr_FR");
        var french = Locale.GetString("ERROR");
        Locale.SetLocale("en_US");
        var shipped = Locale.GetString("ERROR");
        Append("ERROR,Oops,Hoppla", overwrite: false);
        Assert.Equal(shipped, Locale.GetString("ERROR"));
        Append("ERROR,404,Hoppla", overwrite: true);
        Assert.Equal("404", Locale.GetString("ERROR"));
        Locale.SetLocale("fr_FR");
        Assert.Equal("#ERROR", Locale.GetString("ERROR"));
        Locale.LoadLocale();
        Assert.Equal((french, "fr_FR"), (Locale.GetString("ERROR"), Locale.GetCurrentLocale()));
    }

    [Fact]
    public void An_unknown_key_shows_and_a_null_key_is_reported()
    {
        Assert.Equal("NOWHERE*", Locale.GetString("NOWHERE", 1));
        Assert.Equal("", Locale.GetString(null));
        Assert.Contains("Null key requested from poor Locale.", PlayerFiles.ReadText(LocalExceptionLog.FileName));
    }

    [Fact]
    public void The_file_has_its_layout_and_a_torn_one_says_where()
    {
        byte[] bytes = [0, 0, 2, 0, 1, 0, 5, .. "de_DE"u8, 5, .. "en_US"u8, 1, .. "K"u8, 0, 2, .. "hi"u8];
        Assert.Equal("hi", new LocaleFile(() => new MemoryStream(bytes)).TextsIn("de_DE")["K"]);
        var torn = Assert.Throws<InvalidDataException>(() => new LocaleFile(() => new MemoryStream(bytes[..^1])));
        Assert.StartsWith("Row 1, column \"en_US\"", torn.Message);
    }

    static void Append(string line, bool overwrite) =>
        Locale.AppendStrings(new CSVReadAction(System.Text.Encoding.UTF8.GetBytes("Identifier,en_US,de_DE\n" + line)).data, overwrite);
}
