using System.Globalization;

namespace Vorniks.Engine;

/// <summary>The texts of the current language.</summary>
public interface ITextTable
{
    /// <summary>Null when the table has no such key.</summary>
    string? Find(string key);

    /// <summary>Such as "ja_JP".</summary>
    string? Language => null;

    /// <summary>How the language separates the thousands of a whole number.</summary>
    IFormatProvider Numbers => CultureInfo.InvariantCulture;
}
