namespace Vorniks;

/// <summary>The pages of a guild. There is nothing to show yet.</summary>
public sealed class GuildScreen : ModalWindow
{
    /// <summary>Null unless it is open.</summary>
    public static GuildScreen? Instance => Shared.Find<GuildScreen>();

    public static void Spawn(Guild? guild, string? screenId = null) { }

    public T? GetSubScreen<T>() where T : Component => Object.FindBelow<T>();
}
