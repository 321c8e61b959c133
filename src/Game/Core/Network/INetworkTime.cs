namespace Vorniks;

/// <summary>A source of the current time outside this computer.</summary>
public interface INetworkTime
{
    /// <summary>
    /// Returns the "date" header of a web server's answer, whatever its status: "Mon, 01 Mar 2027 12:00:00 GMT". Null if the answer has
    /// none. The task fails if no answer comes.
    /// </summary>
    Task<string?> FetchDate();
}
