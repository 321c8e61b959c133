namespace Vorniks.Engine;

/// <summary>The texts of the current language.</summary>
public interface ITextTable
{
    /// <summary>Null when the table has no such key.</summary>
    string? Find(string key);

    /// <summary>Such as "ja_JP".</summary>
    string? Language => null;
}
