using System.Text.RegularExpressions;

namespace Vorniks.Tests;

public sealed partial class LanguageChangeTests : GameTest
{
    [Theory]
    [InlineData("HUD: boss")]
    [InlineData("HUD: poisoned elite")]
    [InlineData("HUD: fugitive")]
    [InlineData("HUD: boss hunt")]
    [InlineData("Inventory: closed, with badges")]
    [InlineData("Inventory: weapons")]
    [InlineData("Inventory: every artefact")]
    [InlineData("Inventory hint: to the tab")]
    [InlineData("Gems: ready to fuse")]
    [InlineData("Missions: beside the battle")]
    [InlineData("Skills: typical")]
    public void What_stays_on_the_screen_while_the_settings_are_open_follows_the_language(string sample)
    {
        Assert.Single(Sample.Find([typeof(Gallery).Assembly], sample)).Open(game);
        game.Play(seconds: 1);
        Assert.NotEmpty(EnglishOnScreen());

        ChangeLanguage();
        game.Step();
        Assert.Empty(EnglishOnScreen());
    }

    [Fact]
    public void A_composed_text_follows_until_the_label_is_given_another()
    {
        var (composed, replaced) = (new Label(Theme.Label), new Label(Theme.Label));
        Scenes.Root.Add(new Widget { Children = [composed, replaced] });
        foreach (var label in new[] { composed, replaced }) label.Compose(() => $"{Locale.GetString("COST")}: 5");
        replaced.Text = "Ada";

        ChangeLanguage();
        Assert.Equal(("ø: 5", "Ada"), (composed.Text, replaced.Text));
    }

    // A real translation contains words that look English, so the test uses its own, in which every word is "ø".
    static void ChangeLanguage()
    {
        var shipped = new LocaleFile(() => File.OpenRead(Resources.FindFile("Locale/Locale")!));
        foreach (var (key, text) in shipped.TextsIn(LocaleFile.English))
            Shared.Get<LocaleTable>().Add(key, [.. shipped.Languages.Select(_ => WordOutsideMarkup().Replace(text, "ø"))]);
        Locale.SetLocale("de_DE");
    }

    static string[] EnglishOnScreen() =>
        [.. Scenes.Root.FindAll<Label>().Where(label => label.ActiveInHierarchy && EnglishWord().IsMatch(label.ShownText))
            .Select(label => label.ShownText).Distinct()];

    [GeneratedRegex("[A-Za-z]+(?![^<{]*[>}])")]
    private static partial Regex WordOutsideMarkup();

    // Words of two letters do not count, because they may be the suffix of a large number.
    [GeneratedRegex("[A-Za-z]{3}")]
    private static partial Regex EnglishWord();
}
