namespace Vorniks;

/// <summary>Asks for consent to the terms. It does not open yet.</summary>
public sealed class GDPRScreen : ModalWindow
{
    /// <summary>Null unless it is open.</summary>
    public static GDPRScreen? Instance => Shared.Find<GDPRScreen>();

    public static void Spawn(Action? callback) { }
}
