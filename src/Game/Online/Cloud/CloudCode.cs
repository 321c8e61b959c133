namespace Vorniks;

/// <summary>The code of twenty letters and digits that signs in to a cloud account.</summary>
public static class CloudCode
{
    const int Length = 20;

    /// <summary>
    /// Reads a code in upper or lower case, with or without dashes and spaces. Returns null if the text cannot be a code.
    /// </summary>
    public static string? Read(string typed) =>
        string.Concat(typed.Where(letter => letter != '-' && !char.IsWhiteSpace(letter))) is { Length: Length } code
        && code.All(char.IsAsciiLetterOrDigit) ? code.ToUpperInvariant() : null;

    /// <summary>Returns the code in groups, like "ABCDE-FGHJK-MNPQR-STUVW".</summary>
    public static string Grouped(string code) => string.Join('-', code.Chunk(5).Select(group => new string(group)));
}
