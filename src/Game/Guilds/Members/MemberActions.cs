namespace Vorniks;

/// <summary>The small menu with which officers promote, demote and remove a member.</summary>
public sealed class MemberActions : Callout
{
    readonly Label name = new(Theme.Label) { Rich = false };
    readonly Button buttonPromote, buttonDemote;
    GuildMember? member;

    public MemberActions()
    {
        (Active, Gap) = (false, Theme.SmallGap);
        buttonPromote = new Button("GUILD_MEMBER_PROMOTE", Hue.Green) { Pressed = OnPromote };
        buttonDemote = new Button("GUILD_MEMBER_DEMOTE") { Pressed = OnDemote };
        var buttonKick = new Button("GUILD_MEMBER_KICK", Hue.Red) { Pressed = OnKick };
        Children = [name, new Row { Gap = Theme.SmallGap, Children = [buttonPromote, buttonDemote, buttonKick] }];
    }

    /// <returns>True if the player may promote, demote or remove this member.</returns>
    public bool OnMemberTapped(GuildMember member, GuildMember player)
    {
        this.member = member;
        name.Text = member.nickname;
        buttonPromote.Active = member.role == Guild.MemberRole.Tapper;
        buttonDemote.Active = member.role == Guild.MemberRole.Officer;
        return player.IsInCharge && (buttonPromote.Active || buttonDemote.Active);
    }

    public void OnPromote() => Order(Guilds.PromoteMember(member!));
    public void OnDemote() => Order(Guilds.DemoteMember(member!));
    public void OnKick() => Order(Guilds.KickMember(member!));

    public void Close() => Active = false;

    protected override void OnFrame(float seconds)
    {
        if (IsPressedAway<GuildMemberThumb>()) Close();
    }

    void Order(IEnumerator<Wait> request)
    {
        Sound.PlayInterfaceTapSound();
        Guilds.StartRoutine(request);
        Close();
    }
}
