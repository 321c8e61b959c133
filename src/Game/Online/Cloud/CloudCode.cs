namespace Vorniks;

/// <summary>The twenty letters and digits that sign in to an account.</summary>
public static class CloudCode
{
    const int Length = 20;

    /// <summary>In any case, with or without dashes and blanks. Null when it cannot be a code.</summary>
    public static string? Read(string typed) =>
        string.Concat(typed.Where(letter => letter != '-' && !char.IsWhiteSpace(letter))) is { Length: Length } code
        && code.All(char.IsAsciiLetterOrDigit) ? code.ToUpperInvariant() : null;

    /// <summary>"ABCDE-FGHJK-MNPQR-STUVW"</summary>
    public static string Grouped(string code) => string.Join('-', code.Chunk(5).Select(group => new string(group)));
}
