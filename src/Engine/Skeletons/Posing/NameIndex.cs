namespace Vorniks.Engine;

/// <summary>Finds bones and slots by name.</summary>
sealed class NameIndex(string kind, IEnumerable<string> names)
{
    readonly Dictionary<string, int> places = names.Select((name, i) => (name, i)).ToDictionary(n => n.name, n => n.i);

    /// <summary>Returns -1 if there is none.</summary>
    public int At(string name) => places.GetValueOrDefault(name, -1);

    public int Find(string name) =>
        places.TryGetValue(name, out var i) ? i : throw new KeyNotFoundException($"there is no {kind} '{name}'");
}
