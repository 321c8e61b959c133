using System.Text.Json.Nodes;

namespace Vorniks.Tests;

public sealed class GuildRightsTests() : GuildWorldTest(isServer: true)
{
    [Theory]
    [InlineData("update", "GE012", "GE007", null, null)]
    [InlineData("admin/accept", "GE012", "GE007", "GE009", null)]
    [InlineData("admin/reject", "GE012", "GE007", "GE009", null)]
    [InlineData("admin/promote", "GE012", "GE007", "GE008", null)]
    [InlineData("admin/demote", "GE012", "GE007", "GE008", null)]
    [InlineData("admin/kick", "GE012", "GE007", "GE008", null)]
    [InlineData("chat boss_hunt_change", "403", "403", "403", null)]
    [InlineData("chat sentinel", "403", "403", "403", "403")]
    [InlineData("chat guild_activity", "403", "403", "403", "403")]
    [InlineData("chat message", "403", null, "403", null)]
    public void Each_call_is_open_to_its_circle_only(string call, string? stranger, string? member, string? otherLeader, string? officer)
    {
        var leader = Somebody("L");
        var deputy = Somebody("O");
        var plain = Somebody("M");
        var victim = Somebody("V");
        var rival = Somebody("R");
        leader.Found("HOME", isPrivate: true);
        rival.Found("AWAY");
        foreach (var person in (Person[])[deputy, plain, victim, Somebody("A")]) person.Join(leader.GuildId);
        foreach (var applicant in leader.Applicants.Take(3)) leader.Order("accept", applicant);
        leader.Order("promote", deputy.Self);
        var subject = call is "admin/accept" or "admin/reject" ? leader.Applicants.Single() : victim.Self;

        Assert.Equal([stranger, member, otherLeader, officer], ((Person[])[Somebody("S"), plain, rival, deputy]).Select(Try));

        string? Try(Person person) => Error(person.Post(call.Split(' ')[0],
            ("member_id", subject["id"]), ("guild", leader.GuildId), ("type", call.Split(' ')[^1]), ("message", "Hi"), ("newTier", 2),
            ("description", ""), ("is_private", false), ("level_requirement", 0), ("banner_id", "A"), ("shield_id", "B")));
    }

    [Fact]
    public void Polls_tell_outsiders_nothing_and_open_no_window()
    {
        var leader = Somebody("L");
        var plain = Somebody("M");
        var stranger = Somebody("S");
        leader.Found("HOME", isPrivate: true);
        plain.Join(leader.GuildId);
        leader.Order("accept", leader.Applicants.Single());
        stranger.Join(leader.GuildId);
        var gift = leader.Give();

        Assert.Equal((1, 0, 0, 0), (leader.Applicants.Count, plain.Applicants.Count, stranger.Applicants.Count, stranger.Gifts.Count));
        Assert.Equal("pending", (string?)stranger.Get("current")["membership_status"]);
        Assert.Equal("403", Error(stranger.Get("chat", ("guild", leader.GuildId), ("most", 5))));
        Assert.Equal(("GE012", "GE012"), (Error(stranger.Give()), Error(stranger.Post("gifts/spend", ("id", plain.Gifts[0]["id"])))));
        Assert.Empty(stranger.Get("gifts/receipts")["receipts"]!.AsArray());
        Assert.True(JsonNode.DeepEquals(gift["receipt"], leader.Get("gifts/receipts")["receipts"]![0]));
    }

    [Theory]
    [InlineData("kick")]
    [InlineData("demote")]
    [InlineData("promote")]
    public void Nobody_can_kick_demote_or_promote_the_leader_or_themselves(string deed)
    {
        var (leader, officer) = (Somebody("L"), Somebody("O"));
        leader.Found("HOME");
        officer.Join(leader.GuildId);
        leader.Order("promote", officer.Self);
        Assert.All([officer.Order(deed, leader.Self), officer.Order(deed, officer.Self), leader.Order(deed, leader.Self)],
            answer => Assert.Equal("GE007", Error(answer)));
    }

    [Fact]
    public void Hostile_texts_are_kept_harmless_and_short()
    {
        var ann = Somebody();
        const string Hostile = "¤<size=999>\n\u202e'); DROP TABLE guilds;--";
        var guild = ann.Found(Hostile, description: Hostile + new string('x', 3000))["guild"]!;
        Assert.Equal(("SIZE=999'); DROP TABLE", 200), ((string?)guild["name"], ((string)guild["description"]!).Length));

        ann.Post("chat", ("guild", ann.GuildId), ("type", "message"), ("message", Hostile + new string('x', 3000)), ("userId", "hunter-1"),
            ("userName", "¤ Boss"), ("textKey", "HUNTER_SAYS_WIN_1"), ("timestamp", 1));
        var line = ann.Chat[^1];
        Assert.Equal((ann.UserId, "Ann", null), ((string?)line["userId"], (string?)line["userName"], line["textKey"]));
        Assert.Matches(@"^¤‹size=999›'\); DROP TABLE guilds;--x{165}$", (string?)line["message"]);
        Assert.Equal("413", Error(ann.Say(new('x', 10_000))));
        Assert.Equal(("GE006", "GE005"), (Error(ann.Found(" <> ")), Error(Somebody("Bo").Found("size=999'); drop table"))));
        Assert.Equal(0, (int?)ann.Get("find", ("query", "%"))["count"]);
    }

    [Fact]
    public void The_back_end_cuts_texts_and_counts_seats_as_the_game_does()
    {
        var longText = new string('x', 500);
        var leader = Somebody(longText);
        var guild = leader.Found(longText, description: longText)["guild"]!;
        leader.Say(longText);
        var message = leader.Chat[^1]["message"];
        for (var newcomer = 0; newcomer < Guild.maxMemberCount + 5; newcomer++) Somebody($"N{newcomer}").Join(leader.GuildId);
        Assert.Equal(
            (OutsideText.LongestName, Guild.LongestName, Guild.LongestDescription, ChatMessage.Longest, Guild.maxMemberCount),
            (Length(leader.Self["name"]), Length(guild["name"]), Length(guild["description"]), Length(message), leader.Members.Count));

        static int Length(JsonNode? text) => ((string)text!).Length;
    }

    [Fact]
    public void A_server_takes_twenty_lines_a_minute()
    {
        var ann = Somebody();
        ann.Found("HOME");
        Assert.Equal(20, Enumerable.Range(0, 25).Count(_ => Error(ann.Say("Hi")) == null));
    }
}
