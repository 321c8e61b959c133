using System.Diagnostics;

namespace Vorniks.Engine;

/// <summary>The command that shows a notification on each system. Title and text are passed as data, never as part of a script.</summary>
static class NotifyCommand
{
    const string WindowsScript =
        "Add-Type -AssemblyName System.Windows.Forms, System.Drawing; $icon = New-Object Windows.Forms.NotifyIcon; " +
        "$icon.Icon = [Drawing.SystemIcons]::Information; $icon.Visible = $true; " +
        "$icon.ShowBalloonTip(8000, $env:NOTICE_TITLE, $env:NOTICE_TEXT, 'None'); Start-Sleep 8; $icon.Dispose()";

    public static ProcessStartInfo For(string title, string text) =>
        OperatingSystem.IsWindows() ? ForWindows(title, text) : OperatingSystem.IsMacOS() ? ForMac(title, text) : ForLinux(title, text);

    /// <summary>notify-send interprets markup and backslash escapes in the text, but not in the title.</summary>
    public static ProcessStartInfo ForLinux(string title, string text) =>
        new("notify-send", ["--app-name=Vorniks", "--", title, text.Replace(@"\", @"\\").Replace("&", "&amp;").Replace("<", "&lt;")]);

    public static ProcessStartInfo ForMac(string title, string text) => new("/usr/bin/osascript",
    [
        "-e", "on run texts", "-e", "display notification (item 2 of texts) with title (item 1 of texts)", "-e", "end run",
        "--", title, text,
    ]);

    public static ProcessStartInfo ForWindows(string title, string text) =>
        new(Path.Combine(Environment.SystemDirectory, @"WindowsPowerShell\v1.0\powershell.exe"), ["-NoProfile", "-Command", WindowsScript])
        {
            CreateNoWindow = true,
            Environment = { ["NOTICE_TITLE"] = title, ["NOTICE_TEXT"] = text },
        };
}
