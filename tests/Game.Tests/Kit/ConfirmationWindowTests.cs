/*
 * Tests a single confirmation window on a bare canvas: how it answers, when it ignores input, and
 * how it queues further messages. Answers are gathered in a list, so a missing, doubled or wrong
 * one shows up in the comparison. Most tests start with Open, which waits until the window accepts
 * input, and let time pass after a tap so that it can close.
 */
namespace Vorniks.Tests;

public sealed class ConfirmationWindowTests : OnACanvas
{
    readonly List<bool> answers = [];
    readonly ConfirmationWindow window;

    public ConfirmationWindowTests()
    {
        // The sounds are counted below, so the volume is set and the sound started before the
        // window exists.
        Game.soundVolume = 3;
        Sound.InitSound();
        window = Templates.Instantiate<ConfirmationWindow>("Hud/ConfirmationWindow", canvas);
    }

    /// <summary>
    /// With a handler, OK makes no sound of its own, hence the 0. The other ways out make one each.
    /// </summary>
    [Theory]
    [InlineData(true, "OK", true, 0)]
    [InlineData(false, "Yes", true, 1)]
    [InlineData(false, "No", false, 1)]
    [InlineData(false, "hud/close", false, 1)]
    [InlineData(false, "beside", false, 1)]
    [InlineData(false, "back", false, 1)]
    public void Every_way_out_answers_once_and_closes(bool infoOnly, string way, bool answer, int sounds)
    {
        Open(infoOnly, answers.Add);
        Assert.Equal((infoOnly, !infoOnly, !infoOnly), (game.CanTap("OK"), game.CanTap("Yes"), game.CanTap("No")));

        if (way == "back") game.Back();
        else if (way == "beside") game.Tap(new Vector2(0, 10));
        else game.Tap(way);
        // A second answer while the window is still closing must not reach the handler.
        window.OnNOButton();
        Assert.True(window.IsModalWindowActive());
        game.Play(seconds: .5);

        Assert.Equal([answer], answers);
        Assert.False(window.IsModalWindowActive());
        Assert.Equal(sounds, Sounds.Silent.Played.Count());
    }

    [Fact]
    public void Without_a_handler_OK_makes_the_sound_itself()
    {
        Open(infoOnly: true, null);
        game.Tap("OK");
        Assert.Single(Sounds.Silent.Played);
    }

    [Fact]
    public void Neither_a_tap_while_it_opens_nor_one_on_its_text_answers()
    {
        window.ShowWithTitle("Title", "Really?", infoOnly: false, answers.Add);
        // No time has passed since the window was shown, so both this and the back key come too
        // early and must be ignored.
        window.OnYESButton();
        game.Back();
        game.Play(seconds: .5);
        game.Tap(window.textContents);
        game.Tap(window.textTitle);
        Assert.Empty(answers);
    }

    [Fact]
    public void Messages_wait_their_turn_each_once_and_a_second_question_is_refused()
    {
        Open(infoOnly: false, answers.Add);
        // Refused, because a question is already open. Its handler must not be called.
        window.ShowWithTitle("Other", "Sell all?", infoOnly: false, _ => Assert.Fail());
        window.ShowWithTitle("Error", "No connection", infoOnly: true, answers.Add);
        // The same message is already waiting, so this copy is dropped along with its handler. The
        // next one is dropped too, because its text is on the screen now.
        window.ShowWithTitle("Error", "No connection", infoOnly: true, _ => Assert.Fail());
        window.ShowWithTitle("Title", "Really?", infoOnly: true, _ => Assert.Fail());
        window.ShowWithTitle("Error", "Guild is full", infoOnly: true);

        foreach (var (text, button) in new[] { ("Really?", "No"), ("No connection", "OK"), ("Guild is full", "OK") })
        {
            Assert.True(game.Sees(text));
            game.Tap(button);
            game.Play(seconds: 1);
        }
        // False comes from "No" and true from the first "No connection". "Guild is full" has no
        // handler and adds nothing.
        Assert.Equal([false, true], answers);
        Assert.False(window.IsModalWindowActive());
    }

    [Theory, InlineData(true, "OK"), InlineData(false, "Yes")]
    public void What_its_own_handler_asks_for_comes_next(bool infoOnly, string button)
    {
        // The handler runs while its own window is being answered, so the new message has to wait
        // for the closing and then open, whether it is a question or not.
        Open(infoOnly: false, _ => window.ShowWithTitle("Again", "Sure?", infoOnly, answers.Add));
        game.Tap("Yes");
        game.Play(seconds: 1);

        Assert.True(game.Sees("Sure?"));
        game.Tap(button);
        Assert.Equal([true], answers);
    }

    [Fact]
    public void The_back_key_closes_only_the_window_in_front()
    {
        var screen = Shown(new Window("LOCKED"));
        Open(infoOnly: false, answers.Add);

        game.Back();
        game.Play(seconds: .5);
        // The first press leaves the screen behind untouched, and the second one closes it.
        Assert.Equal((true, false), (screen.Active, window.IsModalWindowActive()));
        game.Back();
        game.Play(seconds: .5);
        Assert.False(screen.Active);
    }

    void Open(bool infoOnly, Action<bool>? handler)
    {
        window.ShowWithTitle("Title", "Really?", infoOnly, handler);
        // Input is ignored while the window opens, so a test that tapped without this pause would
        // get no answer.
        game.Play(seconds: .5);
    }
}
