using Vorniks.LocalServices;

namespace Vorniks.Tests;

/// <summary>Checks that a hint appears beside the thing that it is about, alone, and only for a while.</summary>
public sealed class HintTests : HudTest
{
    [Fact]
    public void The_words_of_a_hint_cover_no_text_and_no_number() => SampleTests.CheckEverySample(CheckWords, "*hint:*", "Tutorial:*");

    [Fact]
    public void The_words_of_a_hint_touch_its_hand_or_are_joined_to_it() => SampleTests.CheckEverySample((sample, game, faults) =>
    {
        sample.Open(game);
        game.Play(seconds: .5);
        foreach (var hand in Sight.Hands)
        {
            if (hand.Object.FindBelow<SpeechBubble>() is not { ActiveInHierarchy: true } words) continue;
            List<Rect> rest = [.. hand.Object.FindAll<Picture>().Where(picture => picture.ActiveInHierarchy).Select(picture => picture.WorldBounds)];
            for (List<Rect> joined = [words.WorldBounds]; joined.Count > 0; rest.RemoveAll(joined.Contains))
                joined = rest.FindAll(part => joined.Exists(other => other.Outside(1).Overlaps(part)));
            if (rest.Count > 0) faults.Add($"\"{words.Label.ShownText}\" stands alone");
        }
    }, "*hint:*", "Tutorial:*");

    [Theory, InlineData("dailyAds"), InlineData("objectUpgraded"), InlineData("evolution")]
    public void A_hint_that_is_not_followed_rests_for_a_while(string lesson)
    {
        Fights(Pupil(lesson));
        Tutorials.HideNewBundlePrompt();
        Tutorials.evolveTutorialPending = lesson == "evolution";
        game.PlayUntil(HintShows, atMostSeconds: 5);
        game.Play(seconds: 10);
        Assert.True(HintShows());
        game.Play(seconds: 10);
        Assert.Empty(Sight.Hands);

        for (var time = 0; time < 3; time++)
        {
            game.Play(seconds: 100);
            Assert.Empty(Sight.Hands);
            // A reward from a boss may have completed the lesson.
            Tutorials.tutorialStatus.Remove(lesson);
            game.PlayUntil(HintShows, atMostSeconds: 30);
            game.PlayUntil(() => !HintShows(), atMostSeconds: 20);
        }

        bool HintShows() => Sight.Hands.Any(hand => hand.tutorialName == lesson);
    }

    [Fact]
    public void A_hint_that_others_interrupt_rests_as_often()
    {
        Fights(Pupil("objectUpgraded", "dailyAds"));
        Tutorials.HideNewBundlePrompt();
        var secondsSeen = 0;
        for (var second = 0; second < 10 * 60; second++)
        {
            Inventory.totalGold = second / 8 % 2 == 0 ? 1e12 : 0;
            Tutorials.tutorialStatus.Remove("objectUpgraded");
            game.Play(seconds: 1);
            if (Sight.Hands.Any(hand => hand.tutorialName == "objectUpgraded")) secondsSeen++;
        }
        Assert.InRange(secondsSeen, 45, 90);
    }

    [Theory, InlineData("Weapons"), InlineData("Armour")]
    public void Perks_are_not_taught_to_a_player_who_has_already_seen_them(string tab)
    {
        Fights(A.Player(level: 30, items: [("Fire Weapon 1", 1)]).Learning("perks_tutorial"));
        game.Tap(tab);
        game.Play(seconds: 1);
        Assert.True(Tutorials.TutorialPending("perks_tutorial"));
        game.Tap("Info");
        game.Play(seconds: 1);
        Assert.True(game.Sees("Perks"));
        game.Back();
        game.Play(seconds: 1);
        Assert.False(Tutorials.TutorialPending("perks_tutorial"));
    }

    [Fact]
    public void The_lesson_about_weapons_continues_on_their_tab_even_after_its_hint_has_ended()
    {
        Fights(Pupil("objectUpgraded"));
        Tutorials.HideNewBundlePrompt();
        game.PlayUntil(() => Sight.Hands.Any(), atMostSeconds: 5);
        game.Play(seconds: 20);
        Assert.Empty(Sight.Hands);
        game.Tap("Weapons");
        game.PlayUntil(() => game.Sees("Tap the price"), atMostSeconds: 3);
    }

    [Fact]
    public void A_hint_that_is_ignored_makes_room_for_the_next()
    {
        Fights(Pupil("dailyAds", "evoSkillTree").Evolved(points: 1, mutagen: 1));
        game.PlayUntil(() => Sight.Hands.Any(hand => hand.tutorialName == "dailyAds"), atMostSeconds: 5);
        game.PlayUntil(() => Sight.Hands.Any(hand => hand.tutorialName == "evoSkillTree"), atMostSeconds: 60);
    }

