/*
 * Checks the rewards that videos bring: the daily boosts, the gift of the aliens and the doubled
 * idle gold. Players with fewer than 10 VIP points watch a video for a gift, while those with 10
 * or more simply take it, so many tests run with both. Gifts are started through Scene.ShowAdPopup
 * and may have to wait for the fight or for the player's return. The helpers at the end open the
 * daily videos and watch one through; kills and clock jumps show what has been stored by then.
 */
using Vorniks.LocalServices;

namespace Vorniks.Tests;

public sealed class VideoTests : ShopTest
{
    /// <summary>
    /// Rounded to whole minutes, so that the few seconds a test plays hardly matter.
    /// </summary>
    static double MinutesLeft => Math.Round((Bonuses.GetExpirationTime(DailyAds.currentDailyBonus) - Clock.Now).TotalMinutes);

    [Fact]
    public void Three_videos_stack_one_boost_and_return_after_the_wait()
    {
        OpenDailyVideos(vipPoints: 0);
        Reads("10 min", "+20 min", "+30 min", "Not running yet");
        for (var video = 0; video < 3; video++) Watch("Watch");
        // 10, 20 and 30 minutes add up to an hour, less the time spent on the videos.
        Assert.InRange(MinutesLeft, 58, 60);
        Assert.Equal((3, false, true), (Vip.currentVipPoints, game.CanTap("Watch"), game.Sees("03:59:")));

        // Setting the clock back three days must neither lengthen the wait of four hours nor the
        // boost.
        MoveClock(TimeSpan.FromDays(-3));
        Assert.True(game.Sees("03:59:") && !DailyAds.IsAdReady());
        Assert.InRange(MinutesLeft, 58, 60);
        MoveClock(TimeSpan.FromHours(4));
        Assert.True(game.CanTap("Watch"));
    }

    [Fact]
    public void Minutes_from_elsewhere_stay_when_the_videos_give_the_same_boost()
    {
        OpenDailyVideos(vipPoints: 0);
        Bonuses.Collect(new() { bonusType = DailyAds.currentDailyBonus, bonusDuration = 240 }, false, true);
        Watch("Watch");
        // The first video adds its 10 minutes to the 240 that were there, which makes 250.
        Assert.InRange(MinutesLeft, 249, 250);
        Saves.SaveToFile(false);
        KillAndRestart();
        Assert.InRange(MinutesLeft, 249, 250);
        MoveClock(TimeSpan.FromDays(-3));
        Assert.InRange(MinutesLeft, 249, 250);
    }

    [Fact]
    public void The_boost_changes_at_midnight_but_not_while_it_runs()
    {
        OpenDailyVideos(vipPoints: 2500);
        var first = DailyAds.currentDailyBonus;
        MoveClock(new TimeSpan(16, 50, 0));
        Press("Take it");
        // With 2500 VIP points one take gives 15 minutes and 2 points, where a player without
        // points gets 10 minutes and 1.
        Assert.Equal((15, 2502), (MinutesLeft, Vip.currentVipPoints));
        // 12 of the 15 minutes pass, so the boost still runs and must not change. The 4 minutes
        // after that bring it to 16, past its end, and only then may the new one appear.
        MoveClock(TimeSpan.FromMinutes(12));
        Assert.Equal(first, DailyAds.currentDailyBonus);
        MoveClock(TimeSpan.FromMinutes(4));
        Assert.Equal((BonusType.WeaponDamageTimed, 1), (DailyAds.currentDailyBonus, DailyAds.adsWatched));
    }

    [Fact]
    public void A_swap_needs_its_whole_video_and_leaves_nothing_behind()
    {
        OpenDailyVideos(vipPoints: 10);
        Assert.True(game.Sees("takes a video, even from VIPs"));
        // A swap takes a video even at 10 points, where a gift no longer does. It earns a VIP
        // point but does not count as a video towards the boost.
        Watch("Swap it");
        Assert.Equal((BonusType.WeaponDamageTimed, 0, 11), (DailyAds.currentDailyBonus, DailyAds.adsWatched, Vip.currentVipPoints));

        Press("Swap it");
        // A skipped video earns nothing and must not leave the swap pending, or the next take
        // would change the boost instead of adding to it.
        game.SkipVideo();
        game.Play(seconds: 1);
        Press("Take it");
        Assert.Equal((BonusType.WeaponDamageTimed, 1, 12), (DailyAds.currentDailyBonus, DailyAds.adsWatched, Vip.currentVipPoints));
    }

