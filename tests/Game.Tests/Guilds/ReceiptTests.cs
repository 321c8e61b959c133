namespace Vorniks.Tests;

/// <summary>Nothing is paid without being had, nor had twice, whatever becomes of the answer.</summary>
public sealed class ReceiptTests : GuildTest
{
    public enum Mishap { None, RequestLost, AnswerLost, ServerAwayForAWhile, GameKilled, OvertakenByTheReceipts }

    public static TheoryData<Mishap> Mishaps => [.. Enum.GetValues<Mishap>()];

    [Theory, MemberData(nameof(Mishaps))]
    public void A_guild_is_paid_once_if_it_was_founded(Mishap mishap)
    {
        StartWithoutGuild();
        var expected = mishap == Mishap.RequestLost ? (1000, null) : (700.0, "OWLS");
        Suffer(mishap, "guilds/create", () => Found("owls"));
        Assert.Equal(expected, (Credits, Guilds.activeGuild?.name));
        RestartAndLogIn();
        Assert.Equal(expected, (Credits, Guilds.activeGuild?.name));
    }

    [Theory, MemberData(nameof(Mishaps))]
    public void A_gift_is_had_once_or_still_waits(Mishap mishap)
    {
        Veteran().PlaysInGuild(game);
        game.Backend.Inspect(world => world.Db.Run($"""
            INSERT INTO gifts (guild, sender, type, is_bundle, price, given_at)
            SELECT guild, 'hunter-1', {(int)BonusType.Credits}, 1, 0, {world.Now} FROM members WHERE player IS NOT NULL
            """));
        Refresh();
        var expected = mishap == Mishap.RequestLost ? (1000, 1) : (1005.0, 0);
        Suffer(mishap, "guilds/gifts/spend", () =>
        {
            GuildPendingGifts.Spawn(Home);
            Tap("Unwrap");
        });
        Assert.Equal(expected, (Credits, Home.pendingGifts.Count));
        RestartAndLogIn();
        Assert.Equal(expected, (Credits, Home.pendingGifts.Count));
    }

    [Fact]
    public void No_list_of_receipts_settles_one_twice()
    {
        StartWithoutGuild();
        const string Claim = """{"id":"a","item":{"type":37,"isBundle":false}}""";
        const string Good = $$"""{"receipts":[],"claims":[{{Claim}},{{Claim}}],"foundings":[{"id":"b"},{"id":"b"}]}""";
        foreach (var body in (string[])[Good, Good, .. BadAnswers.Nonsense])
        {
            Server.Answer("guilds/gifts/receipts", body, times: 1);
            Guilds.StartRoutine(Guilds.GetGuildGiftReceipts());
            game.Step(2);
            Assert.Equal((700, 1), (Credits, (long)Inventory.mysteryChestNumber));
        }
    }

    void Suffer(Mishap mishap, string path, Action deal)
    {
        GameStateManager.Instance.SaveToFile(false);
        var release = mishap is Mishap.GameKilled or Mishap.OvertakenByTheReceipts ? Server.Hold(path) : null;
        if (release == null && mishap != Mishap.None) Server.Fail(path, arrives: mishap != Mishap.RequestLost);
        if (mishap == Mishap.ServerAwayForAWhile) Server.Fail("guilds/gifts/receipts", times: 2);
        deal();
        if (mishap == Mishap.GameKilled) RestartAndLogIn();
        if (mishap == Mishap.OvertakenByTheReceipts) Guilds.StartRoutine(Guilds.GetGuildGiftReceipts());
        game.Step(3);
        release?.Invoke();
        for (var minute = 0; minute < 3; minute++) Refresh();
    }
}
