namespace Vorniks.Engine;

/// <summary>Thrown if nothing can be drawn on this machine. The message is meant for the player.</summary>
public sealed class NoDisplayException(string message) : Exception(message);
