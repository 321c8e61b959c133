namespace Vorniks;

/// <summary>The place of the guild's gifts in the store. It hides from a player without a guild.</summary>
public sealed class GuildGiftsSection : StoreSection
{
    public GuildGiftsSection() : base("STORE_GIFTS", "hud/guilds") => Add(new Paragraph("STORE_GIFTS_HINT", Theme.Caption));

    public override void Refresh() => Active = GuildManager.Instance.activeGuild != null;
}
