namespace Vorniks;

/// <summary>Somebody outside who knows what time it is.</summary>
public interface INetworkTime
{
    /// <summary>
    /// The "date" header of a web server's answer, whatever its status: "Mon, 01 Mar 2027 12:00:00 GMT"; null when it has none.
    /// The task fails when no answer comes.
    /// </summary>
    Task<string?> FetchDate();
}
