namespace Vorniks.Engine;

/// <summary>The computer that the game runs on. Game code asks <see cref="Device"/>.</summary>
public interface IMachine
{
    MachineFacts Facts { get; }
    string Clipboard { get; set; }
    bool IsReachable { get; }

    /// <summary>Hands the address to the player's browser or mail program; false when none took it.</summary>
    bool Open(Uri address);

    /// <summary>From any thread, so that a timer can call it while the game is minimised and takes no steps.</summary>
    void Notify(string title, string text);
}

/// <param name="Language">Two or three small letters: "en".</param>
/// <param name="Country">Capitals: "US"; empty when the system names none.</param>
public sealed record MachineFacts(string Name, string Model, string SystemName, int MemoryMegabytes, string Language, string Country);
