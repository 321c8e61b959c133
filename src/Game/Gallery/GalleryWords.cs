/*
 * Stacks samples of the text styles above a small chat that talks to nobody: what is typed ends up
 * in its own list and goes no further. The send button and submitting the input both lead to Send,
 * which adds a bubble, scrolls to it and empties the input.
 */
namespace Vorniks;

/// <summary>The styles of text, and a chat to type in.</summary>
sealed class GalleryWords : Panel
{
    readonly TextInput input = new("GALLERY_TYPE") { Grow = 1, MaxLength = 140 };
    readonly ScrollList chat = new()
    {
        Content =
        [
            new SpeechBubble("GALLERY_NOTICE", BubbleKind.Notice),
            new SpeechBubble("WEAPON_DESCRIPTION_1"),
            new SpeechBubble(kind: BubbleKind.OthersChat) { Label = { Text = "Кто-нибудь видел мой вантуз? Он был заряжен!" } },
            new SpeechBubble("WEAPON_DESCRIPTION_2", BubbleKind.OwnChat),
        ],
    };

    public GalleryWords()
    {
        Add(new Label(Theme.Banner, "GALLERY_BANNER") { Upper = true });
        Add(new NumberLabel(Theme.BigNumber) { Value = 48_200 });
        Add(new Label(Theme.Title, "WEAPON_NAME_1"));
        Add(new Label(Theme.Heading) { Text = "Grand Gooper · Большой слизнемёт" });
        Add(new Paragraph("GALLERY_RICH"));
        Add(new Paragraph("FEATURE_LOCKED_NETWORK", Theme.Caption));
        Add(new Panel(Theme.Inset) { Grow = 1, Padding = Theme.Padding, Children = [chat] });
        Add(new Row { Gap = Theme.Gap, Children = [input, new IconButton("hud/chat", Hue.Green) { Pressed = Send }] });
        input.Submitted = _ => Send();
    }

    void Send()
    {
        // Just the empty text is held back; a single space counts as a message.
        if (input.Text == "") return;
        // Rich is off so that typed tags such as <b> appear as typed. The bubble copies the text
        // before the next line clears it.
        chat.GlideTo(chat.Rows.Add(new SpeechBubble(kind: BubbleKind.OwnChat) { Label = { Rich = false, Text = input.Text } }));
        input.Text = "";
    }
}
