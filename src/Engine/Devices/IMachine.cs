namespace Vorniks.Engine;

/// <summary>The computer that the game runs on. Game code uses <see cref="Device"/> instead.</summary>
public interface IMachine
{
    MachineFacts Facts { get; }
    string Clipboard { get; set; }
    bool IsReachable { get; }

    /// <summary>Opens the address in the player's browser or mail program; false if there is no program for it.</summary>
    bool Open(Uri address);

    /// <summary>Can be called from any thread, because timers show notifications even while the game is minimised.</summary>
    void Notify(string title, string text);
}

/// <param name="Language">Two or three lower-case letters, such as "en".</param>
/// <param name="Country">In capitals, such as "US"; empty if the system names no country.</param>
public sealed record MachineFacts(string Name, string Model, string SystemName, int MemoryMegabytes, string Language, string Country);
