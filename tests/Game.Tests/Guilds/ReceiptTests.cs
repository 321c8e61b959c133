/*
 * Puts guild purchases and gifts through lost, late and made-up server answers, then checks
 * credits, guild name and mystery chests. Suffer wraps one deal in a chosen mishap and refreshes
 * afterwards, so that the receipts can settle what the deal left open; the tests that use it
 * compare the result before and after a restart. Settle makes no deal and feeds invented receipts
 * to GetGuildGiftReceipts. The expected sums start from 1000 credits, and a founding costs 300.
 */
namespace Vorniks.Tests;

/// <summary>Checks that the player gets everything that was paid for, exactly once, even if answers are lost.</summary>
public sealed class ReceiptTests : GuildTest
{
    /// <summary>
    /// RequestLost is the one value after which the deal must not have happened. After all the
    /// others it must be settled, with the price taken and the goods received.
    /// </summary>
    public enum Mishap { None, RequestLost, AnswerLost, ServerAwayForAWhile, GameKilled, OvertakenByTheReceipts }

    public static TheoryData<Mishap> Mishaps => [.. Enum.GetValues<Mishap>()];

    [Theory, MemberData(nameof(Mishaps))]
    public void A_guild_is_paid_once_if_it_was_founded(Mishap mishap)
    {
        StartWithoutGuild();
        var expected = mishap == Mishap.RequestLost ? (1000, null) : (700.0, "OWLS");
        Suffer(mishap, "guilds/create", () => Found("owls"));
        Assert.Equal(expected, (Credits, Guilds.activeGuild?.name));
        // The restart shows whether the result was also kept: a sum that was right on the screen
        // could still be lost, or booked a second time, on loading.
        RestartAndLogIn();
        Assert.Equal(expected, (Credits, Guilds.activeGuild?.name));
    }

