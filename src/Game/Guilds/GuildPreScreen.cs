namespace Vorniks;

/// <summary>What a player without a guild sees. It does not open yet.</summary>
public sealed class GuildPreScreen : ModalWindow
{
    public static void Spawn() => GameplayScene.Instance.ShowLocked("GUILDS");
}
