namespace Vorniks;

/// <summary>Makes text that other players have typed safe to use inside the game's own texts.</summary>
public static class OutsideText
{
    public const int LongestName = 18;

    /// <summary>Returns a single line of limited length, without anything that a label would read as a tag or a line break.</summary>
    public static string Plain(string? text, int longest)
    {
        text ??= "";
        if (text.Length > longest) text = text[..(char.IsHighSurrogate(text[longest - 1]) ? longest - 1 : longest)];
        return string.Create(text.Length, text, static (plain, text) =>
        {
            for (var i = 0; i < plain.Length; i++) plain[i] = Plain(text[i]);
        });
    }

    public static string Name(string? nickname) =>
        string.IsNullOrWhiteSpace(nickname) ? Locale.GetString("GUILD_UNNAMED") : Plain(nickname, LongestName);

    public static string Yellow(object text) => $"<color=yellow>{text}</color>";

    /// <summary>
    /// Returns the text for a locale key that a computer-played hunter has sent; null for any other text. Hunters send keys, so that all
    /// players read the messages in their own language.
    /// </summary>
    public static string? Translated(string? key, string about = "") =>
        key != null && key.StartsWith("HUNTER_") && Locale.StringExists(key) ? Locale.GetString(key, about) : null;

    static char Plain(char letter) => letter switch
    {
        '<' => '‹',
        '>' => '›',
        '\\' => '/',
        _ => char.IsControl(letter) ? ' ' : letter,
    };
}
