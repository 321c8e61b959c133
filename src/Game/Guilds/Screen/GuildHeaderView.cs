namespace Vorniks;

/// <summary>The guild's emblem, name, power and number of members, at the top of a tab.</summary>
public sealed class GuildHeaderView : Row
{
    readonly Emblem emblem = new(200);
    readonly Label guildName = new(Theme.Title) { Align = TextAlign.Left, Rich = false };
    readonly Label stats = new(Theme.Caption with { Size = Theme.Body.Size }) { Align = TextAlign.Left };

    GuildScreen? parent;
    Guild? watched;

    public GuildHeaderView()
    {
        // The padding on the right leaves room for the screen's close button.
        Background = Theme.Panel;
        Gap = 28;
        Padding = (Theme.Padding, 22, 110, 22);
        Children = [emblem, new Column { Grow = 1, Justify = Justify.Centre, Gap = 4, Children = [guildName, stats] }];
    }

    public void Bind(GuildScreen? parent)
    {
        this.parent = parent;
        Active = parent != null;
        Watch(parent?.guild);
        Refresh();
    }

    public void Refresh()
    {
        if (parent?.guild is not { } guild) return;
        emblem.Show(guild);
        guildName.Text = guild.name;
        stats.Compose(() => Locale.GetString("GUILD_BANNER_SUMMARY", Locale.NumberText(guild.totalPower), guild.memberCount));
    }

    protected override void OnDestroyed() => Watch(null);

    void Watch(Guild? guild)
    {
        watched?.onMembersChanged -= Refresh;
        watched = guild;
        watched?.onMembersChanged += Refresh;
    }
}
