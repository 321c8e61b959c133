namespace Vorniks.Engine;

/// <summary>The game's access to the computer: its facts, the clipboard, the browser, mail and notifications.</summary>
public static class Device
{
    /// <summary>Three numbers, such as "1.0.0".</summary>
    public static readonly string AppVersion = typeof(Device).Assembly.GetName().Version!.ToString(3);

    public static IMachine Machine => Shared.Find<IMachine>() ?? Shared.Set<IMachine>(new PretendMachine());

    /// <summary>
    /// For tests: they can set the language, for example, and see which addresses were opened and which notifications were sent.
    /// </summary>
    public static PretendMachine Pretended => Machine as PretendMachine
        ?? throw new InvalidOperationException("This game uses the real machine, not the one for tests.");

    public static string Name => Machine.Facts.Name;
    public static string Model => Machine.Facts.Model;
    public static string SystemName => Machine.Facts.SystemName;
    public static int MemoryMegabytes => Machine.Facts.MemoryMegabytes;

    /// <summary>In lower case, such as "en".</summary>
    public static string Language => Machine.Facts.Language;

    /// <summary>In capitals, such as "US"; empty if the system names no country.</summary>
    public static string Country => Machine.Facts.Country;

    public static string Clipboard
    {
        get => Machine.Clipboard;
        set => Machine.Clipboard = value;
    }

    /// <summary>
    /// Whether there is a network at all. Cheap enough to read in every frame. Setting it overrides the machine's answer.
    /// </summary>
    public static bool IsReachable
    {
        get => Shared.Find<FixedReach>()?.IsReachable ?? Machine.IsReachable;
        set => Shared.Set(new FixedReach(value));
    }

    /// <summary>Shows a page in the browser. Only http and https are allowed, because some addresses come from servers.</summary>
    public static bool OpenAddress(string address)
    {
        if (Http.ParseWebAddress(address) is { } page) return Machine.Open(page);
        Log.Warning("An address was not opened: it is neither http nor https.");
        return false;
    }

    /// <summary>Opens a draft in the player's mail program. Expects plain text, which is escaped here.</summary>
    public static bool WriteMail(string to, string subject, string body)
    {
        var recipient = Uri.EscapeDataString(to).Replace("%40", "@");
        var link = $"mailto:{recipient}?subject={Uri.EscapeDataString(subject)}&body={Uri.EscapeDataString(body)}";
        return Uri.TryCreate(link, UriKind.Absolute, out var draft) && Machine.Open(draft);
    }

    /// <summary>Shows a desktop notification, which never takes the focus.</summary>
    public static void Notify(string title, string text) => Machine.Notify(title, text);

    sealed record FixedReach(bool IsReachable);
}
