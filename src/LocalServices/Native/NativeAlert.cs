namespace Vorniks.LocalServices;

/// <summary>A message or a question that does not come from the game. Its texts are shown without translation or markup.</summary>
public sealed class NativeAlert : Overlay
{
    Label message = null!;
    Button positive = null!, negative = null!;
    Action<bool> answered = null!;

    /// <param name="answered">Called with true for the positive button, and with false if the alert is closed in any other way.</param>
    public static void Show(DialogConfig config, Action<bool> answered)
    {
        var alert = Templates.Instantiate<NativeAlert>();
        alert.answered = answered;
        (alert.window.Title.Text, alert.message.Text) = (config.title, config.message);
        (alert.positive.Text, alert.negative.Text) = (config.pos_btn_label, config.neg_btn_label);
        alert.negative.Active = config.neg_btn_label != "";
    }

    protected override void OnFrame(float seconds)
    {
        base.OnFrame(seconds);
        if (Shared.Find<GameplayScene>() is { GoesOnAlone: true }) Answer(false);
    }

    void Answer(bool isPositive) => CloseThen(() => answered(isPositive));

    [Template("Outside/NativeAlert")]
    static Widget Layout(NativeAlert alert) => alert.Over(new Window
    {
        Title = { Rich = false },
        Dismissed = () => alert.Answer(false),
        Content =
        [
            alert.message = new Paragraph(style: Theme.Message) { MinHeight = 220, Rich = false },
            new ButtonRow(
                alert.negative = new Button { Pressed = () => alert.Answer(false) },
                alert.positive = new Button(hue: Hue.Green) { Pressed = () => alert.Answer(true) }),
        ],
    });

    [Sample("Outside: alert")]
    static void Question()
    {
        A.Player().Plays();
        Show(new("Test Device", "This device is currently registered as a test device on Kestrune's system", "Ok", ""), _ => { });
    }
}
