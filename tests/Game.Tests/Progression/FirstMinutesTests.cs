using Kestrune;
using Vorniks.LocalServices;

namespace Vorniks.Tests;

/// <summary>Tests the game of a new player, who starts with an empty folder and knows only what is on the screen.</summary>
public sealed class FirstMinutesTests : SaveFolderTest
{
    static readonly string[] FirstLessons = ["objectUpgraded", "skills", "gems", "perks_tutorial"];

    [Fact]
    public void Tapping_what_is_on_the_screen_leads_through_the_first_lessons()
    {
        using (var game = NewGame())
        {
            PlayAsStranger(game, atMostSeconds: 360, until: () => FirstLessons.All(Tutorials.tutorialStatus.ContainsKey));
            Assert.Empty(game.TakeErrors());
            Saves.SaveToFile(false);
        }

        using var nextDay = NewGame();
        Assert.Equal("Ada", Game.nickname);
        Assert.True(GDPRScreen.Instance == null && Scenes.Find<Intro>() == null && !Game.StartGameTutorialInProgress);
        Assert.DoesNotContain(FirstLessons, Tutorials.TutorialPending);
    }

    [Fact]
    public void The_first_upgrade_comes_within_twenty_seconds_of_the_first_fight()
    {
        using var game = NewGame();
        PlayAsStranger(game, atMostSeconds: 60, until: () => Level.TutorialShowsMonster);
        PlayAsStranger(game, atMostSeconds: 20, until: () => Inventory.currentWeapon.currentLevel > 1);
    }

    [Theory]
    [InlineData("TUTORIAL_2")]
    [InlineData(Tutorial.ShowMonster)]
    [InlineData(Tutorial.InputNickname)]
    [InlineData("TUTORIAL_4")]
    [InlineData(null)]
    public void A_game_that_was_closed_during_the_welcome_goes_on_the_next_day(string? step)
    {
        using (var game = NewGame())
        {
            PlayAsStranger(game, atMostSeconds: 90, until: () => Game.startGameTutorial!.GetCurrentTutorialMessage() == step);
            if (step != null) game.Play(seconds: 3);
        }
        using var nextDay = NewGame();
        PlayAsStranger(nextDay, atMostSeconds: 180, until: () => Game.DisplayLevel >= 2 && Inventory.currentWeapon.currentLevel > 1);
    }

    [Fact]
    public void The_first_monster_stays_dead_if_its_message_is_closed_before_it_has_fallen()
    {
        using var game = Start(A.Player(tutorialsDone: false).With(() => Cheats.Instance.skipIntro = true));
        PlayAsStranger(game, atMostSeconds: 30, until: () => Game.startGameTutorial!.GetCurrentTutorialMessage() == "TUTORIAL_3");
        while (Game.StartGameTutorialInProgress) Game.startGameTutorial!.AdvanceTutorial();
        game.Play(seconds: 4);
        Assert.Equal((1, false), (Game.BountyLevel, Game.bossReached));
    }

    [Fact]
    public void Only_accepting_gets_past_the_consent_and_it_is_asked_once()
    {
        using (var game = NewGame())
        {
            game.Tap("Privacy");
            game.Play(seconds: .5);
            Assert.True(game.Sees("the game sends nothing out"));
            for (var i = 0; i < 3; i++)
            {
                game.Back();
                game.Play(seconds: .5);
            }
            game.Tap(Vector2.Zero);
            game.Play(seconds: .5);
            Assert.True(game.CanTap("Fine by me") && !ConsentHelper.Data.Value && Scenes.Find<Intro>() == null);
        }
        using (var game = NewGame())
        {
            var button = game.Labels.First(label => label.Key == "CONSENT_ACCEPT");
            game.Tap(button);
            game.Tap(button);
            game.Play(seconds: .5);
            Assert.Single(Scenes.Root.FindAll<Intro>());
        }
        using (NewGame()) Assert.True(GDPRScreen.Instance == null && ConsentHelper.Data.Value);
    }

