namespace Vorniks.Engine;

/// <summary>What the game may know of the computer, and ask of it.</summary>
public static class Device
{
    /// <summary>Three numbers: "1.0.0".</summary>
    public static readonly string AppVersion = typeof(Device).Assembly.GetName().Version!.ToString(3);

    public static IMachine Machine => Shared.Find<IMachine>() ?? Shared.Set<IMachine>(new PretendMachine());

    /// <summary>For tests: to set the language, and to see what was opened or announced.</summary>
    public static PretendMachine Pretended => Machine as PretendMachine
        ?? throw new InvalidOperationException("This game uses the real machine, not the one for tests.");

    public static string Name => Machine.Facts.Name;
    public static string Model => Machine.Facts.Model;
    public static string SystemName => Machine.Facts.SystemName;
    public static int MemoryMegabytes => Machine.Facts.MemoryMegabytes;

    /// <summary>"en"</summary>
    public static string Language => Machine.Facts.Language;

    /// <summary>"US"; empty when the system names none.</summary>
    public static string Country => Machine.Facts.Country;

    public static string Clipboard
    {
        get => Machine.Clipboard;
        set => Machine.Clipboard = value;
    }

    /// <summary>Whether there is a network at all; cheap enough for every frame. Once set, the machine is no longer asked.</summary>
    public static bool IsReachable
    {
        get => Shared.Find<FixedReach>()?.IsReachable ?? Machine.IsReachable;
        set => Shared.Set(new FixedReach(value));
    }

    /// <summary>Shows a page in the browser. Addresses come from servers too, so all but http and https are refused.</summary>
    public static bool OpenAddress(string address)
    {
        if (Http.ParseWebAddress(address) is { } page) return Machine.Open(page);
        Log.Warning("An address was not opened: it is neither http nor https.");
        return false;
    }

    /// <summary>Opens a draft in the player's mail program. Takes plain texts and escapes them itself.</summary>
    public static bool WriteMail(string to, string subject, string body)
    {
        var recipient = Uri.EscapeDataString(to).Replace("%40", "@");
        var link = $"mailto:{recipient}?subject={Uri.EscapeDataString(subject)}&body={Uri.EscapeDataString(body)}";
        return Uri.TryCreate(link, UriKind.Absolute, out var draft) && Machine.Open(draft);
    }

    /// <summary>A notification of the desktop. It never takes the focus.</summary>
    public static void Notify(string title, string text) => Machine.Notify(title, text);

    sealed record FixedReach(bool IsReachable);
}
