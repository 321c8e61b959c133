using System.Text;

namespace Vorniks.Engine;

/// <summary>A request that <see cref="Http"/> has sent, and its answer once it is done.</summary>
public sealed class WebRequest : IAwaited
{
    WebAnswer answer = WebAnswer.None("No answer yet");

    internal WebRequest(string address, double timeoutSeconds) => (Address, TimeoutSeconds) = (address, timeoutSeconds);

    public string Address { get; }
    public bool IsDone { get; private set; }

    /// <summary>True once an answer with a status below 400 has arrived.</summary>
    public bool Succeeded => Error == null;

    /// <summary>0 if there is no answer: there was no network, the connection broke, or it took too long.</summary>
    public int Status => answer.Status;

    /// <summary>The body of the answer, even if its status is an error.</summary>
    public byte[] Bytes => answer.Body;

    /// <summary>The body as UTF-8 text, without a byte order mark.</summary>
    public ReadOnlyMemory<byte> Utf8 => Bytes.AsMemory(Bytes.StartsWith(Encoding.UTF8.Preamble) ? 3 : 0);

    public string Text => Encoding.UTF8.GetString(Utf8.Span);

    /// <summary>Why there is no answer, or the answer's error status; null after a success.</summary>
    public string? Error => answer.Error;

    internal double TimeoutSeconds { get; }
    internal long SentAt { get; } = World.Current.Setup.Clock.GetTimestamp();
    internal CancellationTokenSource Cancellation { get; } = new();

    /// <summary>Returns a header of the answer, or null if there is none. The name is not case-sensitive.</summary>
    public string? Header(string name) => answer.Headers?.GetValueOrDefault(name);

    /// <summary>Only the first outcome counts: an answer that arrives after the time-out is dropped.</summary>
    internal void Finish(WebAnswer outcome)
    {
        if (IsDone) return;
        (answer, IsDone) = (outcome, true);
    }
}
