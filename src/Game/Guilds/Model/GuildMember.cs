namespace Vorniks;

/// <summary>A member of a guild, or somebody who asks to join it.</summary>
public sealed class GuildMember(Guild guild) : PlayerProfile, IComparable<GuildMember>
{
    /// <summary>The id of the member in the requests that officers make.</summary>
    public int id;
    public readonly Guild guild = guild;
    public Guild.MemberRole role;

    /// <summary>The member's share in the current boss hunt.</summary>
    public int currentWins, currentShards, currentCups;
    public int lastWeekKills, lastWeekCups;

    /// <summary>The value of the member's "Alpha", a node of the evolution tree; 0 if the member does not have that node.</summary>
    public int alphaTier;

    public bool IsLocalPlayer => userID == Arena.userID;

    /// <summary>True for officers and for the leader.</summary>
    public bool IsInCharge => role > Guild.MemberRole.Tapper;

    public override void FromJSON(JsonData data)
    {
        base.FromJSON(data);
        nickname = OutsideText.Name(nickname);
        id = data.NeedInt("id");
        role = data.NeedFlag("is_leader") ? Guild.MemberRole.Leader
            : data.NeedFlag("is_officer") ? Guild.MemberRole.Officer
            : Guild.MemberRole.Tapper;
        lastWeekKills = data["recent_kills_count"].Int ?? 0;
        lastWeekCups = data["recent_cups_count"].Int ?? 0;
        alphaTier = data["alpha_tier"].Int ?? 0;
    }

    public int CompareTo(GuildMember? other) => maxLevel.CompareTo(other?.maxLevel ?? int.MinValue);
}
