namespace Vorniks.Backend;

/// <summary>Adds and removes members and changes roles, with all consequences. Callers must check the player's rights first.</summary>
static class Memberships
{
    public static bool HasSeat(Database db, long guildId) =>
        db.Number($"SELECT count(*) FROM members WHERE guild = {guildId}") < Guild.Seats;

    /// <summary>The player leaves their old guild, and their applications are deleted.</summary>
    public static void Admit(Request request, long guildId, Player player, long at, Role role = Role.Plain)
    {
        var db = request.Db;
        if (MemberTable.OfPlayer(request, player.Id) is { } old) Remove(request, old, Activity.Left, at);
        GuildLife.ExpectPlayer(request, guildId, player);
        db.Run($"DELETE FROM applications WHERE player = {player.Id}");
        db.Run($"INSERT INTO guild_joins (player, guild, at) VALUES ({player.Id}, {guildId}, {at})");
        db.Run($"""
            INSERT INTO members (guild, player, role, joined_at, gifts_after)
            VALUES ({guildId}, {player.Id}, {(int)role}, {at}, (SELECT coalesce(max(id), 0) FROM gifts))
            """);
        ChatLines.Tell(db, guildId, at, Activity.Joined, player.UserId, player.Name);
        MakeRoom(request, guildId, at);
        HunterTalk.Say(request, guildId, Occasion.Welcome, at, about: player.Name);
    }

    public static void Admit(Request request, long guildId, Hunter hunter, long at)
    {
        request.Db.Run($"DELETE FROM applications WHERE hunter = {hunter.Number}");
        request.Db.Run(
            $"INSERT INTO members (guild, hunter, role, joined_at) VALUES ({guildId}, {hunter.Number}, {(int)Role.Plain}, {at})");
        ChatLines.Tell(request.Db, guildId, at, Activity.Joined, hunter.Id, hunter.Name);
        MakeRoom(request, guildId, at);
    }

    /// <summary>
    /// If the leader goes, another member takes over. A guild ends with its last member; if a player founded it, with its last player.
    /// </summary>
    public static void Remove(Request request, Member member, Activity why, long at)
    {
        var db = request.Db;
        db.Run($"DELETE FROM members WHERE id = {member.Id}");
        var rest = MemberTable.Of(request, member.GuildId);
        if (rest.Count == 0 || GuildTable.Find(db, member.GuildId)!.IsFoundedByPlayer && rest.All(other => other.Player == null))
        {
            db.Run($"DELETE FROM guilds WHERE id = {member.GuildId}");
            return;
        }
        ChatLines.Tell(db, member.GuildId, at, why, member.UserId, member.Name);
        if (member.Role != Role.Leader) return;
        var heir = rest.OrderBy(other => other.Player == null).ThenByDescending(other => other.Role).First();
        SetRole(db, heir, Role.Leader, at);
    }

    public static void SetRole(Database db, Member member, Role role, long at)
    {
        if (role == member.Role) return;
        db.Run($"UPDATE members SET role = {(int)role} WHERE id = {member.Id}");
        ChatLines.Tell(db, member.GuildId, at, role > member.Role ? Activity.Promoted : Activity.Demoted, member.UserId, member.Name);
    }

    /// <summary>In a guild that is led by a hunter, a player becomes an officer with the first kill.</summary>
    public static void HonourFirstKill(Request request, Member member)
    {
        if (member.Role == Role.Plain && IsLedByHunter(request.Db, member.GuildId)) SetRole(request.Db, member, Role.Officer, request.Now);
    }

    public static bool IsLedByHunter(Database db, long guildId) =>
        db.Number($"SELECT hunter FROM members WHERE guild = {guildId} AND role = {(int)Role.Leader}") != null;

    // As long as a guild has hunters, one of them makes room, so that there is always a seat for a player.
    static void MakeRoom(Request request, long guildId, long at)
    {
        if (HasSeat(request.Db, guildId)) return;
        var hunter = MemberTable.Of(request, guildId).Where(member => member.Hunter != null).MinBy(member => (member.Role, member.Id));
        if (hunter != null) Remove(request, hunter, Activity.Left, at);
    }
}
