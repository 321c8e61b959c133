/*
 * Collects developer messages in one text buffer and drops the oldest line once more than
 * `maxLines` are complete. `Log` and `SetVisible` reach the console through `Shared`, where
 * `OnCreated` registers it. `Layout` supplies the label that `LogInternal` refreshes with each
 * message.
 */
using System.Text;

namespace Vorniks;

/// <summary>Shows the latest messages for developers over the game. While there is no console, messages are dropped.</summary>
public sealed class ScreenConsole : Component
{
    public int maxLines = 24;
    public Label text = null!;

    readonly Queue<int> lineLengths = [];
    readonly StringBuilder sb = new(4096);
    Widget console = null!;
    int currentLineLength;

    static ScreenConsole? instance => Shared.Find<ScreenConsole>();

    public static void Log(object message) => instance?.LogInternal($"{message}");

    public static void SetVisible(bool visible) => instance?.console.Active = visible;

    public void Toggle() => console.Active = !console.Active;

    protected override void OnCreated()
    {
        Shared.Set(this);
        for (var i = 0; i < maxLines; i++) LogInternal("'\n");
    }

    void LogInternal(string message)
    {
        sb.Append(message);
        // A message may stop in mid-line, so the count carries over to the next call: "ab" and
        // then "c" with a line break queue one length of 4, exactly what is later cut from the
        // buffer.
        foreach (var letter in message)
        {
            currentLineLength++;
            if (letter != '\n') continue;
            lineLengths.Enqueue(currentLineLength);
            currentLineLength = 0;
        }
        if (lineLengths.Count > maxLines) sb.Remove(0, lineLengths.Dequeue());
        text.Text = sb.ToString();
    }

    [Template("Hud/ScreenConsole")]
    static Widget Layout(ScreenConsole screen) => new() { Children = [screen.console = new DevOverlay(out screen.text)] };
}