    [Fact]
    public void The_next_button_stays_where_it_is()
    {
        OpenDailyVideos(vipPoints: 60);
        var before = Buttons();
        for (var taken = 1; taken <= 2; taken++)
        {
            Press("Take it");
            // After one take the second and third places must be left as they were, not moved up:
            // the remaining positions equal the old list without its first entries.
            Assert.Equal(before[taken..], Buttons());
        }

        Vector2[] Buttons() => [.. game.Labels.Where(label => label.Key == "AD_TAKE").Select(label => label.Position)];
    }

    [Fact]
    public void Without_a_video_the_player_is_told()
    {
        OpenDailyVideos(vipPoints: 0);
        game.Ads.IsAvailable = false;
        Press("Watch");
        Reads(Locale.GetString("NO_ADS_MESSAGE"));
    }

    /// <summary>
    /// Declining gives neither credits nor a point. Below 10 points the video comes first and the
    /// gift is taken afterwards; from 10 on it is taken at once.
    /// </summary>
    [Theory]
    [InlineData(0, "No, thanks", 0, 0)]
    [InlineData(0, "Watch", 17, 1)]
    [InlineData(9, "Watch", 17, 10)]
    [InlineData(10, "Take it", 17, 11)]
    public void The_aliens_gift_comes_with_one_VIP_point_or_not_at_all(long points, string answer, double credits, long pointsAfter)
    {
        Arrives(A.Player(level: 30).With(() => Vip.currentVipPoints = points));
        Scene.ShowAdPopup(Bonuses.ConstructCreditBonus(17));
        game.Play(seconds: 1);
        Reads("17 credits");
        if (answer == "Watch") Watch(answer);
        else Press(answer);
        if (game.CanTap("OK")) Press("OK");
        if (answer == "Watch") Press("Take it");
        game.Play(seconds: 2);
        Assert.Equal((credits, pointsAfter, null, false), (Credits, Vip.currentVipPoints, Scene.adBonusObject, Scene.ModalWindowActive()));
    }

    [Fact]
    public void The_aliens_gold_has_the_unit_that_the_purse_shows()
    {
        Arrives(A.Player(level: 30));
        Scene.ShowAdPopup(new() { bonusType = BonusType.GoldBig, bonusNumber = 12.34e30 });
        game.Play(seconds: 1);
        Assert.Contains("12.34ff GOLD", game.Labels.Select(label => label.ShownText));
    }

    [Theory]
    [InlineData(0, false), InlineData(0, true)]
    [InlineData(900, false), InlineData(900, true)]
    public void The_aliens_gift_waits_until_a_boss_has_fallen_and_the_player_is_there(long vipPoints, bool leavesMeanwhile)
    {
        OfferInBossFight(vipPoints);
        Assert.False(game.Sees("17 credits"));

        // Coming back from a minute away must not count as being there; any gold prompt is closed
        // so that it can't hide the fight.
        if (leavesMeanwhile)
        {
            game.Leave(TimeSpan.FromMinutes(1));
            game.Play(seconds: 1);
            if (Scene.goldPrompt.IsAlive()) game.Back();
            game.Play(seconds: 6);
        }
        Game.currentLevel!.GetCurrentMonster()!.Hit(0, HitType.KillingBlow);
        // The boss is dead, but nobody has tapped since. The gift has to go on waiting and must
        // not pause the game until the tap below.
        game.Play(seconds: 15);
        Assert.False(Scene.GameplayPaused, "The fight waits for a player who may be away.");
        game.Tap(Vector2.Zero);
        game.PlayUntil(() => game.Sees("17 credits"), atMostSeconds: 15);
    }

