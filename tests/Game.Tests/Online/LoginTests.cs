using System.Text;
using Vorniks.Backend;

namespace Vorniks.Tests;

public sealed class LoginTests : GameTest
{
    static ScriptedServer Server => ScriptedServer.Instance;
    static int Logins => Server.Calls("auth/login").Count;
    static int Updates => Server.Calls("profile/update").Count;

    public LoginTests() => _ = Server;

    [Fact]
    public void A_game_logs_in_and_the_back_end_keeps_its_profile()
    {
        Start(A.Player(level: 30, credits: 12.9).With(() => (Game.nickname, Arena.arenaPoints) = ("<b>Ann¤", 77)));
        game.Step(3);

        var player = Stored();
        Assert.Equal(("bAnn", 77, Game.DisplayLevel, "EN", "{}"),
            (player.Name, player.Cups, player.MaxLevel, player.Language, player.GuildBonuses));
        var update = Server.Calls("profile/update").Single();
        Assert.Equal(("12", "False", "Bearer " + Login.loginToken),
            (update["credits"], update["vip_extra_kill"], update.Headers["Authorization"]));
        Assert.DoesNotContain(game.Log, line => line.Text.Contains(Login.loginToken!) || line.Text.Contains(Arena.userToken));
    }

    [Fact]
    public async Task A_proxy_that_drops_headers_with_an_underscore_keeps_nobody_out()
    {
        Start(A.Player());
        var answer = await game.Backend.Send(new("POST", "/auth/login")
        {
            Headers = [.. RequestWrapper.VersionHeaders().Where(header => !header.Name.Contains('_'))],
            Body = Encoding.UTF8.GetBytes($"user_id={Guid.NewGuid()}&token=secret"),
        });
        Assert.Equal("ok", Caller.Outcome(answer));
    }

    [Fact]
    public void Nobody_is_logged_in_before_consenting()
    {
        Start(A.Player(tutorialsDone: false).With(() => Saves.gdprAccepted = false));
        game.Play(seconds: 30);
        Assert.DoesNotContain(Server.AllCalls, call => call.Headers.ContainsKey("version_key"));
        GDPRScreen.Instance!.OnAccept();
        game.Step(3);
        Assert.True(Login.isAuthenticated);
    }

    [Fact]
    public void The_start_does_not_wait_for_the_login()
    {
        var release = Server.Hold("auth/login");
        Start(A.Player());
        game.Play(seconds: 20);
        Assert.Equal((false, 1), (Login.isAuthenticated, Logins));
        Assert.Null(RequestWrapper.Get(RequestWrapper.baseUrl + "/news/"));

        release();
        game.Step();
        Assert.True(Login.isAuthenticated);
    }

    [Fact]
    public void No_bad_answer_logs_in_and_each_is_followed_by_another_try_after_ten_seconds()
    {
        Server.Fail("auth/login", times: 1);
        Start(A.Player());
        string[] bad = [.. BadAnswers.Nonsense, """{"access_token":null}""", """{"error":"X","access_token":"a"}""", """{"error":{}}"""];
        foreach (var body in bad)
        {
            var before = Logins;
            Server.Answer("auth/login", body, times: 1);
            game.Play(seconds: 9);
            Assert.Equal(before, Logins);
            game.PlayUntil(() => Logins > before, atMostSeconds: 1.5);
            game.Step();
            Assert.False(Login.isAuthenticated || Login.isAuthenticating || Scene.ModalWindowActive(), body);
        }
        game.PlayUntil(() => Login.isAuthenticated, atMostSeconds: 11);
    }

    [Theory]
    [InlineData("AUT006", true, false)]
    [InlineData("version_not_supported", false, true)]
    public void A_final_verdict_ends_the_tries(string code, bool banned, bool unsupported)
    {
        Server.Answer("auth/login", $$"""{"error":"{{code}}"}""", status: 403);
        Start(A.Player());
        game.Play(seconds: 25);
        Assert.Equal((banned, unsupported, 1), (Login.isBanned, Login.versionUnsupported, Logins));
    }

