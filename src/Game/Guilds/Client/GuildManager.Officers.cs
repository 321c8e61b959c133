namespace Vorniks;

// The requests that only officers and the leader may make. The back end checks that they are allowed to.
partial class GuildManager
{
    public IEnumerator<Wait> RequestPendingRequests()
    {
        var guild = activeGuild;
        return Send(
            new("guilds/admin/pending", "[GuildManager] Failed to get pending join requests: ") { IsPoll = true },
            reply => guild?.ParsePendingRequests(reply));
    }

    public IEnumerator<Wait> AcceptJoinRequest(GuildMember member) =>
        Answer(Order("accept", member, "accept pending join request") with { Unreadable = null });

    public IEnumerator<Wait> RejectJoinRequest(GuildMember member) => Answer(Order("reject", member, "reject pending join requests"));

    public IEnumerator<Wait> PromoteMember(GuildMember member) => Carry(Order("promote", member, "promote member"));
    public IEnumerator<Wait> DemoteMember(GuildMember member) => Carry(Order("demote", member, "demote member"));
    public IEnumerator<Wait> KickMember(GuildMember member) => Carry(Order("kick", member, "kick member"));

    static Call Order(string path, GuildMember member, string deed) =>
        new("guilds/admin/" + path, $"[GuildManager] Failed to {deed}: ")
        {
            Form = [("member_id", member.id.ToString())], TellsOfSilence = true,
        };

    // The applicant's row was hidden when the player answered. If the request fails, this shows it again.
    IEnumerator<Wait> Answer(Call order) => Carry(order, _ => activeGuild?.RaisePendingRequestChanged());

    IEnumerator<Wait> Carry(Call order, Action<Failure>? failed = null) => Send(order, reply =>
    {
        reply.Need("ok");
        RefreshGuild();
    }, failed);
}
