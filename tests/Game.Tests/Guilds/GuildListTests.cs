namespace Vorniks.Tests;

/// <summary>Checks what the guild's lists show, and what a tap on a row does.</summary>
public sealed class GuildListTests : GuildTest
{
    [Fact]
    public void A_tab_leaves_nothing_of_the_one_before()
    {
        GuildScreen.Spawn(Veteran().PlaysInGuild(game));
        game.Step(4);
        Assert.NotNull(Scenes.Find<ChatScreen>());
        Tap("Members");
        Assert.NotNull(GuildScreen.GetSubScreen<MembersScreen>());
        Assert.Null(Scenes.Find<ChatScreen>());
    }

    [Fact]
    public void An_officers_menu_is_for_other_members_only()
    {
        var guild = Veteran().PlaysInGuild(game);
        var (self, other) = (guild.GetSelf()!, guild.members.First(member => member is { IsInCharge: false, IsLocalPlayer: false }));
        (self.role, guild.members) = (Guild.MemberRole.Officer, [self, other]);
        GuildScreen.Spawn(guild, "members");
        Tap("Ann");
        Assert.False(game.Sees("Remove"));
        Tap(other.nickname);
        Assert.True(game.CanTap("Remove"));
    }

    [Fact]
    public void A_member_may_change_the_guild_right_after_a_promotion()
    {
        Veteran().PlaysInGuild(game);
        foreach (var isOfficer in (bool[])[false, true])
        {
            Server.Edit("guilds/current", json => json["guild"]!["members"]!.AsArray()
                .Single(member => (string?)member!["player_id"] == Arena.userID)!["is_officer"] = isOfficer);
            Refresh();
            GuildScreen.Spawn(Home, "info");
            Tap();
            Assert.Equal(isOfficer, game.CanTap("Change"));
            GuildHudStack.CloseAll();
        }
    }

    [Fact]
    public void A_card_opens_the_guild_that_it_names_after_every_search_with_its_facts_or_its_members()
    {
        StartWithoutGuild();
        FindGuild.Spawn();
        Tap();
        Search("s");
        var second = NameOn(Scenes.Root.FindAll<GuildThumbSmall>().ElementAt(1));
        Search(second);
        var card = Scenes.Root.FindAll<GuildThumbSmall>().First();
        Assert.Equal(second, NameOn(card));
        game.TapAndWait(card);
        var panel = Scenes.Root.FindBelow<GuildInfoPanel>()!.Object;
        Assert.Contains(panel.FindAll<Label>(), label => label.ShownText.Equals(second, StringComparison.OrdinalIgnoreCase));

        foreach (var next in (string[])["Members", "About", "Members"])
        {
            Assert.Equal(next == "Members", panel.FindAll<GuildFacts>().Any(facts => facts.ActiveInHierarchy));
            Assert.Equal(next == "About", panel.FindAll<GuildMemberThumb>().Any(row => row.ActiveInHierarchy));
            Tap(next);
        }

        static string NameOn(GuildThumbSmall card) => card.FindAll<Label>().First(label => label.ShownText != "").ShownText;

        void Search(string words)
        {
            Scenes.Root.FindBelow<FindGuild>()!.Object.FindBelow<TextInput>()!.Text = words;
            Tap("Search");
        }
    }

    [Theory]
    [InlineData(0, 1, false)]
    [InlineData(1, 0, true)]
    public void A_guild_lets_in_a_player_of_exactly_the_required_level(int levelsAbove, int joins, bool isRefused)
    {
        StartWithoutGuild();
        var guild = Guild.Read(Json(GuildModelTests.GuildJson()));
        guild.levelRequirement = Game.GetDisplayLevelForBountyLevel(Game.maxBountyLevelReached, -1) + levelsAbove;
        GuildInfoPanel.Spawn(guild);
        Tap("Join");
        Assert.Equal((joins, isRefused), (Server.Calls("guilds/join").Count, game.Sees("Not yet")));
    }

    [Fact]
    public void Nobody_asks_the_same_guild_twice()
    {
        StartWithoutGuild();
        var guild = Guild.Read(Json(GuildModelTests.GuildJson()));
        (guild.privacy, guild.alreadyApplied) = (Guild.Privacy.Private, true);
        GuildInfoPanel.Spawn(guild);
        Tap();
        Assert.Equal((true, false), (game.Sees("Asked"), game.CanTap("Asked")));
    }

    [Fact]
    public void Applicants_and_gifts_are_listed_once_however_often_they_are_read_and_no_longer_than_they_keep()
    {
        StartWithoutGuild();
        Found("owls", "On request");
        game.Backend.Inspect(world => Backend.Gifts.GiveAsHunter(world, 61, new(1, 1), world.Now, default));
        game.Leave(TimeSpan.FromMinutes(5));
        Refresh();
        GuildHudStack.CloseAll();

        foreach (var (open, button) in ((Func<BaseGuildPopup>, string)[])
                 [(() => GuildPendingJoinRequests.Spawn(Home), "Let in"), (() => GuildPendingGifts.Spawn(Home), "Unwrap")])
        {
            open();
            Tap();
            Home.RaisePendingRequestChanged();
            Guilds.StartRoutine(Guilds.GetGifts());
            game.Step(4);
            Assert.Single(Scenes.Root.FindAll<Label>(), label => label.ShownText.Equals(button, StringComparison.OrdinalIgnoreCase));
            GuildHudStack.CloseAll();
        }
        game.Clock.Advance(TimeSpan.FromDays(60));
        GuildPendingGifts.Spawn(Home);
        game.Step(2);
        Assert.True(game.Sees("No presents today"));
    }
}
