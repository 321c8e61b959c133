using System.Collections.Concurrent;

namespace Vorniks;

/// <summary>
/// The texts that ship with the game, in all languages. The build creates the file from the tables in assets/Locale and
/// assets/Translations. Each language is only read when it is first needed, so unused languages take no memory.
/// </summary>
sealed class LocaleFile
{
    public const string English = "en_US";

    readonly Func<Stream> open;
    readonly ConcurrentDictionary<string, Dictionary<string, string>> columns = new();

    /// <exception cref="InvalidDataException">The file is cut off or damaged.</exception>
    public LocaleFile(Func<Stream> open)
    {
        this.open = open;
        (Languages, columns[English]) = Read(English);
    }

    public string[] Languages { get; }

    /// <summary>Texts without a translation are in English.</summary>
    public IReadOnlyDictionary<string, string> TextsIn(string language) => columns.GetOrAdd(language, wanted => Read(wanted).Texts);

    /// <param name="texts">The texts of each key, in the order of the languages.</param>
    public static byte[] ToBytes(string[] languages, IReadOnlyDictionary<string, string[]> texts)
    {
        var bytes = new MemoryStream();
        using var writer = new BinaryWriter(bytes);
        writer.Write((short)0);
        writer.Write(checked((short)languages.Length));
        writer.Write(checked((short)texts.Count));
        foreach (var language in languages) writer.Write(language);
        foreach (var (key, translations) in texts)
        {
            writer.Write(key);
            foreach (var text in translations) writer.Write(text);
        }
        return bytes.ToArray();
    }

    (string[] Languages, Dictionary<string, string> Texts) Read(string wanted)
    {
        using var reader = new BinaryReader(open());
        var (row, column) = (0, "header");
        try
        {
            reader.ReadInt16();
            var languages = new string[Math.Max(0, (int)reader.ReadInt16())];
            var keyCount = Math.Max(0, (int)reader.ReadInt16());
            for (var i = 0; i < languages.Length; i++) languages[i] = reader.ReadString();
            Dictionary<string, string> texts = new(keyCount);
            var english = columns.GetValueOrDefault(English);
            for (row = 1; row <= keyCount; row++)
            {
                column = "Identifier";
                var (key, text) = (reader.ReadString(), "");
                foreach (var language in languages)
                {
                    column = language;
                    if (language == wanted) text = reader.ReadString();
                    else SkipString(reader);
                }
                texts[key] = text == "" ? english?[key] ?? "" : text;
            }
            return (languages, texts);
        }
        catch (Exception fault) when (fault is IOException or FormatException)
        {
            throw new InvalidDataException($"Row {row}, column \"{column}\": {fault.Message}", fault);
        }
    }

    // Reads the string instead of seeking past it. That stays within the stream's buffer, and fails if the file is cut off.
    static void SkipString(BinaryReader reader)
    {
        Span<byte> waste = stackalloc byte[128];
        for (var left = reader.Read7BitEncodedInt(); left > 0; left -= waste.Length)
            reader.BaseStream.ReadExactly(waste[..Math.Min(left, waste.Length)]);
    }
}
