namespace Vorniks;

/// <summary>The store's section for guild gifts. Hidden if the player has no guild.</summary>
public sealed class GuildGiftsSection : StoreSection
{
    readonly GuildGiftsPanel guildGifts = new();

    public GuildGiftsSection() : base("STORE_GIFTS", "hud/guilds") =>
        Children = [new Paragraph("STORE_GIFTS_HINT", Theme.Caption), guildGifts];

    public static bool IsOnOffer => Guilds.activeGuild != null && GuildGiftsPanel.IsGiftingEnabled;

    public override void Refresh()
    {
        Active = IsOnOffer;
        guildGifts.UpdateContent();
    }
}
