namespace Vorniks;

/// <summary>The tab that lists the members. Tapping a member opens a menu with the actions that the player's role allows.</summary>
public sealed class MembersScreen : IGuildSubScreen
{
    LongList<GuildMemberThumb> container = null!;
    MemberActions actions = null!;
    List<GuildMember> members = [];

    public override void Bind(GuildScreen parent)
    {
        base.Bind(parent);
        parent.guild.onMembersChanged += OnMembersChanged;
        OnMembersChanged();
    }

    public void Populate(List<GuildMember> members)
    {
        this.members = members;
        container.Count = members.Count;
    }

    public void OnMembersChanged() => Populate(parent!.guild.members);

    /// <param name="area">The area that the menu points at, in world units.</param>
    public void OnContextMenu(GuildMember member, Rect area)
    {
        actions.Close();
        if (parent!.guild.GetSelf() is not { } self) Log.Warning("[MembersScreen] Fatal flaw. Guild screen is into doesn't contain self.");
        else if (!member.IsLocalPlayer && actions.OnMemberTapped(member, self))
        {
            Sound.PlayInterfaceTapSound();
            actions.PointAt(area);
        }
    }

    protected override void OnDestroyed() => parent?.guild.onMembersChanged -= OnMembersChanged;

    void Fill(GuildMemberThumb row, int index)
    {
        row.Populate(members[index]);
        row.Pressed ??= () => OnContextMenu(row.Member!, row.GetContextMenuPosition());
    }

    [Template("Hud/Guilds/Members/MembersScreen")]
    static Widget Layout(MembersScreen screen) => screen.Page(
        new Row
        {
            Gap = Theme.SmallGap, Justify = Justify.Centre,
            Children =
            [
                new Label(Theme.Caption, "GUILD_MEMBERS_WEEK"),
                new Chip("GUILD_MEMBER_KILLS", "hud/fight_boss"),
                new Chip("GUILD_MEMBER_CUPS", "hud/cup"),
            ],
        },
        screen.container = new LongList<GuildMemberThumb>
        {
            RowHeight = GuildMemberThumb.RowHeight, Gap = 12, Fill = screen.Fill, Scrolled = _ => screen.actions.Close(),
        },
        new HunterNote(),
        screen.actions = new MemberActions());
}
