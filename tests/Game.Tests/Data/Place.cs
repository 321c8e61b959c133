using System.Runtime.CompilerServices;

namespace Vorniks.Tests;

/// <summary>A place in the data that can have a fault: a file, a row or an entry.</summary>
public class Place(string name, List<string> faults)
{
    public void Fail(string fault) => faults.Add($"{name}: {fault}");

    public bool Expect(bool holds, string fault)
    {
        if (!holds) Fail(fault);
        return holds;
    }

    /// <param name="list">The list's name in the message. By default, that is the expression in the caller's code.</param>
    public bool ExpectKnown(
        string kind, string value, IEnumerable<string> known, [CallerArgumentExpression(nameof(known))] string list = "") =>
        Expect(known.Contains(value), $"the {kind} \"{value}\" is not in {list}");

    public void ExpectAll(string kind, IEnumerable<string> present, IEnumerable<string> wanted)
    {
        foreach (var missing in wanted.Except(present)) Fail($"the {kind} \"{missing}\" is missing");
    }

    public override string ToString() => name;
}
