/*
 * Shows adverts through the publisher's SDK and checks two records of each: the callbacks that the
 * game hears and the events that are tracked for the publisher. The constructor starts the SDK and
 * subscribes to the callbacks of rewarded videos, which fill one list in the order they arrive.
 * Each test then asks for an advert, watches or leaves it, and compares the records with what
 * should have happened.
 */
using Vorniks.LocalServices;

namespace Vorniks.Tests;

public sealed class AdvertTests : PublisherTest
{
    readonly List<string> heard = [];

    public AdvertTests()
    {
        StartSdk();
        KestruneSDK.OnRewardedVideoAdOpened += () => heard.Add("opened");
        KestruneSDK.OnRewardedVideoAdStarted += () => heard.Add("started");
        KestruneSDK.OnRewardedVideoAdRewarded += _ => heard.Add("rewarded");
        KestruneSDK.OnRewardedVideoAdEnded += () => heard.Add("ended");
        KestruneSDK.OnRewardedVideoAdClosed += () => heard.Add("closed");
    }

    [Fact]
    public void A_video_pays_once_however_often_the_player_was_named()
    {
        // Naming the player again, as a reload does, must not hook up the events a second time, or
        // the lists below would hold "rewarded" twice.
        for (var reload = 0; reload < 3; reload++) Sdk.SetPlayerID("hunter");
        Assert.True(Sdk.ShowRewardedVideoAd("", new("hard", "credits", 5)));
        Assert.False(Sdk.RewardedAdReady);
        game.WatchVideo();

        Assert.Equal(["opened", "started", "rewarded", "ended", "closed"], heard);
        Assert.Equal(["ad_willshow", "ad_didshow", "ad_wasrewarded", "ad_wascompleted", "ad_wasclosed"], TrackedNames);
        // The 5 credits are attached to the reward and to the completion. The other events carry
        // no change at all.
        Assert.Equal([null, null, 5, 5, null], tracked.Select(one => one.Change?.Single().Value));
        Assert.All(tracked, one => Assert.Equal("rewardedvideo", one.Record["ad_type"]));
        // The next video has to be ready without any call to load it.
        Assert.True(Sdk.RewardedAdReady);
    }

    [Fact]
    public void A_video_that_is_left_early_pays_nothing_and_stands_still_while_it_asks()
    {
        Sdk.ShowRewardedVideoAd("", null);
        game.Play(seconds: 1);
        game.Back();
        // Twenty seconds pass while the question is open, yet the countdown must still stand at 4
        // after the one second watched.
        game.Play(seconds: 20);
        game.Tap("Keep watching");
        Assert.True(game.Sees("Reward in 4"));
        game.SkipVideo();
        Assert.Equal(["opened", "started", "ended", "closed"], heard);
    }

    [Fact]
    public void Without_a_video_nothing_is_shown_or_tracked()
    {
        game.Ads.IsAvailable = false;
        // Each call must return false: the first true would end the chain and fail the check.
        Assert.False(Sdk.ShowRewardedVideoAd("", null) || Sdk.ShowInterstitialAd("", null) || Sdk.ShowOfferwall(null));
        Assert.Empty(tracked);
    }

    [Fact]
    public void A_campaign_asks_first_and_a_refusal_stays_but_stops_no_video()
    {
        game.SetLiveValue("GDPR Popout Enabled", LiveVariable.OnlyKey, true);
        Assert.True(Sdk.ShowRewardedVideoAd("", null));
        game.Play(seconds: 1);
        // The call has already returned true, but the video may not open until the question is
        // answered.
        Assert.Empty(heard);
        game.Tap("No");
        game.WatchVideo();

        game.SetLiveValue("GDPR Popout Enabled", LiveVariable.OnlyKey, false);
        Sdk.ShowRewardedVideoAd("", null);
        game.WatchVideo();
        Assert.Equal(2, heard.Count(what => what == "rewarded"));
        // The refusal outlives the campaign: the second video pays without asking, and consent is
        // still false both in the adverts and in the SDK's user state.
        Assert.Equal((false, false), (game.Ads.Consent, KestruneSDK.States["user"]["user_ads_consent"]));
    }

    [Fact]
    public void An_interstitial_is_loaded_first_and_completes_when_it_is_closed()
    {
        // Unlike the rewarded video, an interstitial must be loaded first, so this early call is
        // refused.
        Assert.False(Sdk.ShowInterstitialAd("break", null));
        Sdk.LoadInterstitialAd();
        game.Step();
        Assert.True(Sdk.ShowInterstitialAd("break", new("item", "cards", 2)));
        game.WatchVideo();
        // Here the closing comes before the completion, the reverse of a rewarded video, and the
        // change travels with that last event.
        Assert.Equal(["ad_willload", "ad_didload", "ad_willshow", "ad_didshow", "ad_wasclosed", "ad_wascompleted"], TrackedNames);
        Assert.Equal(("break", 2), (tracked[^1].Record["ad_placement"], tracked[^1].Change!.Single().Value));
    }

    [Fact]
    public void The_card_pauses_the_battle_and_stays_in_front_through_a_reload()
    {
        Start(A.Player());
        Sdk.ShowRewardedVideoAd("", null);
        game.Step(3);
        Assert.True(Scene.GameplayPaused);
        // Saving and reloading replace the scene in the middle of the video. The card must survive
        // this, pay once and then be gone.
        Saves.SaveToFile(false);
        GameStateManager.ReloadGame();
        game.WatchVideo();
        Assert.Single(heard, "rewarded");
        Assert.Null(Scenes.Find<AdCard>());
    }
}
