namespace Kestrune;

[Flags]
public enum KSActionKind { Message = 1, Action = 2 }

/// <summary>Something that a campaign of the live-operations service can make the game do.</summary>
public readonly record struct KSMsgOrAction(string? ReferenceName, KSActionKind Kind, KSArgs Arguments, Action<Fields>? Callback);

/// <summary>The arguments of an action, with their defaults.</summary>
public sealed class KSArgs
{
    readonly List<(string Name, object? Default, bool IsAction)> declared = [];

    public IReadOnlyList<(string Name, object? Default, bool IsAction)> Declared => declared;

    public KSArgs AddObjectKVP(string key, object? value) => Add(key, value, isAction: false);

    /// <summary>An argument that is itself an action.</summary>
    public KSArgs AddActionField(string name, string defaultText) => Add(name, defaultText, isAction: true);

    KSArgs Add(string name, object? value, bool isAction)
    {
        declared.Add((name, value, isAction));
        return this;
    }
}
