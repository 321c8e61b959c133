/*
 * Plays the SDK's sample scene by tapping its buttons and reading the log on its screen. The
 * constructor loads the scene, makes sure that tracking is closed without a player ID, and sets
 * one, so that the tests find the sections open. Shown looks the runner up at each call, because a
 * test may have loaded the scene anew.
 */
using Vorniks.LocalServices;

namespace Vorniks.Tests;

public sealed class SdkSampleTests : PublisherTest
{
    public SdkSampleTests()
    {
        Scenes.Load(SampleRunner.Path);
        game.Step(10);
        Assert.False(game.CanTap("Tracking"));
        game.Tap("Set Player ID");
    }

    static string Shown => Scenes.Find<SampleRunner>()!.LogText;

    [Fact]
    public void Every_button_can_be_pressed()
    {
        game.Store.Tokens = 100;
        var sections = Scenes.Find("Nav")!.FindAll<Button>().ToArray();
        foreach (var section in sections)
        {
            game.Tap(section);
            var panel = Scenes.Find("ContentContainer")!.Children.Single(child => child.Active);
            // "Load scene" is left out, as it would leave the sample. The controls are copied to
            // an array first, because tapping them can change the tree that is being searched.
            foreach (var control in panel.FindAll<Pressable>().Where(control => control is not Button { Text: "Load scene" }).ToArray())
            {
                Assert.True(control.Interactable, control.ToString());
                game.Tap(control);
                game.Play(seconds: .5);
                // A tap may have opened a sheet, an advertisement or an alert, which is answered
                // before the next control has its turn.
                if (Scenes.Find<PurchaseSheet>() != null) game.Pay();
                if (Scenes.Find<AdCard>() != null) game.WatchVideo();
                if (Scenes.Find<NativeAlert>() != null) game.Tap("Yes");
                game.Play(seconds: .5);
            }
        }

        Assert.Equal(10, sections.Length);
        // Two buttons raise errors on purpose. The collection must match exactly, so a third error
        // fails the test.
        Assert.Collection(game.TakeErrors(),
            forced => Assert.Contains("Forced Ostrel", forced), native => Assert.Contains("OutOfRange", native));
        string[] expected =
        [
            "all systems go!", "STATE CHANGE: user", "tracking FTUE step 2", "EVENT TRACKED: my_custom_event", "Prepare CS success: False",
            "OnRewardedVideoAdRewarded: 1 reward from FenwidTest", "OnInterstitialAdClosed", "Ads Consent Changed: True",
            "Successfully purchased thirty", "Failed to purchase pack with reason: productunavailable", "Result: PERMISSION_GRANTED (0)",
            " - iap_timeout:86400000", "action world", "Native Alert response: Yes",
        ];
        Assert.All(expected, line => Assert.Contains(line, Shown));
        Assert.Single(KestruneSDK.LatestDeepLinks);
        game.Tap("Clear log");
        Assert.Equal("", Shown);
    }

    [Fact]
    public void The_SDK_outlives_the_scene_and_only_the_new_one_listens()
    {
        game.Tap("Other");
        game.Tap("Load scene");
        game.Step(3);
        game.Tap("Back to the sample");
        game.Step(3);
        SdkAnalytics.TrackCustom("again");
        Assert.Contains("EVENT TRACKED: again", Shown);
        // The line would stand in the log twice if the runner of the first scene were still
        // listening.
        Assert.Single(game.Log, line => line.Text == "EVENT TRACKED: again");
    }

    [Fact]
    public void The_inbox_makes_each_row_once_and_counts_up_to_nine()
    {
        var (native, badge) = (Shared.Get<LocalInbox>(), (Chip)Scenes.Find("UnreadIcon")!);
        game.Tap("Inbox");
        Assert.False(badge.Active);
        for (var i = 0; i < 10; i++) native.Leave($"{i}", "Soup", "Again");
        game.Step(2);
        // Ten unread messages are more than the badge can count, so it shows without a number.
        Assert.Equal((true, ""), (badge.Active, badge.Label.Text));

        game.Tap("Read");
        // The second tap meets the same row and must not count twice: the badge goes from 10 to 9
        // and not to 8.
        game.Tap("Read");
        game.Step(2);
        Assert.Equal("9", badge.Label.Text);
        game.Tap("Delete");
        game.Step(2);
        // Ten messages less the deleted one leave nine, with one row each and none made twice by
        // the redrawing.
        Assert.Equal((9, 9), (KestruneSDK.Inbox.InboxMessages.Count, Scenes.Root.FindAll<Button>().Count(button => button.Text == "Read")));
    }
}
