namespace Vorniks;

/// <summary>Shows what a VIP level brings. It does not open yet.</summary>
public sealed class VIPLevelUpMessage : ModalWindow
{
    public void Show() { }

    [Template("Hud/VIPLevelUpMessage")]
    [Template("Hud/VIPHintWindow")]
    static Widget Layout(VIPLevelUpMessage screen) => new();
}
