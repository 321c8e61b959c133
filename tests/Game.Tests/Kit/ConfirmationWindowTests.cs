namespace Vorniks.Tests;

public sealed class ConfirmationWindowTests : OnACanvas
{
    readonly List<bool> answers = [];
    readonly ConfirmationWindow window;

    public ConfirmationWindowTests()
    {
        GameManager.Instance.soundVolume = 3;
        SoundManager.Instance.InitSound();
        window = Templates.Instantiate<ConfirmationWindow>("Hud/ConfirmationWindow", canvas);
    }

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
        window.OnYESButton();
        game.Back();
        game.Play(seconds: .5);
        game.Tap(window.textContents);
        game.Tap(window.textTitle);
        Assert.Empty(answers);
    }

    [Fact]
    public void A_second_request_changes_neither_the_question_nor_who_hears_the_answer()
    {
        Open(infoOnly: false, answers.Add);
        window.ShowWithTitle("Other", "No connection", infoOnly: true, _ => Assert.Fail());

        Assert.True(game.Sees("Really?"));
        game.Tap("Yes");
        Assert.Equal([true], answers);
    }

    [Fact]
    public void Its_own_handler_cannot_open_it_again_but_a_later_request_can()
    {
        Open(infoOnly: false, _ => window.ShowWithTitle("Again", "Again", infoOnly: true));
        game.Tap("Yes");
        game.Play(seconds: .5);
        Assert.False(window.IsModalWindowActive());

        Open(infoOnly: true, answers.Add);
        game.Tap("OK");
        Assert.Equal([true], answers);
    }

    [Fact]
    public void The_back_key_closes_only_the_window_in_front()
    {
        var screen = Shown(new Window("LOCKED"));
        Open(infoOnly: false, answers.Add);

        game.Back();
        game.Play(seconds: .5);
        Assert.Equal((true, false), (screen.Active, window.IsModalWindowActive()));
        game.Back();
        game.Play(seconds: .5);
        Assert.False(screen.Active);
    }

    void Open(bool infoOnly, Action<bool>? handler)
    {
        window.ShowWithTitle("Title", "Really?", infoOnly, handler);
        game.Play(seconds: .5);
    }
}
