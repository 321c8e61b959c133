namespace Vorniks.Tests;

/// <summary>
/// Checks that with Auto-continue on, nothing that happens while the player is away stops the fight, and that the player is told
/// afterwards.
/// </summary>
public sealed class NightTests : GuildTest
{
    [Theory]
    [InlineData("another guild", "You're in!")]
    [InlineData("a VIP level", "Up you go!")]
    [InlineData("a late parcel", "A gift for you got through late")]
    [InlineData("a refused poll", "That didn't work")]
    public void An_unattended_hour_is_fought_to_its_end_whatever_comes(string news, string told)
    {
        Veteran().PlaysInGuild(game);
        Game.autoContinue = true;
        var paused = 0;
        for (var second = 0; second < 3600; second++)
        {
            // Soon after the player has left, and halfway through the hour.
            if (second is 20 or 1800)
            {
                Scene.ShowAdPopup(Bonuses.ConstructCreditBonus(17));
                game.PlayUntil(AdPopup.Instance.IsModalWindowActive);
                Come(news);
            }
            game.Play(seconds: 1);
            if (Scene.GameplayPaused) paused++;
        }
        Assert.InRange(paused, 1, 20);

        for (var tap = 0; tap < 30 && !game.Sees(told); tap++)
        {
            game.Tap(Scene.monsterPosition);
            game.Play(seconds: 1);
        }
        Assert.True(game.Sees(told), Sight.Report(game));
    }

    [Fact]
    public void A_question_that_opens_as_the_player_leaves_makes_way_and_is_asked_again()
    {
        Veteran().PlaysInGuild(game);
        Game.autoContinue = true;
        game.Play(seconds: 10);
        game.Tap(Scene.monsterPosition);
        game.Play(seconds: 1);
        Come("another guild");
        game.PlayUntil(() => game.Sees("You're in!"), atMostSeconds: 3);
        var fought = Game.timeMinions + Game.timeBosses;
        game.Play(seconds: 3600);
        Assert.InRange(Game.timeMinions + Game.timeBosses - fought, 3290, 3600);

        game.Send(InputEvent.Move(Vector2.One));
        game.PlayUntil(() => game.Sees("You're in!"), atMostSeconds: 60);
        game.Play(seconds: 1);
        Tap("No");
        game.Play(seconds: 600);
        game.Send(InputEvent.Move(Vector2.Zero));
        game.Play(seconds: 20);
        Assert.False(game.Sees("You're in!"));
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void Without_Auto_continue_no_first_click_answers_unread_news(bool isGiftOpen)
    {
        Veteran().PlaysInGuild(game);
        if (isGiftOpen)
        {
            game.Tap(Scene.monsterPosition);
            Scene.ShowAdPopup(Bonuses.ConstructCreditBonus(17));
            game.PlayUntil(AdPopup.Instance.IsModalWindowActive);
        }
        game.Play(seconds: 3600);
        Come("a late parcel");
        game.Play(seconds: 600);
        Assert.Equal(isGiftOpen, game.Sees("A gift for you got through late"));

        game.Send(InputEvent.Move(Vector2.One));
        game.PlayUntil(() => game.Sees("A gift for you got through late"), atMostSeconds: 60);
        for (var tap = 0; tap < 4; tap++)
        {
            game.Play(seconds: .5);
            game.Tap(Scene.monsterPosition);
        }
        Assert.True(game.Sees("A gift for you got through late"));
    }

    void Come(string news)
    {
        switch (news)
        {
            case "another guild":
                var another = $"another {Time.Frame}";
                Server.Edit("guilds/current", json => json["guild"]!["id"] = another);
                Refresh();
                break;
            case "a VIP level":
                Vip.currentVipPoints = Vip.vipLevels[Vip.GetCurrentVipLevel()].unlockRequirement;
                break;
            case "a late parcel":
                var claim = """{"id":"a","item":{"type":37,"isBundle":false}}""";
                Server.Answer("guilds/gifts/receipts", $$"""{"receipts":[],"claims":[{{claim}}],"foundings":[]}""");
                Guilds.StartRoutine(Guilds.GetGuildGiftReceipts());
                break;
            case "a refused poll":
                Server.Answer("guilds/current", """{"error":"AUT005"}""");
                Refresh();
                break;
        }
    }
}
