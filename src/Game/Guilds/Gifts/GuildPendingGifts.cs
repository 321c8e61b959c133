namespace Vorniks;

/// <summary>The window with the gifts that are waiting for the player.</summary>
public sealed class GuildPendingGifts : BaseGuildPopup
{
    const int MostRowsInView = 5;

    Picture showpiece = null!;
    Label unwrapped = null!;
    Widget room = null!;
    ScrollList container = null!;
    EmptyNote noPendingGifts = null!;
    Guild? guild;

    public static GuildPendingGifts Spawn(Guild g)
    {
        var popup = Open<GuildPendingGifts>();
        popup.guild = g;
        g.onGiftsChanged += popup.Populate;
        popup.Populate();
        return popup;
    }

    public void Populate()
    {
        container.Rows.DestroyChildren();
        foreach (var gift in guild!.pendingGifts.Where(gift => !gift.IsExpired()))
            container.Rows.Add(new PendingGiftThumb(guild, gift, ShowUnwrapped));
        noPendingGifts.Active = container.Rows.Children.Count == 0 && !unwrapped.Active;
        var rows = noPendingGifts.Active ? 1.5f : Math.Min(container.Rows.Children.Count, MostRowsInView);
        (room.Active, room.Height) = (rows > 0, rows * (Theme.RowHeight + container.Rows.Gap));
    }

    protected override void OnDestroyed() => guild?.onGiftsChanged -= Populate;

    // The guild screen covers the gold and the abilities, so nothing else would show what the gift contained.
    void ShowUnwrapped(BonusObject reward)
    {
        if (!this.IsAlive()) return;
        var gold = Bonuses.GetGoldValueForChestType(BonusType.GoldChest) * reward.bonusNumber;
        unwrapped.Text = reward.bonusType == BonusType.GoldChest
            ? Locale.GetString("GOLD_AMOUNT", CommonUtils.FormatNumber(gold, true))
            : CommonUtils.GetBonusObjectNameLocalized(reward, includeNumber: true);
        (unwrapped.Active, showpiece.Sprite) = (true, Graphics.GetBonusSprite(reward));
        showpiece.PopIn();
        unwrapped.Pop();
    }

    [Template("Hud/Guilds/Misc/GuildPendingGifts")]
    static Widget Layout(GuildPendingGifts popup) => new Window("GUILD_GIFTS_TITLE")
    {
        Panel = { Width = Theme.ScreenWidth },
        Content =
        [
            new RewardBurst { Children = [popup.showpiece = new Picture("guildhall/gift_box", 340)] },
            popup.unwrapped = new Label(Theme.Title) { Colour = Theme.Highlight, Active = false },
            popup.room = new Widget { Children = [popup.container = new(), popup.noPendingGifts = new("GUILD_GIFTS_EMPTY", "hud/mail")] },
        ],
    };
}
