namespace Vorniks;

/// <summary>The gifts that wait for the player.</summary>
public sealed class GuildPendingGifts : BaseGuildPopup
{
    Widget room = null!;
    ScrollList container = null!;
    EmptyNote noPendingGifts = null!;
    Guild? guild;

    public static GuildPendingGifts Spawn(Guild g)
    {
        var popup = Open<GuildPendingGifts>();
        popup.guild = g;
        popup.room.Height = Math.Clamp(g.pendingGifts.Count, 1.5f, 5) * (Theme.RowHeight + popup.container.Rows.Gap);
        g.onGiftsChanged += popup.Populate;
        popup.Populate();
        return popup;
    }

    public void Populate()
    {
        container.Rows.DestroyChildren();
        foreach (var gift in guild!.pendingGifts.Where(gift => !gift.IsExpired())) container.Rows.Add(new PendingGiftThumb(guild, gift));
        noPendingGifts.Active = container.Rows.Children.Count == 0;
    }

    protected override void OnDestroyed() => guild?.onGiftsChanged -= Populate;

    [Template("Hud/Guilds/Misc/GuildPendingGifts")]
    static Widget Layout(GuildPendingGifts popup) => new Window("GUILD_GIFTS_TITLE")
    {
        Panel = { Width = Theme.ScreenWidth },
        Content =
        [
            new Picture("guildhall/gift_box", 340),
            popup.room = new Widget { Children = [popup.container = new(), popup.noPendingGifts = new("GUILD_GIFTS_EMPTY", "hud/mail")] },
        ],
    };
}
