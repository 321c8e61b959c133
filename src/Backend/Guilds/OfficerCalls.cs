namespace Vorniks.Backend;

/// <summary>
/// The calls for applications, roles and kicks. Officers can only act on members of their own guild, and never on the leader or themselves.
/// </summary>
static class OfficerCalls
{
    /// <summary>The game polls this, so an officer who has just been demoted gets an empty list, not an error.</summary>
    public static Answer Pending(Request request)
    {
        var applicants = MemberTable.Caller(request) is { IsInCharge: true } officer
            ? MemberTable.ApplicantsOf(request, officer.GuildId)
            : [];
        return Answer.Json(
            new(applicants.Count, [.. applicants.Select(applicant => MemberView.Of(request, applicant))]),
            GuildJson.Default.ApplicantsView);
    }

    public static Answer Accept(Request request)
    {
        var applicant = Applicant(request);
        if (!Memberships.HasSeat(request.Db, applicant.GuildId)) throw new Refusal(GuildError.Full);
        if (applicant.Player is { } player) Memberships.Admit(request, applicant.GuildId, player, request.Now);
        else Memberships.Admit(request, applicant.GuildId, applicant.Hunter!.Value, request.Now);
        return Answer.Ok;
    }

    public static Answer Reject(Request request)
    {
        request.Db.Run($"DELETE FROM applications WHERE id = {Applicant(request).Id}");
        return Answer.Ok;
    }

    public static Answer Promote(Request request) => SetRole(request, Role.Officer);

    public static Answer Demote(Request request) => SetRole(request, Role.Plain);

    public static Answer Kick(Request request)
    {
        Memberships.Remove(request, Subject(request), Activity.Kicked, request.Now);
        return Answer.Ok;
    }

    static Answer SetRole(Request request, Role role)
    {
        Memberships.SetRole(request.Db, Subject(request), role, request.Now);
        return Answer.Ok;
    }

    static Member Applicant(Request request) =>
        Named(request, MemberTable.ApplicantsOf(request, request.Member.GuildId)) ?? throw new Refusal(GuildError.RequestGone);

    static Member Subject(Request request)
    {
        var officer = request.Member;
        var member = Named(request, MemberTable.Of(request, officer.GuildId)) ?? throw new Refusal(GuildError.NoSuchMember);
        return member.Role == Role.Leader || member.Id == officer.Id ? throw new Refusal(GuildError.NotAllowed) : member;
    }

    static Member? Named(Request request, List<Member> members) => members.Find(member => member.Id == request.Number("member_id"));
}
