namespace Vorniks;

static class TutorialSamples
{
    [Sample("Tutorial: the first monster")]
    static void FirstMonster(Headless game)
    {
        A.Player(tutorialsDone: false).With(() => Cheats.Instance.skipIntro = true).Plays();
        while (!GameplayScene.Instance.tutorialPointer.Visible)
        {
            game.Tap(Vector2.Zero);
            game.Play(seconds: 1);
        }
    }

    [Sample("Tutorial: a stage that is too hard")]
    static void Wall(Headless game)
    {
        A.Player(level: 60, stage: 4, items: [("skip_levels_artefact", 1)]).Learning("restartHelper").Plays();
        game.Play(seconds: 1.5);
    }

    [Sample("Tutorial: a hand in each quarter")]
    static void Quarters(Headless game)
    {
        A.Player().Plays();
        foreach (var point in (Vector2[])[new(-5.4f, -10), new(.01f, -6), new(-.01f, 3.5f), new(5.6f, 10.6f)])
        {
            var hand = GameplayScene.Instance.LoadUITemplate<Pointer>("Hud/Pointer", active: false, modal: false);
            hand.ShowWithMessage("TUT_SPECIAL_RULE", stopAnimation: false);
            hand.SetPosition(point);
        }
        game.Play(seconds: .4);
    }
}
