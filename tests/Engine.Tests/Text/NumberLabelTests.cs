/*
 * Checks how a NumberLabel writes its Value as text, by its own rules or by the game's format, and
 * that counting up allocates nothing.
 */
namespace Vorniks.Engine.Tests;

public sealed class NumberLabelTests : TextTest
{
    /// <summary>
    /// Fractions are cut off, not rounded, and -0.5 shows no minus sign.
    /// </summary>
    [Theory]
    [InlineData(0, "0")]
    [InlineData(-.5, "0")]
    [InlineData(1234567.9, "1,234,567")]
    [InlineData(1.5e300, "1.50e300")]
    [InlineData(double.PositiveInfinity, "Infinity")]
    public void Writes_whole_numbers(double value, string text) => Assert.Equal(text, new NumberLabel(Title) { Value = value }.Text);

    [Fact]
    public void Takes_the_format_of_the_game()
    {
        // A format writes into the span it is given and returns the length, or 0 if the text does
        // not fit.
        NumberLabel.DefaultFormat = (value, into) => into.TryWrite($"{value / 1000:0.0}K", out var length) ? length : 0;
        var label = new NumberLabel(Title) { Value = 48200 };
        var text = label.Text;
        label.Value = 48210;
        Assert.Equal("48.2K", text);
        // 48210 also reads "48.2K", so the label must keep the same string object.
        Assert.Same(text, label.Text);
    }

    [Fact]
    public void The_same_number_comes_back_after_a_word()
    {
        var label = new NumberLabel(Title) { Value = 5, Text = "MAX" };
        // Value is already 5, so the setter must not skip equal numbers once Text has been set.
        label.Value = 5;
        Assert.Equal("5", label.Text);
    }

    [Fact]
    public void Counting_makes_no_garbage()
    {
        var (label, list) = (Canvas.Add(new NumberLabel(Title with { TopColour = Colour.Black }) { Anchor = Anchor.Top }), new DrawList());
        Assert.Equal(0, GarbageOf(() =>
        {
            for (var i = 0; i < 300; i++)
            {
                label.Value = i * 977;
                Game.World.Draw(list);
            }
        }));
    }
}
