/*
 * Checks that a Label bound to a key takes its text from Texts.Table and follows when the table is
 * replaced. The tests swap an English for a Russian table to play a change of language, then read
 * Text and HasMissingText.
 */
namespace Vorniks.Engine.Tests;

public sealed class BoundLabelTests : TextTest
{
    static readonly Table English = new() { ["BUY"] = "Buy", ["LEVEL"] = "Level {0} of {1}" };
    /// <summary>
    /// NEW is missing from the English table on purpose: the test of missing keys needs that gap.
    /// </summary>
    static readonly Table Russian = new() { ["BUY"] = "Купить", ["LEVEL"] = "Уровень {0} из {1}", ["NEW"] = "Новое" };

    [Fact]
    public void Follows_the_language_shown_hidden_or_not_yet_in_the_scene()
    {
        Texts.Table = English;
        Label shown = Canvas.Add(new Label(Title, "BUY")), hidden = Canvas.Add(new Label(Title) { Active = false });
        var late = new Label(Title, "BUY");
        hidden.Bind("LEVEL", 3, 10.5);
        Texts.Table = Russian;
        Canvas.Add(late);
        Assert.Equal(("Купить", "Уровень 3 из 10.5", "Купить"), (shown.Text, hidden.Text, late.Text));
    }

    [Fact]
    public void A_missing_key_is_marked_until_a_table_has_it()
    {
        var label = Canvas.Add(new Label(Title, "NEW"));
        // While no table is set, the bare key shows and does not count as missing.
        Assert.Equal(("NEW", false), (label.Text, label.HasMissingText));
        Texts.Table = English;
        Assert.Equal(("NEW*", true), (label.Text, label.HasMissingText));
        Texts.Table = Russian;
        Assert.Equal(("Новое", false), (label.Text, label.HasMissingText));
    }

    [Fact]
    public void A_literal_text_ends_the_binding_even_when_it_reads_the_same()
    {
        Texts.Table = English;
        // The binding has already made the text "Buy", so the setter must end the binding even
        // though the value stays equal.
        var label = Canvas.Add(new Label(Title, "BUY") { Text = "Buy" });
        Texts.Table = Russian;
        Assert.Equal("Buy", label.Text);
    }

    [Fact]
    public void New_arguments_show_and_too_few_are_logged()
    {
        Texts.Table = English;
        var label = new Label(Title);
        label.Bind("LEVEL", 1, 2);
        label.Bind("LEVEL", 2, 2);
        Assert.Equal("Level 2 of 2", label.Text);
        // The text also asks for {1}, which has no argument now.
        label.Bind("LEVEL", 1);
        Assert.True(label.HasMissingText);
        Assert.Contains("LEVEL", Assert.Single(Game.TakeErrors()));
    }

    sealed class Table : Dictionary<string, string>, ITextTable
    {
        public string? Find(string key) => this.GetValueOrDefault(key);
    }
}
