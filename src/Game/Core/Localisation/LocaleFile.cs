namespace Vorniks;

/// <summary>The texts that ship with the game, in all languages. The build writes it from the tables in assets/Locale.</summary>
/// <param name="Texts">For each key, a text in each of the languages.</param>
sealed record LocaleFile(string[] Languages, IReadOnlyDictionary<string, string[]> Texts)
{
    public const string English = "en_US";

    /// <summary>What is not translated comes out in English.</summary>
    public static LocaleFile Read(byte[] bytes)
    {
        using var reader = new BinaryReader(new MemoryStream(bytes));
        Dictionary<string, string[]> texts = [];
        var (row, column) = (0, "header");
        try
        {
            reader.ReadInt16();
            var languages = new string[Math.Max(0, (int)reader.ReadInt16())];
            var keyCount = reader.ReadInt16();
            for (var i = 0; i < languages.Length; i++) languages[i] = reader.ReadString();
            var english = Array.IndexOf(languages, English);
            for (row = 1; row <= keyCount; row++)
            {
                column = "Identifier";
                var translations = texts[reader.ReadString()] = new string[languages.Length];
                for (var i = 0; i < languages.Length; i++)
                {
                    column = languages[i];
                    translations[i] = reader.ReadString();
                }
                if (english >= 0) translations.AsSpan().Replace("", translations[english]);
            }
            return new(languages, texts);
        }
        catch (Exception fault) when (fault is IOException or FormatException)
        {
            throw new InvalidDataException($"Row {row}, column \"{column}\": {fault.Message}", fault);
        }
    }

    public byte[] ToBytes()
    {
        var bytes = new MemoryStream();
        using var writer = new BinaryWriter(bytes);
        writer.Write((short)0);
        writer.Write(checked((short)Languages.Length));
        writer.Write(checked((short)Texts.Count));
        foreach (var language in Languages) writer.Write(language);
        foreach (var (key, translations) in Texts)
        {
            writer.Write(key);
            foreach (var text in translations) writer.Write(text);
        }
        return bytes.ToArray();
    }
}
