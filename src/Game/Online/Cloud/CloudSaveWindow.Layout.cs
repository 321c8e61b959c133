namespace Vorniks;

partial class CloudSaveWindow
{
    [Template("Hud/CloudSaveWindow")]
    static Widget Layout(CloudSaveWindow screen) => new Window("CLOUD_SAVE_TITLE")
    {
        Panel = { Width = Theme.ScreenWidth },
        Content =
        [
            screen.loginParent = screen.LoginLayout(),
            screen.enabledParent = screen.EnabledLayout(),
            screen.conflictParent = screen.ConflictLayout(),
            screen.placeNote = new Paragraph("CLOUD_SAVE_ON_THIS_COMPUTER", Theme.Caption),
        ],
    };

    Column LoginLayout()
    {
        codeField = new TextInput("CLOUD_CODE_HINT") { Height = Theme.ButtonHeight, MaxLength = 32, Submitted = _ => OnButtonClick(true) };
        return Stack(
            new RewardBurst { Children = [new Picture("hud/cloud", Theme.HugeIcon)] },
            new Paragraph("CLOUD_SAVE_LOGIN_TEXT", Theme.Message),
            codeEntry = new Panel(Theme.Inset) { Children = [new Paragraph("CLOUD_CODE_ASK", Theme.Caption), codeField] },
            Answers("NO_TEXT", "CLOUD_SAVE_SIGN_IN", Hue.Green));
    }

    Column EnabledLayout() => Stack(
        new Picture("hud/cloud", Theme.HugeIcon),
        timestamp = new Label(Theme.Heading) { Colour = Theme.Neon },
        codeDisplay = new Panel(Theme.Inset)
        {
            Children =
            [
                new Paragraph("CLOUD_CODE_INFO", Theme.Caption),
                code = new Label(Theme.Heading) { Colour = Theme.Highlight },
                new ButtonRow(
                    revealButton = new Button("CLOUD_CODE_SHOW", Hue.Violet) { Pressed = OnRevealCode },
                    new Button("CLOUD_CODE_COPY", Hue.Violet) { Pressed = OnCopyCode }),
            ],
        },
        new Paragraph("CLOUD_SAVE_ENABLED_TEXT", Theme.Message),
        Answers("NO_TEXT", "CLOUD_SAVE_SIGN_OUT", Hue.Red));

    Column ConflictLayout()
    {
        localSave = new SaveCard("CLOUD_SAVE_KEEP_LOCAL", "hud/friend", chosen: () => OnButtonClick(false));
        remoteSave = new SaveCard("CLOUD_SAVE_USE_REMOTE", "hud/cloud", chosen: () => OnButtonClick(true));
        return Stack(
            new Paragraph("CLOUD_SAVE_CONFLICT_TEXT", Theme.Message),
            new Row { Gap = Theme.Gap, Children = [localSave, remoteSave] });
    }

    ButtonRow Answers(string noKey, string yesKey, Hue yesHue) =>
        new(new Button(noKey) { Pressed = Close }, new Button(yesKey, yesHue) { Pressed = () => OnButtonClick(true) });

    static Column Stack(params SceneObject[] parts) => new() { Gap = Theme.LargeGap, Children = parts };
}
