/*
 * Offers the unlocked banners or shields of GuildResources as a grid and passes each tapped name
 * and sprite to the caller's callback. The two sealed classes differ only in catalogue, title and
 * cell height. Their layouts call Frame, which creates the grid, and their Spawn methods then call
 * Populate to fill it, so the window has to be open before Populate runs.
 */
namespace Vorniks;

/// <summary>
/// Lets the player choose from one catalogue of <see cref="GuildResources"/>. Each tap is reported at once, and the window stays open.
/// </summary>
public abstract class EmblemPicker : BaseGuildPopup
{
    Grid container = null!;
    Widget? selected;

    /// <summary>
    /// Expects an empty container, since it only adds cells. If preSelection names a locked entry,
    /// as with a guild that keeps a retired emblem, no cell starts highlighted and the caller's
    /// choice stays until the first tap.
    /// </summary>
    protected void Populate(List<GuildSprite> catalogue, string preSelection, Action<string, Sprite>? onSelected)
    {
        foreach (var emblem in catalogue.Where(emblem => !emblem.locked))
        {
            var picture = new Picture(emblem.sprite) { Anchor = Anchor.Fill };
            var frame = new Widget { Background = Theme.Row, Padding = 22, Children = [picture] };
            container.Add(new Pressable(emblem.name) { Children = [frame] }).Pressed = () =>
            {
                Sound.PlayInterfaceTapSound();
                Highlight(frame);
                picture.Pop();
                onSelected?.Invoke(emblem.name, emblem.sprite);
            };
            if (emblem.name == preSelection) Highlight(frame);
        }
    }

    protected Window Frame(string titleKey, float cellHeight) => new(titleKey)
    {
        Content =
        [
            container = new Grid { Columns = 4, Gap = 14, CellSize = new(0, cellHeight) },
            new Button("OK_TEXT", Hue.Green) { Width = 460, Pressed = Close },
        ],
    };

    /// <summary>
    /// Only one frame is marked at a time, because the previous one is reset first. On the first
    /// call there is none to reset.
    /// </summary>
    void Highlight(Widget frame)
    {
        selected?.Background = Theme.Row;
        selected = frame;
        frame.Background = Theme.SelectedRow;
    }
}

public sealed class GuildBannerPicker : EmblemPicker
{
    public static GuildBannerPicker Spawn(string preSelection, Action<string, Sprite>? onBannerSelected)
    {
        var picker = Open<GuildBannerPicker>();
        picker.Populate(GuildResources.banners, preSelection, onBannerSelected);
        return picker;
    }

    [Template("Hud/Guilds/Misc/GuildBannerPicker")]
    static Widget Layout(GuildBannerPicker picker) => picker.Frame("GUILD_BANNER_TITLE", 272);
}

public sealed class GuildShieldPicker : EmblemPicker
{
    public static GuildShieldPicker Spawn(string preSelection, Action<string, Sprite>? onShieldSelected)
    {
        var picker = Open<GuildShieldPicker>();
        picker.Populate(GuildResources.shields, preSelection, onShieldSelected);
        return picker;
    }

    [Template("Hud/Guilds/Misc/GuildShieldPicker")]
    static Widget Layout(GuildShieldPicker picker) => picker.Frame("GUILD_SHIELD_TITLE", 224);
}
