namespace Vorniks;

/// <summary>Everything about a guild, for its members and for players who might join it.</summary>
public sealed class GuildFacts : Column
{
    readonly Label description = new Paragraph(null, Theme.Message) { Rich = false, Margin = (Theme.Gap, Theme.SmallGap) };
    readonly Label leaderName, guildPower, memberCount, privacy, lvlRequirement;

    /// <summary>The bonuses, indexed by <see cref="ItemType"/>.</summary>
    readonly Label[] guildBonuses = new Label[3];

    public GuildFacts()
    {
        Gap = Theme.Gap;
        Children =
        [
            description,
            new Panel(Theme.Inset)
            {
                Gap = 4, Padding = (Theme.Padding, Theme.Gap),
                Children =
                [
                    Fact("hud/crown", "GUILD_INFO_LEADER", out leaderName),
                    Fact("hud/power", "GUILD_INFO_POWER", out guildPower),
                    Fact("hud/friend", "GUILD_INFO_MEMBERS", out memberCount),
                    Fact("hud/mail", "GUILD_INFO_PRIVACY", out privacy),
                    Fact("hud/lock", "GUILD_INFO_LEVEL", out lvlRequirement),
                ],
            },
            new Divider("GUILD_INFO_BONUSES"),
            new ButtonRow(Bonus(ItemType.Weapon, "hud/weapon"), Bonus(ItemType.Armor, "hud/armour"), Bonus(ItemType.Robot, "hud/minion")),
        ];
    }

    public void Show(Guild guild)
    {
        description.Text = guild.description;
        description.Active = guild.description != "";
        leaderName.Text = guild.GetLeader()?.nickname ?? Locale.GetString("ELEM_NONE");
        guildPower.Text = Locale.NumberText(guild.totalPower);
        memberCount.Text = $"{guild.memberCount}/{Guild.maxMemberCount}";
        privacy.Key = guild.privacy == Guild.Privacy.Open ? "GUILD_PRIVACY_OPEN" : "GUILD_PRIVACY_CLOSED";
        lvlRequirement.Text = guild.levelRequirement.ToString();
        foreach (var (type, label) in guildBonuses.Index())
        {
            var percent = guild.GetGuildBonusForType((ItemType)type);
            label.Bind("PERCENT", $"{percent:0.##}");
            label.Colour = percent > 0 ? Theme.Good : Theme.Muted;
        }
    }

    static Row Fact(string icon, string key, out Label value) => new()
    {
        Height = 92, Gap = Theme.Gap,
        Children =
        [
            new Picture(icon, 68),
            new Label(Theme.Label, key) { Colour = Theme.Muted, Align = TextAlign.Left },
            value = new Label(Theme.Heading) { Grow = 1, Align = TextAlign.Right, Rich = false },
        ],
    };

    Panel Bonus(ItemType type, string icon)
    {
        var name = new Label(Theme.SmallLabel) { Colour = Theme.Muted };
        name.Compose(() => GuildManager.RewardStringFromItemType(type));
        guildBonuses[(int)type] = new Label(Theme.Title);
        return new(Theme.Inset) { Gap = 4, Children = [new Picture(icon, 112), guildBonuses[(int)type], name] };
    }
}
