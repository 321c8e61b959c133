namespace Vorniks.Tools.Sound;

/// <summary>The key=value words of one line of a recipe.</summary>
abstract class Settings
{
    readonly Dictionary<string, string> values = [];

    public string this[string key] => values[key];

    public bool Has(string key) => values.ContainsKey(key);

    public string? Text(string key) => values.GetValueOrDefault(key);

    public double Number(string key, double otherwise) => Text(key) is { } text ? double.Parse(text) : otherwise;

    public double[] Numbers(string key, string otherwise) => [.. (Text(key) ?? otherwise).Split(',').Select(double.Parse)];

    protected void Set(string key, string value) => values[key] = value;
}