    [Fact]
    public void Each_reason_why_a_server_lets_nobody_in_stands_once_in_the_log_of_errors()
    {
        Server.Fail("auth/login", times: 2);
        Start(A.Player().With(() => RequestWrapper.Initialize("https://example.org")));
        game.Play(seconds: 15);
        foreach (var (status, code) in new[]
        {
            (503, ""), (400, ""), (403, "AUT005"), (403, "AUT008"), (403, "Overloaded, request 1"), (403, "Overloaded, request 2"),
            (403, "version_not_supported"),
        })
        {
            Server.Answer("auth/login", $$"""{"error":"{{code}}"}""", status);
            game.Play(seconds: 22);
        }
        Assert.Equal(
            [
                "Failed to request to back-end: Connection refused",
                "Failed to request to back-end: HTTP/1.1 503 Service Unavailable",
                "Failed to request to back-end: HTTP/1.1 400 Bad Request",
                "Failed to authenticate to back-end: AUT005",
                "Failed to authenticate to back-end: AUT008",
                "Failed to authenticate to back-end: Overloaded, request 1",
                $"It does not take version {Device.AppVersion} of the game.",
            ],
            game.TakeErrors().Select(error => error.Split("refused the login. ")[1]));
    }

    [Fact]
    public void A_refused_identity_is_replaced_once_and_saved()
    {
        Server.Answer("auth/login", """{"error":"AUT008"}""");
        Start(A.Player());
        game.Play(seconds: 1);
        var calls = Server.Calls("auth/login");
        Assert.Equal(2, calls.Count);
        Assert.NotEqual(calls[0]["user_id"], calls[1]["user_id"]);
        Assert.NotEqual(calls[0]["token"], calls[1]["token"]);

        game.Play(seconds: 10);
        Saves.LoadMultiplayerIdFromFile();
        Assert.Equal((3, calls[1]["user_id"]), (Logins, Arena.userID));
    }

    [Fact]
    public void A_new_level_and_a_failed_update_each_wait_for_the_minute()
    {
        Start(A.Player(level: 30));
        game.Step(3);
        Pass(seconds: 130);
        Assert.Equal(1, Updates);

        Server.Answer("profile/update", "", status: 503, times: 1);
        Game.maxBountyLevelReached += 5;
        Pass(seconds: 55);
        Assert.Equal(2, Updates);
        Pass(seconds: 10);
        Assert.Equal((3, Game.GetDisplayLevelForBountyLevel(Game.maxBountyLevelReached)), (Updates, Stored().MaxLevel));
    }

    [Fact]
    public void A_change_during_an_update_is_not_lost()
    {
        var release = Server.Hold("profile/update");
        Start(A.Player());
        game.Step(3);
        Game.nickname = "Late";
        Login.RequestUpdateProfile(callGuildRefresh: false);
        release();
        Pass(seconds: 65);
        Assert.Equal((2, "Late"), (Updates, Stored().Name));
    }

    [Fact]
    public void A_login_that_the_server_has_forgotten_is_renewed_without_a_word()
    {
        Start(A.Player(level: 240, stage: 2));
        game.PlayUntil(Guilds.IsReady);
        for (var time = 1; time <= 3; time++)
        {
            game.Backend.Inspect(world => world.Db.Run($"DELETE FROM tokens"));
            Game.maxBountyLevelReached += 5;
            Pass(seconds: 70);
            Assert.Equal((time + 1, Game.GetDisplayLevelForBountyLevel(Game.maxBountyLevelReached)), (Logins, Stored().MaxLevel));
        }
        Assert.Equal((true, false), (Login.isAuthenticated, game.Sees("That didn't work")));
    }

    [Fact]
    public void A_ban_in_mid_play_is_told_once_and_ends_all_calls()
    {
        Start(A.Player(level: 240, stage: 2));
        game.PlayUntil(Guilds.IsReady);
        game.Backend.Inspect(world => world.Db.Run($"UPDATE players SET banned = 1"));
        Pass(seconds: 65);
        Assert.True(game.Sees("shown the door"));
        game.Play(seconds: 1);
        game.Tap("OK");
        game.Play(seconds: .5);

        var calls = Server.AllCalls.Count(call => call.Headers.ContainsKey("Authorization"));
        Pass(seconds: 200);
        Assert.Equal((true, false, calls), (Login.isBanned, game.Sees("shown the door"),
            Server.AllCalls.Count(call => call.Headers.ContainsKey("Authorization"))));
    }

