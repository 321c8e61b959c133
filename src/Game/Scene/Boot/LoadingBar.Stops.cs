/*
 * Halts the boot and puts a window over the loading screen. Each public method first sets
 * IsHalted, which stops the loading and hides the progress, and then adds its message. After a
 * failure or a second start the player can only quit; only AskForNewGame has a way back, through
 * the action its caller hands in.
 */
namespace Vorniks;

// Messages that interrupt the start of the game.
partial class LoadingBar
{
    /// <summary>Says why the game cannot start. The player can only quit.</summary>
    public void ShowFailure(Exception? cause = null)
    {
        IsHalted = true;
        // Any other cause, and null too, gets the same general notice; the exception itself is not
        // shown.
        if (cause is NewerSaveException) OldVersionPopup.Spawn(Object).LeavesOnlyQuitting();
        else Object.Add(Notice("BOOT_FAILED_TITLE", "BOOT_FAILED", "BOOT_FAILED_HELP", QuitButton()));
    }

    public void ShowAlreadyRunning()
    {
        IsHalted = true;
        Object.Add(Notice("ALREADY_RUNNING_TITLE", "ALREADY_RUNNING", "ALREADY_RUNNING_HELP", QuitButton()));
    }

    public void AskForNewGame(Action agreed)
    {
        IsHalted = true;
        // Declared before it is assigned because Agree, which the button needs while the window is
        // being built, refers to it. Agree runs only on a press, when the window exists.
        Window question = null!;
        question = Object.Add(Notice("SAVE_TITLE", "SAVE_UNREADABLE", "SAVE_UNREADABLE_HELP", new ButtonRow(
            new Button("CLOSE_TEXT") { Pressed = World.Current.Quit },
            new Button("SAVE_NEW_GAME", Hue.Green) { Pressed = Agree })));

        void Agree()
        {
            question.Destroy();
            // Loading is switched on again before the action runs, so that the steps it starts
            // follow each other without waiting.
            IsHalted = false;
            agreed();
        }
    }

    // While the game loads, its steps follow each other without waiting. That must stop while the player reads a message.
    bool IsHalted
    {
        set
        {
            World.Current.IsLoading = !value;
            World.Current.Backdrop = picture;
            progress.Active = !value;
        }
    }

    /// <summary>
    /// Dismissing the window quits the game, so a tap on the shade beside it must not count as
    /// dismissal.
    /// </summary>
    static Window Notice(string titleKey, string textKey, string helpKey, Widget answers) => new(titleKey)
    {
        ShadeDismisses = false,
        Dismissed = World.Current.Quit,
        Content = [new Paragraph(textKey, Theme.Message), new Paragraph(helpKey, Theme.Caption), answers],
    };

    static Button QuitButton() => new("CLOSE_TEXT") { Width = 460, Pressed = World.Current.Quit };

    [Sample("Boot: already running")]
    static void AlreadyRunning() => Templates.Instantiate<LoadingBar>().ShowAlreadyRunning();

    [Sample("Boot: unreadable save")]
    static void Unreadable() => Templates.Instantiate<LoadingBar>().AskForNewGame(() => { });

    [Sample("Boot: newer save")]
    static void NewerSave() => Templates.Instantiate<LoadingBar>().ShowFailure(new NewerSaveException());

    [Sample("Boot: after a damaged save", "SAVE_DAMAGED"), Sample("Boot: after a damaged purse", "PURSE_DAMAGED")]
    static void Damaged(string notice) =>
        A.Player(level: 30).With(() => Saves.PendingNotices.Enqueue(notice)).Plays();
}
