/*
 * Scripts the intro and builds its screen: Story lists the actors' entrances page by page, and
 * Layout makes the canvas that the pages play on. Layout fills the fields pages, cue and dots,
 * which ShowPage and PauseAnimation use, so it has to run before either of them. The length of
 * Story sets both the number of dots and the tap that ends the intro.
 */
using static Vorniks.Entrance;

namespace Vorniks;

partial class Intro
{
    // Which actor enters when, page by page. The title of each page's drawing says what the page is about.
    static readonly Entrance[][] Story =
    [
        [Pop(1, .2f), Pop(2, .5f), Pop(3, .8f), Pop(4, 1.1f), Top(5, 1.5f), Pop(6, 2.1f)],
        [Pop(1, .2f), Bottom(2, .7f) with { Rattles = true }, Top(3, 1.2f), Left(4, 1.7f).Thud()],
        [
            Pop(1, 0).Thud("nuke_explosion"), Left(5, .1f), From(2, .3f, 640, 1190), From(3, .45f, 640, 1190),
            From(4, .6f, 640, 1190).Thud("bounty_attack"), Right(6, 1.1f),
        ],
        [Top(1, .2f).Thud(), Top(2, .6f).Thud(), Top(3, 1).Thud(), Top(4, 1.5f).Thud(), Pop(5, 1.9f), Left(6, 2.4f), Right(7, 2.7f)],
        [Fade(1, 0), Fade(2, .3f), From(3, 1, 680, 1380).Thud("perk_unlocked")],
        [Left(1, .1f), Top(2, .5f).Thud(), From(3, 1.3f, 870, 1400), Left(4, 2)],
        [Right(1, .1f).Thud("bounty_attack"), Left(2, .8f), Left(4, 1), From(3, 1.5f, 452, 1800).Thud("gunshot_common_1")],
    ];

    [Template("Intro/Intro")]
    static Canvas Layout(Intro intro)
    {
        var arrow = new Picture("hud/arrow_right") { Width = Theme.LargeIcon, Height = Theme.LargeIcon };
        // The first and last keys are both 0 and the last falls on the clip's length of .9
        // seconds, so the loop restarts without a jump.
        var toAndFro = Animate.X(arrow, (0, 0), (.45f, 24, Ease.InOutSine), (.9f, 0, Ease.InOutSine));
        var nudge = new Clip("nudge", .9f) { Loops = true, Curves = [toAndFro] };
        arrow.AddComponent(new ClipPlayer(nudge) { Default = nudge.Name });
        // One dot for each entry of Story, in the same order, because ShowPage lights the dot at
        // the index of the page.
        intro.dots = [.. Story.Select(_ => new Picture("ui/page_dot") { Width = 36, Height = 36 })];
        return new()
        {
            Z = -90,
            Children =
            [
                new Block(Theme.Ink),
                intro.pages = new Widget { Masks = true },
                new Row { Anchor = Anchor.Bottom, Offset = new(0, 56), Gap = Theme.Gap, Children = intro.dots },
                intro.cue = new Widget { Anchor = Anchor.BottomRight, Offset = new(-64, 24), Children = [arrow] },
                new TapArea("Intro") { Touched = _ => intro.OnTap() },
            ],
        };
    }

    [Sample("Intro: page 1", 1), Sample("Intro: page 2", 2), Sample("Intro: page 3", 3), Sample("Intro: page 4", 4)]
    [Sample("Intro: page 5", 5), Sample("Intro: page 6", 6), Sample("Intro: page 7", 7)]
    static void Page(Headless game, int number)
    {
        A.Player(tutorialsDone: false).Plays();
        // OnTap ignores a tap while a page still plays, so the loop has to watch the index and not
        // count taps. The number starts at 1 and the index at 0: for page 3 it stops at index 2.
        var intro = Scenes.Find<Intro>()!;
        while (intro.currentAnimIndex < number - 1) game.Tap("Intro");
        game.PlayUntil(() => intro.paused);
        game.Play(seconds: .5);
    }
}
