using System.Globalization;

namespace Vorniks.Engine;

/// <summary>The texts of the current language.</summary>
public interface ITextTable
{
    /// <summary>The text for this key; null if the table has none.</summary>
    string? Find(string key);

    /// <summary>The code of the language, such as "ja_JP".</summary>
    string? Language => null;

    /// <summary>How the language separates the thousands of a whole number.</summary>
    IFormatProvider Numbers => CultureInfo.InvariantCulture;
}
