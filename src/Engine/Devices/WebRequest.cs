using System.Text;

namespace Vorniks.Engine;

/// <summary>A request that <see cref="Http"/> has sent and, once it is done, what came back.</summary>
public sealed class WebRequest : IAwaited
{
    WebAnswer answer = WebAnswer.None("No answer yet");

    internal WebRequest(string address, double timeoutSeconds) => (Address, TimeoutSeconds) = (address, timeoutSeconds);

    public string Address { get; }
    public bool IsDone { get; private set; }

    /// <summary>Answered with a status below 400.</summary>
    public bool Succeeded => Error == null;

    /// <summary>0 without an answer: there was no network, the connection broke, or it took too long.</summary>
    public int Status => answer.Status;

    /// <summary>The body, also that of an error status.</summary>
    public byte[] Bytes => answer.Body;

    /// <summary>The body as text that need not be unpacked to be read.</summary>
    public ReadOnlyMemory<byte> Utf8 => Bytes.AsMemory(Bytes.StartsWith(Encoding.UTF8.Preamble) ? 3 : 0);

    public string Text => Encoding.UTF8.GetString(Utf8.Span);

    /// <summary>Why there is no answer, or what its error status says; null after a success.</summary>
    public string? Error => answer.Error;

    internal double TimeoutSeconds { get; }
    internal long SentAt { get; } = World.Current.Setup.Clock.GetTimestamp();
    internal CancellationTokenSource Cancellation { get; } = new();

    /// <summary>A header of the answer, by its name in any case; null when it has none.</summary>
    public string? Header(string name) => answer.Headers?.GetValueOrDefault(name);

    /// <summary>The first outcome counts: an answer after the time-out is dropped.</summary>
    internal void Finish(WebAnswer outcome)
    {
        if (IsDone) return;
        (answer, IsDone) = (outcome, true);
    }
}
