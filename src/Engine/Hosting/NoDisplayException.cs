namespace Vorniks.Engine;

/// <summary>Nothing can be drawn on this machine. The message is meant for the player.</summary>
public sealed class NoDisplayException(string message) : Exception(message);
