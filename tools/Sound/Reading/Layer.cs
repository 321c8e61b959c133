namespace Vorniks.Tools.Sound;

/// <summary>Play has no wave of its own: it plays another sound or part.</summary>
enum Wave { Sine, Tri, Saw, Pulse, Noise, Grain, Pluck, Play }

/// <summary>One oscillator with its pitch, filters and envelope. Effects and musical voices are both stacks of these.</summary>
sealed class Layer : Settings
{
    const string Keys = "f notes step at rep vol a h d s r len bend uni pw fm ix vib trem lp hp bp q vowel size drive crush tune";

    public Layer(Line line)
    {
        if (!Enum.TryParse(line.Words[0], ignoreCase: true, out Wave wave) || !Enum.IsDefined(wave))
            throw line.Mistake($"unknown wave '{line.Words[0]}' (known: {string.Join(' ', Enum.GetNames<Wave>()).ToLower()})");
        Wave = wave;

        foreach (var word in line.Words.Skip(1))
        {
            if (word.Split('=', 2) is [var key, var value] && Keys.Split(' ').Contains(key)) Set(key, value);
            else if (Wave == Wave.Play && !word.Contains('=')) Target = word;
            else throw line.Mistake($"unknown setting '{word}' (known: {Keys})");
        }
    }

    public Wave Wave { get; }

    /// <summary>The name that follows "play".</summary>
    public string Target { get; } = "";
}
