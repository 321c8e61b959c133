namespace Vorniks.Tests;

/// <summary>Tests guilds with a server that does not answer, answers late, or answers nonsense.</summary>
public sealed class GuildTroubleTests : GuildTest
{
    static bool IsSpinning => Scenes.Root.FindAll<BusyMarker>().Any(marker => marker.ActiveInHierarchy);

    [Theory]
    [InlineData("guilds/current")]
    [InlineData("guilds/gifts")]
    [InlineData("guilds/admin/pending")]
    public void No_answer_to_a_poll_breaks_a_screen(string path)
    {
        StartWithoutGuild();
        Found("owls", "On request");
        game.Backend.Inspect(world => Backend.Gifts.GiveAsHunter(world, 61, new(1, 1), world.Now, default));
        game.Leave(TimeSpan.FromMinutes(5));
        var good = "";
        Server.Edit(path, json => good = json.ToJsonString());
        game.Step(4);
        Refresh();

        foreach (var (index, body) in BadAnswers.From(good).Index())
        {
            Server.Answer(path, body, times: 1);
            Refresh();
            GuildScreen.Spawn(Guilds.activeGuild, ((string[])["chat", "members", "info"])[index % 3]);
            if (Guilds.activeGuild != null) GuildPendingGifts.Spawn(Home);
            game.Draw();
            GuildHudStack.CloseAll();
        }
        Refresh();
        Assert.Equal(("OWLS", 1, 1), (Home.name, Home.pendingGifts.Count, Home.pendingRequests.Count));
        Assert.All(game.TakeErrors(), error => Assert.Contains("[GetGifts] ParsePendingGifts error", error));
    }

    [Theory]
    [InlineData(null)]
    [InlineData("<html>")]
    [InlineData("""{"payload":{},"count":"many","lines":7}""")]
    public void Nothing_spins_for_ever(string? body)
    {
        var guild = Veteran().PlaysInGuild(game);
        foreach (var path in (string[])["find", "recommended", "join", "create", "leaderboard/global", "chat"])
            if (body == null) Server.Fail("guilds/" + path);
            else Server.Answer("guilds/" + path, body);

        Action[] tries =
        [
            () =>
            {
                FindGuild.Spawn();
                Tap();
                game.Type("s");
                Tap("Search");
            },
            () => RecommendedGuilds.Spawn(),
            () => GuildInfoPanel.Spawn(Guild.Read(Json(GuildModelTests.GuildJson()))).OnTryJoin(),
            () => Found("owls"),
            () => GuildScreen.Spawn(guild, "leaderboards"),
            () => GuildScreen.Spawn(guild)!.Object.FindBelow<ChatScreen>()!.OnRequestMoreMessages(),
        ];
        foreach (var (index, attempt) in tries.Index())
        {
            attempt();
            game.Play(seconds: 1);
            // There is no list that could show the error when joining or founding fails, so a window does.
            if (body == null && index is 2 or 3) Tap("OK");
            Assert.False(IsSpinning || game.Sees("That didn't work"));
            GuildHudStack.CloseAll();
        }
        Assert.Equal((guild, 1000), (Home, Credits));
        Assert.All(game.TakeErrors(), error => Assert.Contains("[GetLeaderboard] Callback error", error));

        Server.Forget("guilds/leaderboard/global");
        GuildScreen.Spawn(guild, "leaderboards");
        game.Step(3);
        Assert.Equal(10, Scenes.Root.FindAll<GuildThumb>().Count());
    }

    [Fact]
    public void A_server_that_refuses_every_poll_is_heard_once()
    {
        Veteran().PlaysInGuild(game);
        foreach (var path in (string[])["guilds/current", "guilds/boss_hunt"]) Server.Answer(path, """{"error":"AUT005"}""");
        game.Play(seconds: 30);
        game.Tap(Scene.monsterPosition);
        game.PlayUntil(() => game.Sees("That didn't work"), atMostSeconds: 5);
        Tap("OK");
        game.Play(seconds: 130);
        Assert.False(game.Sees("That didn't work"));
    }

    [Fact]
    public void The_guild_button_says_that_the_server_does_not_answer_and_works_once_it_does()
    {
        Server.Fail("auth/login");
        Start(Veteran());
        Scene.OnGuildButton();
        game.Play(seconds: 1);
        Assert.True(game.Sees("Nobody answers the door") && !IsSpinning);
        Server.Forget("auth/login");
        game.PlayUntil(() => game.CanTap("Look round"), atMostSeconds: 12);
    }

    [Fact]
    public void An_applicant_is_listed_again_when_the_officers_answer_is_lost()
    {
        StartWithoutGuild();
        Found("owls", "On request");
        game.Leave(TimeSpan.FromMinutes(5));
        Server.Fail("guilds/admin/reject");
        Tap("OK", "Sorry, no");
        Assert.True(game.Sees("Nobody answers"));
        game.Back();
        Tap();
        Assert.True(game.CanTap("Let in"));
    }
}
