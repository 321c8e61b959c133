namespace Vorniks.Engine;

/// <summary>
/// Stands in for the computer in a game without a window. Its facts are the same everywhere, and it only records what it is asked to do.
/// </summary>
public sealed class PretendMachine : IMachine
{
    readonly Recent<string> opened = new();
    readonly Recent<(string Title, string Text)> notified = new();

    public MachineFacts Facts { get; set; } = new("Headless", "Headless", "Headless", 8192, "en", "US");
    public string Clipboard { get; set; } = "";

    /// <summary>True if there is a transport that can answer requests.</summary>
    public bool IsReachable => Http.Transport != null;

    public IReadOnlyList<string> Opened => opened.ToArray();
    public IReadOnlyList<(string Title, string Text)> Notified => notified.ToArray();

    public bool Open(Uri address)
    {
        opened.Add(address.AbsoluteUri);
        return true;
    }

    public void Notify(string title, string text) => notified.Add((title, text));
}