    /// <summary>
    /// A player without VIP points gets one gift of 17 for one video if he comes back, and nothing
    /// if the stage restarts or the game is killed first. At 10 points all three are paid, 3 * 17 =
    /// 51.
    /// </summary>
    [Theory]
    [InlineData(0, "comes back", 17, 1), InlineData(10, "comes back", 51, 13)]
    [InlineData(0, "evolves", 0, 0), InlineData(10, "evolves", 51, 13)]
    [InlineData(0, "is killed", 0, 0), InlineData(10, "is killed", 51, 12)]
    public void Gifts_that_are_won_with_nobody_there_stop_no_fight_and_a_VIP_gets_them_all(
        long vipPoints, string end, double credits, long pointsAfter)
    {
        Arrives(A.Player(level: 30, items: [("Fire Armor 1", 60)]).With(() => Vip.currentVipPoints = vipPoints));
        // Nobody taps during these seconds or while the gifts arrive, so the player counts as
        // away.
        game.Play(seconds: 8);
        for (var gift = 0; gift < 3; gift++)
        {
            Scene.ShowAdPopup(Bonuses.ConstructCreditBonus(17));
            game.Play(seconds: 5);
            Assert.False(Scene.GameplayPaused, "The fight waits for a player who is away.");
        }
        if (end == "evolves") Game.RestartCurrentStage();
        if (end == "is killed")
        {
            Saves.SaveToFile(false);
            KillAndRestart();
        }
        if (end == "comes back")
        {
            game.Tap(Vector2.Zero);
            game.PlayUntil(() => game.Sees("17 credits"), atMostSeconds: 15);
            game.Play(seconds: 1);
            if (vipPoints == 0) Watch("Watch");
            Press("Take it");
        }
        game.Play(seconds: 3);
        Assert.Equal((credits, pointsAfter), (Credits, Vip.currentVipPoints));
    }

    /// <summary>
    /// Leaves the game in the middle of a boss fight with a gift already waiting. The boss must
    /// have finished initializing before the gift is offered.
    /// </summary>
    void OfferInBossFight(long vipPoints)
    {
        Arrives(A.Player(level: 30, items: [("Fire Armor 1", 60)]).With(() => Vip.currentVipPoints = vipPoints));
        game.Play(seconds: 5);
        var run = Game.currentLevel!;
        run.GoToBoss();
        game.PlayUntil(() => run.GetCurrentMonster() is { monsterType: MonsterType.Boss, IsInitializing: false }, atMostSeconds: 8);
        Scene.ShowAdPopup(Bonuses.ConstructCreditBonus(17));
        game.Play(seconds: 1);
    }

    [Fact]
    public void Taps_that_are_meant_for_the_monster_start_no_advert()
    {
        Arrives(A.Player(level: 30));
        Scene.ShowAdPopup(Bonuses.ConstructCreditBonus(17));
        game.Step();
        var watch = Scenes.Root.FindAll<Label>().Single(label => label.Key == "AD_WATCH" && label.IsRunning);
        // Eight taps, 7 steps apart, hit the button from the moment it appears, as if the player
        // were still fighting. None may start the video; after half a second without taps the
        // button works.
        for (var tap = 0; tap < 8; tap++, game.Step(7)) game.Tap(watch);
        Assert.True(game.Sees("17 credits") && !Ads.IsAdPlaying);

        game.Play(seconds: .5);
        Watch("Watch");
        Reads("17 credits");
    }

