namespace Vorniks;

/// <summary>The card of a guild that the player might join. Tapping it shows more about the guild.</summary>
public sealed class GuildThumbSmall : Pressable
{
    public const float RowHeight = 208;

    readonly ListRow row;
    readonly Emblem emblem = new(176);
    readonly Label guildName = new(Theme.Heading) { Align = TextAlign.Left, Rich = false, Upper = true };
    readonly Label levelRequirement = new(Theme.Caption) { Align = TextAlign.Left };
    readonly Label privacy = new(Theme.SmallLabel) { Align = TextAlign.Left };
    readonly Label occupancy = new(Theme.Number);
    Guild? guild;

    public GuildThumbSmall()
    {
        Pressed = Open;
        var words = new Column { Grow = 1, Justify = Justify.Centre, Gap = 4, Children = [guildName, privacy, levelRequirement] };
        var seats = new Column { Width = 150, Justify = Justify.Centre, Children = [new Picture("hud/friend", Theme.Icon), occupancy] };
        row = Add(new ListRow { Padding = (24, 0, 32, 4), Children = [emblem, words, seats] });
    }

    public void Populate(Guild g)
    {
        guild = g;
        emblem.Show(g);
        guildName.Text = g.name;
        var level = g.levelRequirement == 0 ? Locale.GetString("ELEM_NONE") : g.levelRequirement.ToString();
        levelRequirement.Bind("GUILD_THUMB_REQUIREMENT", OutsideText.Yellow(level));
        var isOpen = g.privacy == Guild.Privacy.Open;
        privacy.Key = isOpen ? "GUILD_PRIVACY_OPEN" : "GUILD_PRIVACY_CLOSED";
        privacy.Colour = isOpen ? Theme.Good : Theme.Radiance;
        occupancy.Text = $"{OutsideText.Yellow(g.memberCount)}/{Guild.maxMemberCount}";
    }

    protected override void OnStateChanged() => row.Follow(this);

    void Open()
    {
        if (guild == null) return;
        Sound.PlayInterfaceTapSound();
        GuildInfoPanel.Spawn(guild);
    }
}
