using System.Runtime.CompilerServices;
using Vorniks.Backend;

namespace Vorniks.Tests;

public sealed class PlayerRemovalTests : GuildWorldTest
{
    [Fact]
    public void Nothing_of_a_deleted_player_is_left_in_any_table_and_the_guild_lives_on()
    {
        var (ann, bo) = (Somebody("Ann-Ottilie"), Somebody("Bo"));
        ann.Found("owls");
        bo.Join(ann.GuildId);
        ann.Say("Has anybody seen my tea?");
        bo.Say("No.");
        ann.Give();
        bo.Post("gifts/spend", ("id", bo.Gifts.Single()["id"]));
        bo.Give();
        ann.Post("gifts/spend", ("id", ann.Gifts.Single()["id"]));
        ann.Post("/cloud/account");
        Pass(minutes: 1);
        Assert.NotEmpty(ann.Chat);

        backend.Inspect(world =>
        {
            world.Db.RunScript("""
                INSERT INTO hunts (guild, number, tier, cups_from, rest_from) SELECT max(id), 77, 1, 0, 0 FROM guilds;
                INSERT INTO kills (hunt, user_id, at) SELECT (SELECT max(id) FROM hunts), user_id, 0 FROM players;
                INSERT INTO fight_timers SELECT (SELECT max(id) FROM hunts), id, 0, 0, 0, 0, '' FROM players;
                INSERT INTO applications (guild, player, at) SELECT (SELECT min(id) FROM guilds), min(id), 0 FROM players;
                INSERT INTO hunt_rewards (player, tier, shards) SELECT id, 1, 1 FROM players;
                INSERT INTO cups (player, at, cups) SELECT id, 0, 1 FROM players;
                INSERT INTO buckets (id, round, best_rival) VALUES (1, 1, 1);
                INSERT INTO entries (player, round, bucket, joined_at, name) SELECT id, 1, 1, 0, name FROM players;
                INSERT INTO event_scores (event, player, name, score) SELECT 1, id, name, 1 FROM players;
                """);
            var id = PlayerTable.Find(world.Db, ann.UserId)!.Id;
            var owners = world.Db.All($"""
                SELECT t.name, f."from" FROM pragma_table_list t JOIN pragma_foreign_key_list(t.name) f WHERE f."table" = 'players'
                """, row => (Table: row.Text("name"), Column: row.Text("from")));
            // Every table must have a row that belongs to Ann. If this fails for a new table, add one above.
            Assert.All(owners, owner => Assert.NotEqual(0, Count(owner.Table, $"{owner.Column} = {id}")));

            Assert.Equal("Ann-Ottilie", PlayerRemoval.Remove(world, ann.UserId));
            Assert.Null(PlayerRemoval.Remove(world, ann.UserId));
            Assert.All(owners, owner => Assert.Equal(0, Count(owner.Table, $"{owner.Column} = {id}")));
            var columns = world.Db.All($"""
                SELECT t.name AS "table", c.name FROM pragma_table_list t JOIN pragma_table_info(t.name) c WHERE t.type = 'table'
                """, row => (Table: row.Text("table"), Column: row.Text("name")));
            Assert.All(columns, column => Assert.Equal(0, Count(column.Table,
                $"instr(\"{column.Column}\", '{ann.UserId}') OR instr(\"{column.Column}\", 'Ann-Ottilie')")));

            long Count(string table, string condition) =>
                world.Db.Number(FormattableStringFactory.Create($"SELECT count(*) FROM {table} WHERE {condition}"))!.Value;
        });
        Assert.True((bool)bo.Self["is_leader"]!);
        Assert.Contains(bo.Chat, line => (string?)line["message"] == "No.");
        Assert.Equal("AUT002", Error(ann.Get("current")));
    }

    [Fact]
    public void Deleting_a_player_without_a_name_deletes_no_chat_line_of_the_hunters()
    {
        var (ann, nameless) = (Somebody(), Somebody(name: ""));
        ann.Post("autojoin");
        Pass(hours: 1);
        ann.Give();
        Pass(hours: 1);
        nameless.Join(ann.GuildId);
        Pass(minutes: 1);
        var said = HuntersLines();
        Assert.Contains("", said);
        backend.Inspect(world => PlayerRemoval.Remove(world, nameless.UserId));
        Assert.Equal(said, HuntersLines());

        string?[] HuntersLines() => [.. ann.Chat.Where(line => line["textKey"] != null).Select(line => (string?)line["about"])];
    }
}
