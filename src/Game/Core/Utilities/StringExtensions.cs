using System.Globalization;

namespace Vorniks;

public static class StringExtensions
{
    /// <exception cref="FormatException">The text is not a whole number.</exception>
    public static int IntValue(this string text) => int.Parse(text, NumberStyles.Integer, CultureInfo.InvariantCulture);
}
