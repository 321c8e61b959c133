namespace Vorniks;

// This is the first thing that a new player sees, so the title picture is behind it.
partial class GDPRScreen
{
    [Template("Hud/GDPRScreen")]
    static Widget Layout(GDPRScreen screen) => new()
    {
        Children =
        [
            screen.titlePicture = new PlaceView("story/loading"),
            screen.window = new Window("CONSENT_TITLE")
            {
                Shade = { Tint = Colour.White with { A = 0 } },
                Panel = { Anchor = Anchor.Bottom, Offset = new(0, 70) },
                CloseButton = { Active = false },
                Dismissed = () => { },
                AnimationComplete = screen.AnimationComplete,
                Content =
                [
                    new Paragraph("CONSENT_TEXT", Theme.Message),
                    new ButtonRow(
                        new Button("TERMS_OF_USE", Hue.Violet) { Pressed = screen.OnViewTermsOfUse },
                        new Button("PRIVACY_POLICY", Hue.Violet) { Pressed = screen.OnViewPrivacyPolicy }),
                    new Button("CONSENT_ACCEPT", Hue.Green) { Height = 170, Icon = "hud/check", Pressed = screen.OnAccept },
                ],
            },
            screen.textPanel = new Window("TERMS_OF_USE")
            {
                Active = false, Tall = true, Dismissed = screen.OnCloseText,
                Content =
                [
                    new Panel(Theme.LightPanel) { Grow = 1, Children = [screen.scrollRect = new ScrollList()] },
                    new Button("CONSENT_BACK") { Width = 460, Pressed = screen.OnCloseText },
                ],
            },
        ],
    };

    /// <summary>A line that does not end like a sentence is shown as a heading.</summary>
    static Paragraph Line(string text) => char.IsPunctuation(text[^1])
        ? new(null, Theme.DarkBody) { Text = text, Align = TextAlign.Left, Margin = (0, 0, Theme.LargeGap, 0) }
        : new(null, Theme.DarkHeading) { Text = text, Align = TextAlign.Left, Margin = (0, Theme.Gap, 0, 0) };

    [Sample("Consent: asked", ""), Sample("Consent: terms", "Terms of use"), Sample("Consent: privacy", "Privacy")]
    static void Asked(Headless game, string document)
    {
        A.Player(tutorialsDone: false).With(() => Saves.gdprAccepted = false).Plays();
        game.Play(seconds: .5);
        if (document != "") game.Tap(document);
        game.Play(seconds: .5);
    }
}
