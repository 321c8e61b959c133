namespace Vorniks.Backend;

public static class PlayerRemoval
{
    /// <summary>Deletes a player with everything they own, including the gifts they gave and the chat lines by or about them.</summary>
    /// <returns>The player's name, or null if nobody has this id.</returns>
    public static string? Remove(Request request, string userId)
    {
        var db = request.Db;
        if (PlayerTable.Find(db, userId) is not { } player) return null;
        if (MemberTable.OfPlayer(request, player.Id) is { } member) Memberships.Remove(request, member, Activity.Left, request.Now);

        // An empty "about" means that a line is about nobody, so a player without a name must not match it.
        db.Run($"DELETE FROM chat WHERE node ->> 'userId' = {userId} OR node ->> 'about' = nullif({player.Name}, '')");
        db.Run($"DELETE FROM kills WHERE user_id = {userId}");
        db.Run($"DELETE FROM gift_claims WHERE gift IN (SELECT id FROM gifts WHERE player = {player.Id})");
        var belongings = db.All($"""
            SELECT t.name, f."from" FROM pragma_table_list t JOIN pragma_foreign_key_list(t.name) f WHERE f."table" = 'players'
            """, row => (Table: row.Text("name"), Column: row.Text("from")));
        foreach (var (table, column) in belongings) db.RunScript($"DELETE FROM {table} WHERE {column} = {player.Id}");
        db.Run($"DELETE FROM players WHERE id = {player.Id}");
        return player.Name;
    }
}
