/*
 * Checks how the SDK takes links apart, when it handles them, and what the actions of a campaign
 * set off. The first test needs only the link's own class; the others start the SDK, add handlers,
 * pass in links or run actions, and compare what was tracked, heard or opened. Handlers that
 * return true consume a link, and links that nobody consumes stay in a list.
 */
namespace Vorniks.Tests;

public sealed class SdkLinkTests : PublisherTest
{
    /// <summary>
    /// The parts are scheme, domain, path, action, properties and code, and an empty part shows as
    /// a double blank. Of "a=1&amp;b&amp;a=2=3" only a=2 remains: the later value wins, it ends at
    /// the second equals sign, and a name without a value is dropped. A link wrapped in
    /// adj_deeplink takes the place of the outer one but receives its other properties.
    /// </summary>
    [Theory]
    [InlineData("ks.g42://shop/offers/daily?id=7&src=push", "ks.g42 shop offers,daily daily {\"id\":\"7\",\"src\":\"push\"} ")]
    [InlineData("ks.g42://shop", "ks.g42 shop   {} ")]
    [InlineData("ks.g42://shop/offers/?a=1&b&a=2=3", "ks.g42 shop offers,  {\"a\":\"2\"} ")]
    [InlineData("x://y?link_code=abc12&adjust_t=z", "x y   {\"link_code\":\"abc12\",\"adjust_t\":\"z\"} abc12")]
    [InlineData("https://link.kestrune.invalid/q7?x=1", "https link.kestrune.invalid q7 q7 {\"x\":\"1\"} q7")]
    [InlineData("abc123", "abc123    {} abc123")]
    [InlineData("https://u/?adj_deeplink=ks%3A%2F%2Fshop%2Fdaily%3Fid%3D7&adj_t=q", "ks shop daily daily {\"id\":\"7\",\"adj_t\":\"q\"} ")]
    [InlineData("%%?", "%%?    {} ")]
    public void A_link_is_taken_apart(string url, string parts)
    {
        var link = new KSDeepLink(KSDeepLink.LinkSource.Direct, url);
        Assert.Equal(parts,
            $"{link.Scheme} {link.Domain} {string.Join(',', link.Path)} {link.Action} {Json.Serialize(link.Props)} {link.code}");
    }

    [Fact]
    public void Links_wait_for_live_operations_and_stay_until_they_are_consumed()
    {
        StartSdk(consents: false);
        KestruneSDK.OnDeepLink += link => link.Domain == "known";
        // The word after the bar names the source. "push" is not known as one, and neither is what
        // follows when there are two bars, so both links count as unknown. The bare code is
        // consumed although the handler refuses it.
        foreach (var text in (string[])["a://known|Direct", "a://other|push", "a://x|b|deferred", "abc123|deferred"])
            Sdk.HandleDeepLinkExternal(text);
        Assert.Empty(tracked);

        ConsentHelper.Data.Value = true;
        game.Step();
        Assert.Equal(
            ["link_received direct", "link_consumed direct", "link_received unknown", "link_received unknown", "link_received deferred",
                "link_consumed deferred"],
            tracked.Select(one => $"{one.Name} {one.Record["link_source"]}"));
        Assert.Equal(["other", "x"], KestruneSDK.LatestDeepLinks.Select(link => link.Domain));
    }

    [Fact]
    public void An_action_reaches_its_handlers_and_closes_the_message_once()
    {
        StartSdk();
        List<string> heard = [];
        KestruneSDK.OnDeepLinkDefaultActionGift += (type, name, count) => Heard($"{type}/{name}/{count}");
        KestruneSDK.OnDeepLinkDefaultActionGotoScreen += Heard;
        KestruneSDK.OnMessageClosed += () => Heard("closed");
        KestruneSDK.OnResourcesChanged += () => Heard("updated");
        KestruneSDK.OnPushNotificationOpened += payload => Heard($"push {payload?.Count}");

        KestruneSDK.OnMessageReceived("id", "body", "hunter", 0);
        // A count that is not a number becomes 0, and the missing name stays empty.
        game.LiveOperations.RunAction("Gift", new() { ["item_type"] = "credits", ["item_count"] = "x" });
        game.LiveOperations.RunAction("Goto Screen", new() { ["screen"] = "store" });
        // No store has been opened, so nothing is heard of this purchase.
        game.LiveOperations.RunAction("Purchase Item", new() { ["sku"] = "creditpack0" });
        game.LiveOperations.RunAction("KS Force Content Update");
        game.Step();
        // A payload that is not an object still reports the opening, with null.
        Sdk.OnPushOpened("[1]");
        Sdk.OnPushOpened("""{"a":1}""");
        // "closed" comes once, after the first action, although three more follow the one message.
        Assert.Equal(["credits//0", "closed", "store", "updated", "push ", "push 1"], heard);

        bool Heard(string what)
        {
            heard.Add(what);
            return false;
        }
    }

    [Fact]
    public void A_campaign_can_open_web_pages_and_nothing_else()
    {
        StartSdk();
        // Of the three only the web page may open. It opens twice, once for each of the two
        // actions, which spell their parameter differently.
        foreach (var url in (string[])["file:///bin/sh", "calc.exe", "https://example.com/"])
        {
            game.LiveOperations.RunAction("KS Open URL", new() { ["url"] = url });
            game.LiveOperations.RunAction("Open URL", new() { ["URL"] = url });
        }
        Assert.Equal(["https://example.com/", "https://example.com/"], Device.Pretended.Opened);
    }
}
