namespace Vorniks.Engine;

/// <summary>An announcement, as its observers receive it.</summary>
/// <param name="sender">By convention, the object that has changed.</param>
/// <param name="data">Further values, with strings or numbers as keys; null for most announcements.</param>
public readonly record struct Notification(object? sender, string name, IReadOnlyDictionary<object, object?>? data = null);
