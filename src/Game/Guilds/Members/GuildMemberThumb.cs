namespace Vorniks;

/// <summary>One member in a list: avatar, name and role, and the figures that the list is about.</summary>
public sealed class GuildMemberThumb : Pressable
{
    public enum Figures
    {
        /// <summary>When the member was last seen, the member's level, and the kills and cups of the last week.</summary>
        Activity,
        Level,

        /// <summary>The member's wins and shards in the boss hunt.</summary>
        Wins,

        /// <summary>The cups that the member has won to make the next hunt easier.</summary>
        Cups,
    }

    public const float RowHeight = 176;
    const double secondsNowThreshold = 300;

    readonly ListRow row;
    readonly ProfileAvatarView avatar = new(128);
    readonly Label nickname = new(Theme.Heading) { Align = TextAlign.Left, Rich = false };
    readonly Label role = new(Theme.SmallLabel) { Align = TextAlign.Left };
    readonly Label? lastSeen, maxLevel, wins;
    readonly PriceTag? alpha, recentKills, recentCups, shardReward, cups;

    public GuildMemberThumb() : this(Figures.Activity) { }

    public GuildMemberThumb(Figures figures)
    {
        Height = RowHeight;
        var secondLine = new Row { Gap = Theme.Gap, Children = [role] };
        var words = new Column { Grow = 1, Justify = Justify.Centre, Gap = 6, Children = [nickname, secondLine] };
        row = Add(new ListRow { Padding = (16, 0, 28, 4), Children = [avatar, words] });
        switch (figures)
        {
            case Figures.Activity:
                alpha = secondLine.Add(Amount("evolution/evo_alpha", Theme.SmallLabel));
                lastSeen = secondLine.Add(new Label(Theme.Caption) { Align = TextAlign.Left });
                recentKills = Amount("hud/fight_boss", Theme.SmallLabel);
                recentCups = Amount("hud/cup", Theme.SmallLabel);
                row.Add(new Column { Width = 150, Justify = Justify.Centre, Gap = 8, Children = [recentKills, recentCups] });
                goto case Figures.Level;
            case Figures.Level:
                maxLevel = row.Add(new Label(Theme.Label) { Width = 150, Colour = Theme.Neon });
                break;
            case Figures.Wins:
                wins = row.Add(new Label(Theme.Label));
                shardReward = row.Add(Amount(Theme.Shard, Theme.Number));
                shardReward.MinWidth = 180;
                break;
            case Figures.Cups:
                cups = row.Add(Amount("hud/cup", Theme.Number));
                break;
        }
    }

    public GuildMember? Member { get; private set; }

    /// <summary>"Just now", "5 minutes", "2 days": in the largest unit that rounds to at least one.</summary>
    public static string DescribeAbsence(TimeSpan away)
    {
        if (away.TotalSeconds < secondsNowThreshold) return Locale.GetString("NOW");
        var days = Math.Round(away.TotalDays);
        var hours = Math.Round(away.TotalHours);
        var minutes = Math.Round(away.TotalMinutes);
        if (days >= 1) return days > 1 ? Locale.GetString("MULTIPLE_DAYS", days) : Locale.GetString("1_DAY");
        if (hours >= 1) return hours > 1 ? Locale.GetString("MULTIPLE_HOURS", hours) : Locale.GetString("1_HOUR");
        return Locale.GetString("MULTIPLE_MINUTES", minutes);
    }

    public void Populate(GuildMember member)
    {
        Member = member;
        row.Selected = member.IsLocalPlayer;
        avatar.Populate(member.armorId);
        nickname.Text = member.nickname;
        role.Text = Guild.RoleAsString(member.role);
        role.Colour = member.IsInCharge ? Theme.Highlight : Theme.Muted;

        var away = Clock.Now - member.lastSeen;
        lastSeen?.Text = DescribeAbsence(away);
        lastSeen?.Colour = away.TotalSeconds < secondsNowThreshold ? Theme.Good : Theme.Muted;
        alpha?.Active = member.alphaTier > 0;
        alpha?.Value = member.alphaTier;
        maxLevel?.Bind("GUILD_MEMBER_LEVEL", member.maxLevel);
        recentKills?.Value = member.lastWeekKills;
        recentCups?.Value = member.lastWeekCups;
        wins?.Bind(member.currentWins == 1 ? "1_WIN" : "MULTIPLE_WINS", member.currentWins);
        shardReward?.Value = member.currentShards;
        cups?.Value = member.currentCups;
    }

    /// <summary>The area of the member's avatar, in world units.</summary>
    public Rect GetContextMenuPosition() => avatar.WorldBounds;

    protected override void OnStateChanged()
    {
        if (Pressed != null) row.Follow(this);
    }

    static PriceTag Amount(string icon, TextStyle style) => new(icon, style, NumberLabel.Whole) { Justify = Justify.Start };
}
