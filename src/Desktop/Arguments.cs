using Vorniks.LocalServices;

namespace Vorniks.Desktop;

/// <summary>The parsed command line.</summary>
sealed record Arguments
{
    public const string Usage = """
        Vorniks [--folder DIR]                 plays; DIR holds the player's files
        Vorniks --server ADDRESS               plays with the people on that server
        Vorniks --cheats [--speed N]           plays with the developers' tools; N steps are taken for each one
        Vorniks show "NAME" [--speed N]        opens a sample in the window
        Vorniks look "NAME*" [--width 540] [--out out/look] [--frames N --every STEPS]
                                               writes a picture, or a film strip, of each sample
        --language de_DE                       has show and look open their samples in that language
        --plain                                draws slowly but surely: try it when a graphics card shows black or broken areas
        """;

    public Command Command { get; init; }
    public string Pattern { get; init; } = "*";
    public string? Language { get; init; }
    public int Speed { get; init; } = 1;
    public int Width { get; init; } = 540;
    public int Frames { get; init; } = 1;
    public int Every { get; init; } = 6;
    public bool HasCheats { get; init; }
    public bool IsPlain { get; init; }
    public Uri? Server { get; init; }
    public string Out { get; init; } = Path.Combine("out", "look");

    public string Folder { get; init; } = Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.ApplicationData, Environment.SpecialFolderOption.DoNotVerify), "Vorniks");

    /// <exception cref="FormatException">The message says which argument is wrong.</exception>
    public static Arguments Read(string[] line)
    {
        var words = new Queue<string>(line);
        var read = new Arguments();
        while (words.TryDequeue(out var word))
            read = (word, read.Command) switch
            {
                ("look", Command.Play) => read with { Command = Command.Look },
                ("show", Command.Play) => read with { Command = Command.Show },
                ("--folder", _) => read with { Folder = Path.GetFullPath(Value(word)) },
                ("--language", not Command.Play) => read with { Language = Value(word) },
                ("--server", Command.Play) => read with
                {
                    Server = RemoteBackend.ParseAddress(Value(word))
                        ?? throw new FormatException("--server needs an https address, or an http address in a private network."),
                },
                ("--cheats", Command.Play) => read with { HasCheats = true },
                ("--plain", _) => read with { IsPlain = true },
                ("--out", _) => read with { Out = Value(word) },
                ("--speed", _) => read with { Speed = Number(word, 1000) },
                ("--width", _) => read with { Width = Number(word, 4096) },
                ("--frames", _) => read with { Frames = Number(word, 64) },
                ("--every", _) => read with { Every = Number(word, 100_000) },
                (not ['-', ..], not Command.Play) when read.Pattern == "*" => read with { Pattern = word },
                _ => throw new FormatException($"Unknown argument \"{word}\"."),
            };
        return read is { Command: Command.Play, Speed: > 1, HasCheats: false }
            ? throw new FormatException("--speed needs --cheats.")
            : read;

        string Value(string option) =>
            words.TryDequeue(out var value) && value != "" ? value : throw new FormatException($"{option} needs a value.");

        int Number(string option, int most) => int.TryParse(Value(option), out var number) && number >= 1 && number <= most
            ? number
            : throw new FormatException($"{option} needs a number from 1 to {most}.");
    }
}

enum Command { Play, Show, Look }
