namespace Vorniks.Backend;

/// <summary>
/// The cups that count for a hunt: those that the guild wins between the start of the previous hunt and the start of this one.
/// </summary>
/// <param name="Start">When the hunt begins. It begins earlier if the guild wins enough cups before then.</param>
/// <param name="Shares">Each member's cups, the most first.</param>
sealed record CupGauge(long Start, List<(Member Member, int Cups)> Shares)
{
    public int Cups => Shares.Sum(share => share.Cups);
    public int CupsOfHunters => Shares.Where(share => share.Member.Hunter != null).Sum(share => share.Cups);

    public static CupGauge Of(Request request, Hunt hunt, List<Member> members)
    {
        var settings = HuntSettings.Of(request.Realm);
        var fullRestEnds = hunt.RestFrom + settings.Rest;
        var won = members.SelectMany(member => Backend.Cups.Since(request, member, Math.Max(hunt.CupsFrom, member.JoinedAt))
            .Select(prize => (Member: member, prize.At, prize.Cups)));

        var (start, sum) = (fullRestEnds, 0);
        Dictionary<Member, int> shares = [];
        foreach (var (member, at, cups) in won.OrderBy(prize => prize.At))
        {
            if (at > start) break;
            sum += cups;
            shares[member] = shares.GetValueOrDefault(member) + cups;
            start = Math.Max(Math.Max(at, hunt.RestFrom), fullRestEnds - settings.HoursFor(sum) * HuntSettings.Hour);
        }
        return new(start, [.. shares.OrderByDescending(share => share.Value).Select(share => (share.Key, share.Value))]);
    }
}
