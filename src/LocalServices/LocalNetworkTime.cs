namespace Vorniks.LocalServices;

/// <summary>Answers with the time of this computer. A test finds it with <c>Shared.Get&lt;LocalNetworkTime&gt;()</c>.</summary>
public sealed class LocalNetworkTime : INetworkTime
{
    /// <summary>How far the true time is ahead of the computer's clock.</summary>
    public TimeSpan Shift { get; set; }

    /// <summary>Set to true to test a time server that does not answer.</summary>
    public bool Fails { get; set; }

    public Task<string?> FetchDate() => Fails
        ? Task.FromException<string?>(new HttpRequestException("The time server does not answer."))
        : Task.FromResult<string?>((Clock.UtcNow + Shift).ToString("R"));
}
