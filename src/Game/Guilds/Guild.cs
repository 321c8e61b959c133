namespace Vorniks;

/// <summary>A guild as the server describes it. None can be joined yet.</summary>
public sealed class Guild;
