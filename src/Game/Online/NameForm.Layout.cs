/*
 * Builds the window of the name form and stores the window, the text field and the button in the
 * fields that the rest of the class reads and changes. Typing leads to OfferConfirmation, leaving
 * the field to OnEditEnded, and submitting takes the same path as pressing the button.
 */
namespace Vorniks;

partial class NameForm
{
    [Template("Hud/NameForm")]
    static Widget Layout(NameForm form) => form.window = new Window("NAME_FORM_TITLE")
    {
        CloseButton = { Active = false },
        Dismissed = () => form.nameText.Refuse(),
        Content =
        [
            new Picture("hud/friend", Theme.HugeIcon),
            new Paragraph("NAME_FORM_TEXT", Theme.Message),
            form.nameText = new TextInput("NAME_FORM_HINT")
            {
                Height = Theme.ButtonHeight, MaxLength = MostLetters,
                Changed = form.OfferConfirmation, EditEnded = form.OnEditEnded, Submitted = _ => form.OnConfirmButton(),
            },
            new Widget
            {
                Height = Theme.ButtonHeight,
                Children =
                [
                    new Label(Theme.Caption, "NAME_FORM_TYPE"),
                    form.continueButton = new Button("NAME_FORM_OK", Hue.Green) { Width = 560, Pressed = form.OnConfirmButton },
                ],
            },
        ],
    };

    /// <summary>
    /// The second text is longer than the 16 letters of MostLetters, so it tries the field at its
    /// limit.
    /// </summary>
    [Sample("Name form: empty", ""), Sample("Name form: longest name", "WWWWWWWWWWWWWWWWWWWW")]
    static void Asked(Headless game, string typed)
    {
        // AskingTutorial stays null until the start tutorial reaches InputNickname, so the
        // tutorials must not be done yet.
        A.Player(tutorialsDone: false).With(() => Cheats.Instance.skipIntro = true).Plays();
        while (AskingTutorial == null) Game.startGameTutorial!.AdvanceTutorial();
        game.Play(seconds: 1);
        game.Type(typed);
        game.Play(seconds: .5);
    }
}