    [Fact]
    public void The_words_after_the_first_fight_outlast_a_player_who_is_still_shooting()
    {
        using var game = Start(A.Player(tutorialsDone: false).With(() => Cheats.Instance.skipIntro = true));
        PlayAsStranger(game, atMostSeconds: 30, until: () => game.Sees("Worth good money"));
        var shownAt = Time.Now;
        PlayAsStranger(game, atMostSeconds: 5, until: () => game.Sees("Who goes there?"));
        Assert.InRange(Time.Now - shownAt, 1.3, 2.5);

        game.Play(seconds: .5);
        game.Type("Ada");
        game.Tap("That's me");
        game.Step(3);
        Assert.False(game.Sees("Worth good money"));
    }

    [Theory]
    [InlineData("  Ada  ", "Ada")]
    [InlineData("Big SHIT 2", "Big **** 2")]
    [InlineData("BigShit", "Big****")]
    [InlineData("Cassandra", "Cassandra")]
    [InlineData("{0}<b>", "{0}<b>")]
    [InlineData("   ", "")]
    public void A_name_is_trimmed_and_made_polite_and_a_blank_is_none(string typed, string nickname)
    {
        using var game = Start(A.Player(tutorialsDone: false).With(() => Cheats.Instance.skipIntro = true));
        PlayAsStranger(game, atMostSeconds: 30, until: () => game.Sees("Who goes there?"));
        game.Play(seconds: .5);
        game.Tap(new Vector2(0, 9));
        game.Back();
        game.Type(typed);
        game.Send(InputEvent.KeyDown(Key.Enter), InputEvent.KeyDown(Key.Enter));
        game.Play(seconds: 1);

        Assert.Equal(nickname, Game.nickname);
        Assert.True(game.Sees(nickname == "" ? "Who goes there?" : $"{nickname}! That will look lovely"));
    }

    [Theory]
    [InlineData("Rate it", true), InlineData("Not now", false)]
    public void The_rating_prompt_takes_either_answer_and_lets_the_battle_go_on(string answer, bool rated)
    {
        using var game = Start(A.Player(level: 5));
        Game.showRatingPrompt = true;
        game.PlayUntil(() => game.Sees("Having fun?"), atMostSeconds: 10);
        game.Play(seconds: 1);
        game.Tap(answer);
        game.Play(seconds: .5);
        Assert.Equal((rated, 1, false), (Game.ratingGiven, Game.ratingScreenShownTimes, Scene.GameplayPaused));
    }

    HeadlessGame NewGame()
    {
        var game = Bare();
        LoadingScene.Begin();
        game.PlayUntil(() => !game.World.IsLoading);
        game.Play(seconds: .5);
        return game;
    }

    // Taps three times a second: where a hand points, on the green button of a window, or otherwise at the monster.
    static void PlayAsStranger(HeadlessGame game, int atMostSeconds, Func<bool> until)
    {
        var (end, lastLed) = (Time.Now + atMostSeconds, Time.Now);
        for (; !until(); game.Step(20))
        {
            if (Time.Now > end) Assert.Fail($"Stuck in front of: {string.Join(" | ", game.Labels.Select(label => label.ShownText))}");
            if (game.Sees("Just start typing")) game.Type("Ada");

            if (Scenes.Root.FindAll<Pointer>().FirstOrDefault(pointer => pointer.Visible) is { } hand)
            {
                if (game.Sees("Drag the gem")) Imitate(game, hand);
                else game.Tap(hand.Tip);
                lastLed = Time.Now;
            }
            else if (Scene.ModalWindowActive() && Scenes.Root.FindAll<Button>().LastOrDefault(IsWayOn) is { } button) game.Tap(button);
            else if (!Scene.inventoryScreen.Visible) game.Tap(Scene.monsterPosition.Position + Vector2.UnitY);
            else if (Time.Now - lastLed > 1) game.Back();
        }

        static bool IsWayOn(Button button) =>
            button is { Hue: Hue.Green, ActiveInHierarchy: true } && Input.ObjectAt(button.Position)?.IsWithin(button) == true;
    }

    // Repeats the drag that the hand shows. Its start and end are known when the hand jumps from the end of its path back to the start.
    static void Imitate(HeadlessGame game, Pointer hand)
    {
        var patience = Time.Now + 3;
        Vector2 end;
        do
        {
            end = hand.Tip;
            game.Step();
        }
        while (Time.Now < patience && Vector2.Distance(end, hand.Tip) < 1);
        game.Drag(hand.Tip, end);
    }
}
