using System.ComponentModel;
using System.Diagnostics;
using System.Net.NetworkInformation;
using System.Runtime.InteropServices;

namespace Vorniks.Engine;

/// <summary>The real computer. Its name, language and so on are only looked up when they are first needed.</summary>
sealed class DesktopMachine(Action<LogLine> log) : IMachine
{
    const int MillisecondsBetweenLooks = 2000;

    volatile bool isReachable = true;
    long nextLook;

    public MachineFacts Facts => field ??= GatherFacts();

    public string Clipboard
    {
        get => Sdl.Clipboard;
        set => Sdl.Clipboard = value;
    }

    /// <summary>The result of the last check. A check takes milliseconds, so it runs on another thread.</summary>
    public bool IsReachable
    {
        get
        {
            if (Environment.TickCount64 < nextLook) return isReachable;
            nextLook = Environment.TickCount64 + MillisecondsBetweenLooks;
            Task.Run(() => isReachable = NetworkInterface.GetIsNetworkAvailable());
            return isReachable;
        }
    }

    public bool Open(Uri address)
    {
        if (Sdl.OpenAddress(address.AbsoluteUri)) return true;
        log(new(LogLevel.Error, $"No program of this desktop opens {address.Scheme} addresses."));
        return false;
    }

    public void Notify(string title, string text) => Task.Run(() => Start(NotifyCommand.For(title, text)));

    /// <summary>Only warns if the program is missing: not every desktop has it, and the game works without it.</summary>
    internal void Start(ProcessStartInfo command)
    {
        try
        {
            Process.Start(command)?.Dispose();
        }
        catch (Win32Exception)
        {
            log(new(LogLevel.Warning, $"A notification was not shown: {command.FileName} cannot be started."));
        }
    }

    static MachineFacts GatherFacts()
    {
        var (language, country) = Sdl.PreferredLocale() ?? ("en", "");
        var model = $"{(OperatingSystem.IsMacOS() ? "Mac" : "PC")} ({RuntimeInformation.OSArchitecture})";
        return new(Environment.MachineName, model, RuntimeInformation.OSDescription, Sdl.MemoryMegabytes(), language, country);
    }
}
