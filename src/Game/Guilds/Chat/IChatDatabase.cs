namespace Vorniks;

/// <summary>One entry of a chat. Later entries have higher numbers.</summary>
public sealed record ChatNode(long Number, JsonData Children);

/// <summary>Where the chats of the guilds are kept. Its routines hand over null when they fail, and else the oldest node first.</summary>
public interface IChatDatabase
{
    /// <summary>The last nodes before one; without a number the newest.</summary>
    IEnumerator<Wait> ReadBefore(string list, long? number, int most, Action<IReadOnlyList<ChatNode>?> done);

    IEnumerator<Wait> ReadAfter(string list, long number, Action<IReadOnlyList<ChatNode>?> done);

    /// <summary>Adds one node as a whole. The database numbers it, and sets its sender and time.</summary>
    /// <param name="children">By their paths: "/key/type/".</param>
    /// <param name="failed">The database has not said that it took the node.</param>
    IEnumerator<Wait> Write(string list, IReadOnlyDictionary<string, object> children, Action? failed);
}