    [Theory, MemberData(nameof(Mishaps))]
    public void A_gift_is_received_once_or_still_waits(Mishap mishap)
    {
        Veteran().PlaysInGuild(game);
        // The gift goes straight into the server's database, addressed to the guild of the member
        // who has a player. It is worth 5 credits, hence 1005 below once it is unwrapped.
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
    public void What_was_settled_stays_settled_while_guilds_are_closed_to_the_player()
    {
        StartWithoutGuild();
        Found("owls");
        Server.Answer("guilds/gifts/receipts", """
            {"receipts":[{"id":7,"item":{"price":250},"gifted_at":"Sat, 26 Dec 2026 10:00:00 GMT"}],
             "claims":[{"id":"a","item":{"type":37,"isBundle":false}}],"foundings":[{"id":"b"}]}
            """);
        // Each start gets the same ids again while level 9999 keeps guilds locked. Founding the
        // owls takes 300 of 1000 credits, receipt 7 takes 250 and founding b 300, which leaves
        // 150; claim a brings the chest. A second booking in any round would change these totals.
        for (var start = 0; start < 3; start++)
        {
            game.SetLiveValue("Feature Unlock Level", "unlock_guilds", 9999);
            RestartAndLogIn();
            game.Play(seconds: 1);
            Saves.SaveToFile(false);
            Assert.Equal((false, 150, 1), (Game.IsFeatureUnlocked("guilds"), Credits, (long)Inventory.mysteryChestNumber));
        }
        Assert.Equal("OWLS", Guilds.lastGuildName);
    }

    // The store sells a mystery chest for 500 credits and five for 2000, which is also the highest price of a gift. A receipt may name a
    // higher price, because prices may have changed since.
    [Theory]
    [InlineData("""{"price":1e300}""", -1000)]
    [InlineData("""{"price":900,"type":37,"isBundle":false}""", 500)]
    [InlineData("""{"price":1,"type":2,"isBundle":false}""", 1000)]
    [InlineData("""{"price":500,"type":37,"isBundle":false}""", 500)]
    [InlineData("""{"price":2000,"type":37,"isBundle":true}""", -1000)]
    public void A_receipt_takes_no_more_than_the_store_asks_today(string item, double creditsLeft)
    {
        StartWithoutGuild();
        // Without a type only the highest price limits the receipt, so 1e300 takes 2000 and leaves
        // -1000. A single chest named at 900 takes 500, and type 2 takes nothing even at a price
        // of 1.
        Settle(receipts: [item]);
        Assert.Equal(creditsLeft, Credits);
    }

    [Fact]
    public void No_number_of_receipts_takes_more_than_one_price_from_an_empty_purse()
    {
        StartWithoutGuild();
        // Three receipts bring 1000 credits to 500, 0 and -500. Once the balance is below zero,
        // neither the other 47 receipts nor the foundings may take more.
        Settle([.. Enumerable.Repeat("""{"price":500,"type":34,"isBundle":false}""", 50)], foundings: 50);
        Assert.Equal(-500, Credits);
        Settle([], foundings: 50);
        Assert.Equal(-500, Credits);
    }

    [Fact]
    public void No_list_of_receipts_settles_one_twice()
    {
        StartWithoutGuild();
        const string Claim = """{"id":"a","item":{"type":37,"isBundle":false}}""";
        const string Good = $$"""{"receipts":[],"claims":[{{Claim}},{{Claim}}],"foundings":[{"id":"b"},{"id":"b"}]}""";
        // The first body repeats its own ids, the second repeats those of the first, and the
        // nonsense must change nothing. One founding and one chest are therefore the right total
        // after every round.
        foreach (var body in (string[])[Good, Good, .. BadAnswers.Nonsense])
        {
            Server.Answer("guilds/gifts/receipts", body, times: 1);
            Guilds.StartRoutine(Guilds.GetGuildGiftReceipts());
            game.Step(2);
            Assert.Equal((700, 1), (Credits, (long)Inventory.mysteryChestNumber));
        }
    }

    [Theory]
    [InlineData("reads his inventory"), InlineData("taps on and on"), InlineData("only moves the mouse")]
    public void A_settled_purchase_is_reported_at_once_to_a_player_who_is_there(string doing)
    {
        StartWithoutGuild();
        game.Play(seconds: 20);
        if (doing == "reads his inventory") Scene.inventoryScreen.OnShowWeapons();
        Settle([], foundings: 1);
        Assert.Equal(700, Credits);
        // Ten seconds pass in half-second steps with the player's input in between. The message
        // must come up despite that input and still be open for the OK at the end.
        for (var half = 0; half < 20; half++)
        {
            if (doing == "taps on and on") game.Tap(Scene.monsterPosition);
            if (doing == "only moves the mouse") game.Send(InputEvent.Move(new(half * .01f, 0)));
            game.Play(seconds: .5);
        }
        Assert.True(game.Sees("Your guild was started"));
        Tap("OK");
    }

    /// <summary>
    /// Each item is a piece of JSON that is put into its receipt as it stands. Ids count from 1 in
    /// every call, so a second call repeats the ids of the first.
    /// </summary>
    void Settle(string[] receipts, int foundings = 0)
    {
        var given = receipts.Select((item, index) =>
            $$"""{"id":{{index + 1}},"item":{{item}},"gifted_at":"Sat, 26 Dec 2026 10:00:00 GMT"}""");
        var founded = Enumerable.Range(1, foundings).Select(id => $$"""{"id":"{{id}}"}""");
        Server.Answer("guilds/gifts/receipts",
            $$"""{"receipts":[{{string.Join(',', given)}}],"foundings":[{{string.Join(',', founded)}}]}""", times: 1);
        Guilds.StartRoutine(Guilds.GetGuildGiftReceipts());
        game.Step(3);
    }

    void Suffer(Mishap mishap, string path, Action deal)
    {
        Saves.SaveToFile(false);
        // A held answer stays with the server until release is invoked, which lets a restart or
        // the receipts get ahead of it. The other mishaps fail the call at once, and arrives
        // decides whether the server still carries it out.
        var release = mishap is Mishap.GameKilled or Mishap.OvertakenByTheReceipts ? Server.Hold(path) : null;
        if (release == null && mishap != Mishap.None) Server.Fail(path, arrives: mishap != Mishap.RequestLost);
        if (mishap == Mishap.ServerAwayForAWhile) Server.Fail("guilds/gifts/receipts", times: 2);
        deal();
        if (mishap == Mishap.GameKilled) RestartAndLogIn();
        if (mishap == Mishap.OvertakenByTheReceipts) Guilds.StartRoutine(Guilds.GetGuildGiftReceipts());
        game.Step(3);
        release?.Invoke();
        // More refreshes than the two failures set for the receipts above, so that a later request
        // can get through.
        for (var minute = 0; minute < 3; minute++) Refresh();
    }
}
