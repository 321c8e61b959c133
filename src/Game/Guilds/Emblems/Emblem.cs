/*
 * Draws a guild's shield over its banner, with both sizes derived from one height; Show turns ids
 * into sprites through GuildResources, which uses the default for an unknown id, so callers need
 * not check ids first.
 */
namespace Vorniks;

/// <summary>A guild's shield on its banner.</summary>
public sealed class Emblem : Widget
{
    public Emblem(float height)
    {
        Width = height * .8f;
        Height = height;
        Anchor = Anchor.Centre;
        Banner = Add(new Picture { Anchor = Anchor.Fill });
        Shield = Add(new Picture(null, height * .52f) { Offset = new(0, height * .01f) });
    }

    public Picture Banner { get; }
    public Picture Shield { get; }

    public void Show(Guild guild) => Show(guild.bannerId, guild.shieldId);

    public void Show(string bannerId, string shieldId)
    {
        Banner.Sprite = GuildResources.GetBanner(bannerId);
        Shield.Sprite = GuildResources.GetShield(shieldId);
    }
}
