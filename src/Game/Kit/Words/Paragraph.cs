namespace Vorniks;

/// <summary>Sentences that wrap.</summary>
public class Paragraph : Label
{
    /// <param name="style">Null is <see cref="Theme.Body"/>.</param>
    public Paragraph(string? key = null, TextStyle? style = null) : base(style ?? Theme.Body, key) => Wraps = true;
}