    [Fact]
    public void A_ban_while_the_game_was_closed_is_told_once_at_the_next_start()
    {
        Start(A.Player(level: 240, stage: 2));
        game.Step(3);
        game.Backend.Inspect(world => world.Db.Run($"UPDATE players SET banned = 1"));
        GameStateManager.ReloadGame();
        game.PlayUntil(() => game.Sees("shown the door"), atMostSeconds: 20);
        game.Play(seconds: 1);
        game.Tap("OK");
        Pass(seconds: 200);
        Assert.Equal((true, false, 2), (Login.isBanned, game.Sees("shown the door"), Logins));
    }

    [Fact]
    public void A_profile_that_the_server_always_refuses_opens_one_window()
    {
        Start(A.Player());
        game.Step(3);
        Server.Answer("profile/update", """{"error":"AUT005"}""");
        Game.maxBountyLevelReached += 5;
        Pass(seconds: 65);
        game.Play(seconds: 1);
        game.Tap("OK");
        game.Play(seconds: .5);
        Pass(seconds: 130);
        Assert.Equal((4, false), (Updates, game.Sees("That didn't work")));
    }

    [Fact]
    public void An_answer_that_comes_after_a_reset_reaches_nobody()
    {
        var release = Server.Hold("auth/login");
        Start(A.Player());
        Server.Fail("auth/login");
        Saves.ResetGameState();
        game.Step(2);
        game.PlayUntil(() => !Scene.Loading);
        release();
        game.Step(2);
        Assert.False(Login.isAuthenticated);
    }

    [Theory]
    [InlineData("GE007", "GUILD_ERROR_GE007")]
    [InlineData("AUT006", "GUILD_ERROR_AUT006")]
    [InlineData("GE013", null)]
    [InlineData("GE018", "GUILD_ERROR_UNHANDLED")]
    [InlineData("GE7", "GUILD_ERROR_UNHANDLED")]
    [InlineData("AUT008", "GUILD_ERROR_UNHANDLED")]
    public void An_error_code_becomes_a_message(string code, string? key)
    {
        Start(A.Player());
        Assert.Null(RequestWrapper.GetResponse(Encoding.UTF8.GetBytes($$"""{"error":"{{code}}"}""")));
        var window = Scene.confirmationWindow;
        Assert.Equal(key == null ? null : Locale.GetString(key, code), window.IsModalWindowActive() ? window.textContents.Text : null);
    }

    [Fact]
    public void A_broken_letter_in_an_answer_spoils_no_more_than_itself() =>
        Assert.Equal("B\ufffd", JsonData.Parse((byte[])[.. """{"name":"B"""u8, 0xff, .. "\"}"u8], out _)?["name"].Text);

    [Fact]
    public void Another_players_profile_survives_any_answer()
    {
        const string Good = """
            {"avatar_armour_id":"L_A","player_id":"p","name":"Bo","last_active":"Mon, 01 Mar 2027 11:00:00 GMT","max_level":7}
            """;
        var profile = Read(Good)!;
        Assert.Equal(("L_A", "p", "Bo", 6, 7),
            (profile.armorId, profile.userID, profile.nickname, profile.lastSeen.Hour, profile.maxLevel));
        Assert.All(BadAnswers.From(Good), body => Assert.DoesNotContain("<", Read(body)?.nickname ?? ""));

        static PlayerProfile? Read(string body) => RequestWrapper.GetResponse(Encoding.UTF8.GetBytes(body))?.Read(data =>
        {
            var read = new PlayerProfile();
            read.FromJSON(data);
            return read;
        }, "");
    }

    [Fact]
    public void Two_games_share_a_back_end()
    {
        Start(A.Player());
        using var other = game.Companion(A.Player());
        other.Step(3);
        game.Backend.Inspect(world => Assert.Equal(2, world.Db.Number($"SELECT count(*) FROM players")));
    }

    Player Stored()
    {
        Player? player = null;
        game.Backend.Inspect(world => player = PlayerTable.Find(world.Db, Arena.userID));
        return player!;
    }

    void Pass(int seconds)
    {
        for (var second = 0; second < seconds; second++)
        {
            game.Clock.Advance(TimeSpan.FromSeconds(1));
            game.Step();
        }
    }
}
