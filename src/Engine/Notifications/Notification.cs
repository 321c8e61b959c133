namespace Vorniks.Engine;

/// <summary>What an observer is told.</summary>
/// <param name="sender">By convention the thing that changed.</param>
/// <param name="data">By text or number; null for most names.</param>
public readonly record struct Notification(object? sender, string name, IReadOnlyDictionary<object, object?>? data = null);
