namespace Vorniks;

/// <summary>A row for one gift: what it is, who sent it, how long it can be claimed, and the button that unwraps it.</summary>
public sealed class PendingGiftThumb : ListRow
{
    readonly Guild guild;
    readonly GuildGift gift;
    readonly Action<BonusObject> unwrapped;
    readonly Label expiry = new(Theme.Caption) { Align = TextAlign.Left };
    readonly Button claimBtn;
    long shownSeconds = -1;

    public PendingGiftThumb(Guild guild, GuildGift gift, Action<BonusObject> unwrapped)
    {
        this.guild = guild;
        this.gift = gift;
        this.unwrapped = unwrapped;
        var name = gift.obj == null ? "" : CommonUtils.GetBonusObjectNameLocalized(gift.obj, includeNumber: true);
        claimBtn = new Button("GUILD_GIFTS_CLAIM", Hue.Green) { Width = 300, Pressed = OnClaim };
        Children =
        [
            new RewardCell(gift.obj),
            new Column
            {
                Grow = 1, Justify = Justify.Centre,
                Children =
                [
                    new Label(Theme.Heading) { Text = name, Align = TextAlign.Left },
                    new Label(Theme.Body) { Text = gift.GetSenderName(guild), Align = TextAlign.Left },
                    expiry,
                ],
            },
            claimBtn,
        ];
        ShowExpiry();
    }

    // GuildManager runs the request, so that a claimed gift is granted even if this row is gone.
    public void OnClaim()
    {
        claimBtn.Interactable = false;
        Guilds.StartRoutine(Guilds.SpendGift(gift.id, isClaimed =>
        {
            if (isClaimed) Unwrap();
            else if (this.IsAlive()) claimBtn.Interactable = true;
        }));
    }

    protected override void OnFrame(float seconds) => ShowExpiry();

    void Unwrap()
    {
        Sound.PlayGiftSound();
        gift.Grant();
        if (gift.obj != null) unwrapped(gift.obj);
        guild.ConsumeGift(gift);
        Saves.SaveToFile(false);
    }

    void ShowExpiry()
    {
        var seconds = Math.Max(0, (long)gift.GetRemainingTime().TotalSeconds);
        if (seconds == shownSeconds) return;
        shownSeconds = seconds;
        expiry.Bind("GUILD_GIFTS_EXPIRY", CommonUtils.StringFromTimeInterval(TimeSpan.FromSeconds(seconds)));
    }
}
