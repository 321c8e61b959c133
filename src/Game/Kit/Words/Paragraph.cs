namespace Vorniks;

/// <summary>A label for whole sentences, with line wrapping.</summary>
public class Paragraph : Label
{
    /// <param name="style">Null means <see cref="Theme.Body"/>.</param>
    public Paragraph(string? key = null, TextStyle? style = null) : base(style ?? Theme.Body, key) => Wraps = true;
}