    [Fact]
    public void Tapping_on_in_the_fight_answers_no_question_about_the_aliens_gift()
    {
        Arrives(A.Player(level: 30, items: [("Fire Armor 1", 60)]));
        game.PlayUntil(() => Game.currentLevel?.GetCurrentMonster() is { IsInitializing: false, GraphicalObject: not null });
        // Gathers the places where a fight is tapped, then follows the bonus monster's chest and
        // adds its position every half second while it lives.
        var taps = FightTaps.All();
        Game.timeToNextBonusMonster = 0;
        game.PlayUntil(() => Game.bonusMonster.isAlive);
        for (; Game.bonusMonster.isAlive; game.Play(seconds: .5)) taps.Add(Game.bonusMonster.ChestPosition);
        // Shows that the player is there, without which the gift would not open.
        game.Tap(taps[0]);
        Scene.ShowAdPopup(Bonuses.ConstructCreditBonus(17));
        game.PlayUntil(() => game.Sees("Watch a short video for this?"));
        foreach (var tap in taps)
        {
            // The pause lets the window accept taps again. Otherwise an ignored tap would pass
            // even where a button lies under it.
            game.Play(seconds: .5);
            game.Tap(tap);
            game.Step(4);
            Assert.True(game.Sees("Watch a short video for this?"), $"{tap}");
        }
    }

    [Theory]
    [InlineData("minimised and killed", 9)]
    [InlineData("killed", 9)]
    [InlineData("taken and killed", 9)]
    [InlineData("minimised and killed", 10)]
    public void The_aliens_gift_is_the_players_from_the_end_of_its_video_on(string fate, long vipPoints)
    {
        Arrives(A.Player(level: 30).With(() => Vip.currentVipPoints = vipPoints));
        Scene.ShowAdPopup(Bonuses.ConstructCreditBonus(17));
        game.Play(seconds: 1);
        if (vipPoints < 10) Watch("Watch");
        if (game.CanTap("OK")) Press("OK");
        if (fate == "taken and killed")
        {
            Press("Take it");
            game.Play(seconds: 2);
            Saves.SaveToFile(false);
        }
        if (fate == "minimised and killed") game.World.Pause();
        KillAndRestart();
        // A gift not yet taken is offered again after the restart, with its 17 credits already in
        // the purse. One that was taken is neither shown nor paid again.
        Assert.Equal((17, fate != "taken and killed"), (Credits, game.Sees("17 credits")));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_video_that_was_watched_pays_though_the_game_is_closed_in_front_of_it(bool isMinimisedAndKilled)
    {
        Arrives(A.Player(level: 30));
        Scene.ShowAdPopup(Bonuses.ConstructCreditBonus(17));
        game.Play(seconds: 1);
        Press("Watch");
        // Stops when the video has been watched but its card still covers the game, so the reward
        // has not been collected by any tap.
        game.PlayUntil(() => Scenes.Find<AdCard>() is { IsWatched: true });
        if (isMinimisedAndKilled)
        {
            game.World.Pause();
            KillAndRestart();
        }
        else
        {
            // Closes the game in the regular way. The field must then hold the new game, since the
            // helpers go on using it.
            game.Dispose();
            game = Start();
        }
        Assert.Equal(17, Credits);
    }

    [Fact]
    public void A_video_doubles_the_idle_gold_once_also_after_a_reload()
    {
        Arrives(A.Player(level: 30));
        Saves.SaveToFile(false);
        // A reload must not leave a second receiver for the reward: the gold would then be doubled
        // twice, or two VIP points given.
        GameStateManager.ReloadGame();
        game.Play(seconds: 8);
        if (game.CanTap("Take it")) Press("Take it");
        game.Leave(TimeSpan.FromHours(2));
        game.PlayUntil(() => Scene.goldPrompt.IsAlive());
        game.Play(seconds: 1);
        // Read before the video, because the same property holds the doubled sum afterwards.
        var plain = Scene.goldPrompt!.HeldBack;
        Watch("Double it");
        Assert.Equal((2 * plain, 1, false), (Scene.goldPrompt.HeldBack, Vip.currentVipPoints, game.CanTap("Double it")));
    }

    void OpenDailyVideos(long vipPoints)
    {
        Arrives(A.Player(level: 80).With(() => Vip.currentVipPoints = vipPoints));
        game.Tap(Scene.dailyAdsButton);
        game.Play(seconds: 1);
    }

    /// <summary>
    /// Watches to the end, unlike SkipVideo, and leaves a second for the reward to arrive.
    /// </summary>
    void Watch(string button)
    {
        Press(button);
        game.WatchVideo();
        game.Play(seconds: 1);
    }
}
