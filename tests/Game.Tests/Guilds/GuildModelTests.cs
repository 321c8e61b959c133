namespace Vorniks.Tests;

public sealed class GuildModelTests() : GameTest(A.Player())
{
    internal static string GuildJson(string more = "") => $$"""
        {"id":7,"banner_id":"?","shield_id":"?","name":"<size=900>\\n","description":"","is_private":false,"level_requirement":0{{more}}}
        """;

    [Fact]
    public void A_guild_is_read_in_place_and_keeps_what_an_answer_leaves_out()
    {
        var guild = Guild.Read(Json(GuildJson($$"""
            ,"members":[{{Member(50, true)}},{{Member(120, false)}},{{Member(80, false)}}],
            "bonuses":{"tap_damage":12.5,"life":10,"gold":3,"minion_damage":"x"},"skill_tree_bonuses":{"Trainer":2,"Warlock":1}
            """)));
        guild.FromJSON(Json(GuildJson(""","bonuses":{"life":15},"skill_tree_bonuses":{"Warlock":4}""")));

        Assert.Equal([120, 80, 50], guild.members.Select(member => member.maxLevel));
        Assert.Equal(("7", 250, 50, "‹size=900›/n"), (guild.id, guild.totalPower, guild.GetLeader()!.maxLevel, guild.name));
        Assert.Equal(new() { [ItemType.Weapon] = 12.5, [ItemType.Armor] = 15 }, guild.guildBonuses);
        Assert.Equal((0, 4), (guild.GetGuildEvolutionBonus("Trainer"), guild.GetGuildEvolutionBonus("Warlock")));
        Assert.Same(GuildResources.GetShield("BIO"), GuildResources.GetShield(guild.shieldId));

        Guilds.activeGuild = guild;
        Guilds.AdjustGuildBonusOptimistically("Warlock", -5);
        Assert.Equal(0, Guilds.GetCurrentGuildEvolutionBonus("Warlock"));
    }

    [Theory]
    [InlineData(-600, "Just now")]
    [InlineData(4.99, "Just now")]
    [InlineData(5, "5 minutes")]
    [InlineData(30, "30 minutes")]
    [InlineData(31, "1 hour")]
    [InlineData(91, "2 hours")]
    [InlineData(12 * 60 - 1, "12 hours")]
    [InlineData(12 * 60 + 1, "1 day")]
    [InlineData(60 * 60, "2 days")]
    public void An_absence_is_told_in_its_largest_unit(double minutes, string told) =>
        Assert.Equal(told, GuildMemberThumb.DescribeAbsence(TimeSpan.FromMinutes(minutes)));

    [Theory]
    [InlineData("""{"timestamp":1,"message":"Hi"}""", typeof(ChatMessage))]
    [InlineData("""{"timestamp":"soon","type":"poll"}""", typeof(ChatMessage))]
    [InlineData("""{"timestamp":4611686018427387903,"type":"sentinel"}""", typeof(ChatSentinel))]
    [InlineData("""{"timestamp":1,"type":"guild_activity","guildEvent":7}""", typeof(ChatGuildActivity))]
    [InlineData("""{"timestamp":1,"type":"boss_hunt_success","value":"x","bonus_type":0,"is_long_form":true}""", typeof(ChatBossHuntEvent))]
    [InlineData("""{"timestamp":1,"type":"guild_gift","gift_type":9999,"is_bundle":true}""", typeof(ChatGuildGift))]
    [InlineData("""{"timestamp":1,"type":5}""", null)]
    [InlineData("""{"type":"message"}""", null)]
    [InlineData("""{"timestamp":1,"type":"boss_hunt_change","newTier":1.5}""", null)]
    public void A_line_of_the_chat_is_read_by_its_type(string node, Type? kind) =>
        Assert.Equal(kind, Json(node).Read(IChatElement.Parse, "")?.GetType());

    static JsonData Json(string text) => JsonData.Parse(text, out _)!.Value;

    static string Member(int level, bool isLeader) => $$"""
        {"id":{{level}},"player_id":"p{{level}}","name":null,"avatar_armour_id":null,"last_active":"Mon, 01 Mar 2027 12:00:00 GMT",
        "max_level":{{level}},"is_leader":{{(isLeader ? "true" : "false")}},"is_officer":true,"recent_kills_count":null}
        """;
}