    [Fact]
    public void A_brief_hint_that_was_cut_short_again_and_again_still_comes()
    {
        Fights(Pupil());
        Tutorials.HideNewBundlePrompt();
        for (var time = 0; time < 6; time++)
        {
            Tutorials.evolutionHelperTutorialPending = true;
            game.PlayUntil(() => Sight.Hands.Contains(Scene.evolutionPointer), atMostSeconds: 20);
            game.Play(seconds: 4);
            Assert.True(Scene.evolutionPointer.Object.FindBelow<SpeechBubble>() is { ActiveInHierarchy: true });
            Scene.ShowInfo("OFFER", "EXIT_PROMPT");
            game.Play(seconds: 1);
            game.Back();
        }
    }

    [Theory, InlineData("evolution"), InlineData("newBundle")]
    public void A_hint_that_was_followed_comes_again_when_there_is_something_new(string lesson)
    {
        Fights(Pupil());
        Tutorials.HideNewBundlePrompt();
        for (var time = 0; time < 8; time++)
        {
            if (lesson == "evolution") Tutorials.evolveTutorialPending = true;
            else Tutorials.ShowNewBundlePrompt();
            game.PlayUntil(() => Sight.Hands.Any(hand => hand.tutorialName == lesson), atMostSeconds: 40);
            game.Play(seconds: 10);
            game.Tap(lesson == "evolution" ? "Evolve" : "Store");
            game.Play(seconds: 1);
            game.Back();
            game.Play(seconds: 1);
        }
    }

    [Fact]
    public void A_second_bundle_prompt_does_not_delay_a_lesson()
    {
        Fights(Pupil());
        Tutorials.ShowNewBundlePrompt();
        game.PlayUntil(() => Sight.Hands.Any(), atMostSeconds: 5);
        game.PlayUntil(() => !Sight.Hands.Any(), atMostSeconds: 20);
        Tutorials.ShowNewBundlePrompt();
        Tutorials.tutorialStatus["dailyAds"] = false;
        game.PlayUntil(() => Tutorials.GetCurrentTutorial() == "dailyAds", atMostSeconds: 35);
    }

    [Fact]
    public void No_hand_contradicts_the_advice_after_a_defeat()
    {
        Fights(Pupil());
        Tutorials.HideNewBundlePrompt();
        Tutorials.evolveTutorialPending = true;
        game.PlayUntil(() => Sight.Hands.Any(), atMostSeconds: 5);
        Run.FailLevel();
        game.PlayUntil(() => game.Labels.Any(label => label.Key == "DEFEAT_TITLE"), atMostSeconds: 10);
        game.Step();
        Assert.Empty(Sight.Hands);
        game.PlayUntil(() => Sight.Hands.Any(), atMostSeconds: 10);
        Assert.DoesNotContain(game.Labels, label => label.Key == "DEFEAT_TITLE");
    }

    [Theory, InlineData("perks_tutorial"), InlineData("objectUpgraded")]
    public void A_lesson_whose_gold_is_spent_holds_back_no_other(string lesson)
    {
        Fights(Veteran(level: 40).With(() => (Inventory.GetInventoryItem("Fire Weapon 1")!.isUnlocked, Inventory.totalGold) = (true, 1e9))
            .Learning(lesson, "Focus"));
        game.PlayUntil(() => Tutorials.GetCurrentTutorial() == lesson, atMostSeconds: 3);
        Inventory.totalGold = 0;
        game.Step(3);
        Assert.Equal("Focus", Tutorials.GetCurrentTutorial());
        Assert.True(Tutorials.TutorialPending(lesson));
    }

    [Theory, InlineData("gem"), InlineData("artefact")]
    public void A_fused_gem_and_an_artefact_also_count_as_growth_after_a_defeat(string growth)
    {
        Fights(Veteran().With(() => (Inventory.totalGold, Inventory.GetGem(GemType.Power, 1)!.stackSize) = (1e12, 3)));
        Run.FailLevel();
        Assert.True(Tutorials.hasToGrow);
        if (growth == "gem") Inventory.MakeThisGem(Inventory.GetGem(GemType.Power, 2)!);
        else Inventory.artefacts[0].Collect();
        Assert.False(Tutorials.hasToGrow);
    }

    static DescribedPlayer Pupil(params string[] lessons) => Veteran(level: 130).InPeace().With(() => Inventory.totalGold = 1e12).Learning(lessons);

    static void CheckWords(Sample sample, HeadlessGame game, HashSet<string> faults)
    {
        // The list of missions fills its window, so the hint's words have to cover a row there.
        if (sample.Name == "Tutorial: the tab of the fugitives") return;
        sample.Open(game);
        game.Play(seconds: .5);
        var front = Scene.uiRoot.Children.OfType<Window>().LastOrDefault(window => window.Active);
        foreach (var hand in Sight.Hands)
        {
            if (hand.Object.FindBelow<SpeechBubble>() is not { ActiveInHierarchy: true } words) continue;
            var area = words.WorldBounds.Inside(.1f);
            faults.UnionWith(game.Labels
                .Where(label => !label.IsWithin(hand.Object) && label.IsWithin(front ?? Scene.uiRoot) && area.Overlaps(label.WorldBounds))
                .Where(label => label.Key != "INVENTORY_NOT_FOUND")
                .Select(label => $"\"{words.Label.ShownText}\" covers \"{label.ShownText}\""));
        }
    }
}
