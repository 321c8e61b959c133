namespace Vorniks;

// A derived window puts its own layout together from the same parts:
//   window.Dialog("CHEST", window.Message(), new Picture(...), new ButtonRow(window.NoButton(), window.YesButton("STORE_BUY")))
partial class ConfirmationWindow
{
    [Template("Hud/ConfirmationWindow")]
    [Template("Hud/EvolveDetailsWindow")]
    static Widget Layout(ConfirmationWindow window) => window.Dialog(
        null, window.Message(minHeight: 220), new ButtonRow(window.NoButton(), window.YesButton(), window.OkButton()));

    /// <summary>Creates the frame, hidden and connected to this component.</summary>
    protected Window Dialog(string? titleKey, params SceneObject[] content)
    {
        frame = new Window(titleKey) { Active = false, Content = content, Dismissed = OnCloseButton, AnimationComplete = ShowNext };
        textTitle = frame.Title;
        return frame;
    }

    protected Label Message(string? key = null, float minHeight = 0) =>
        textContents = new Paragraph(key, Theme.Message) { MinHeight = minHeight, Margin = (Theme.Gap, 0) };

    protected Button OkButton(string key = "OK_TEXT") => buttonOK = new Button(key, Hue.Green) { Width = 460, Pressed = OnOKButton };

    protected Button YesButton(string key = "YES_TEXT", PriceTag? price = null) =>
        buttonYES = new Button(key, Hue.Green) { Price = price, Pressed = OnYESButton };

    protected Button NoButton(string key = "NO_TEXT") => buttonNO = new Button(key) { Pressed = OnNOButton };
}
