/*
 * Plays short stretches of the game's tutorials in a headless game, each up to the moment its
 * sample is about. A sample builds a player with A.Player, may set global state inside With,
 * starts the game with Plays and then lets time pass. Led, Evolve and FightBoss end in Lead, which
 * puts away the bundle prompt and has FollowHand tap where the visible hand points. FirstMonster
 * taps by itself, and Quarters places its own hands.
 */
namespace Vorniks;

static class TutorialSamples
{
    [Sample("Tutorial: the first monster")]
    static void FirstMonster(Headless game)
    {
        A.Player(tutorialsDone: false).With(() => Cheats.Instance.skipIntro = true).Plays();
        // Nothing limits the number of rounds: the loop ends only when the pointer shows, so a
        // pointer that stays hidden would hang the sample.
        while (!Scene.tutorialPointer.Visible)
        {
            game.Tap(Vector2.Zero);
            game.Play(seconds: 1);
        }
    }

    [Sample("Tutorial: videos", "dailyAds:0")]
    [Sample("Tutorial: fugitives", "fugitive:0")]
    [Sample("Tutorial: the tab of the fugitives", "fugitive:1")]
    [Sample("Tutorial: today's fugitive", "fugitive:2")]
    [Sample("Tutorial: an ability", "Focus:0")]
    [Sample("Tutorial: evolution points", "evoSkillTree:0")]
    [Sample("Tutorial: choose a tree", "evoSkillTree:1")]
    [Sample("Tutorial: the first node", "evoSkillTree:2")]
    [Sample("Tutorial: a chest in the store", "legendaryChest:0")]
    [Sample("Tutorial: artefacts", "artefacts:0")]
    [Sample("Tutorial: an artefact", "artefacts:1")]
    [Sample("Tutorial: a god", "blessings:0")]
    [Sample("Tutorial: an item for the god", "blessings:1")]
    [Sample("Tutorial: the way to the god", "blessings:2")]
    [Sample("Tutorial: a blessing", "blessings:3")]
    [Sample("Tutorial: a snack for the god", "epicItems:3")]
    static void Led(Headless game, string lessonAndTaps)
    {
        // "evoSkillTree:2" gives the lesson evoSkillTree and 2 taps. A text without a colon, or
        // without a whole number after it, throws.
        var words = lessonAndTaps.Split(':');
        A.Player(level: 130, shards: 5000, stage: 3, items: [("Fire Weapon 3", 30), ("cost_artefact", 1)])
            .Evolved(points: 1, mutagen: 1, bestLevel: 900).With(() =>
            {
                Inventory.totalCatalysts[2] = 3;
                Array.Fill(Inventory.skillPointsAssigned, Game.maxNumberSkillPoints);
            }).Learning(words[0]).Plays();
        Lead(game, taps: int.Parse(words[1]));
    }

    [Sample("Tutorial: evolve")]
    static void Evolve(Headless game)
    {
        A.Player(level: 76).With(() => Inventory.doubleLifeCount = 60).Learning().Plays();
        Tutorials.evolveTutorialPending = true;
        Lead(game, taps: 0);
    }

    [Sample("Tutorial: back to the boss")]
    static void FightBoss(Headless game)
    {
        A.Player(level: 30).Learning(Lesson.FightBoss).With(() => Game.bossReached = true).Plays();
        Scene.UpdateFightButtonVisibility();
        Lead(game, taps: 0);
    }

    [Sample("Tutorial: a hand in each quarter")]
    static void Quarters(Headless game)
    {
        A.Player().Plays();
        // The four sign combinations of x and y. Two points lie only .01 beside x = 0, one on each
        // side, to show the hand just before and after the middle.
        foreach (var point in (Vector2[])[new(-5.4f, -10), new(.01f, -6), new(-.01f, 3.5f), new(5.6f, 10.6f)])
        {
            var hand = Scene.LoadUITemplate<Pointer>(active: false, modal: false);
            hand.ShowWithMessage("TUT_SPECIAL_RULE", stopAnimation: false);
            hand.SetPosition(point);
        }
        game.Play(seconds: .4);
    }

    static void Lead(Headless game, int taps)
    {
        game.Play(seconds: .5);
        Tutorials.HideNewBundlePrompt();
        game.Play(seconds: 2);
        FollowHand(game, taps);
    }

    public static void FollowHand(Headless game, int taps)
    {
        for (; taps > 0; taps--)
        {
            // Looked up again for each tap, because the previous tap may have brought up another
            // hand. First throws when no pointer is visible.
            var hand = Scenes.Root.FindAll<Pointer>().First(pointer => pointer.Visible);
            game.Tap(hand.Tip);
            game.Play(seconds: 1.5);
        }
    }
}
