namespace Vorniks;

public enum BubbleKind
{
    /// <summary>White, with its tail at the lower left.</summary>
    Speech,
    OthersChat,

    /// <summary>Has its tail at the lower right.</summary>
    OwnChat,

    /// <summary>Has no tail.</summary>
    Notice,
}

/// <summary>A bubble that is as large as its words, which wrap at the available width.</summary>
public class SpeechBubble : Column
{
    public SpeechBubble(string? key = null, BubbleKind kind = BubbleKind.Speech)
    {
        (var frame, Anchor) = kind switch
        {
            BubbleKind.OthersChat => ("ui/bubble_chat_other", Anchor.Left),
            BubbleKind.OwnChat => ("ui/bubble_chat_own", Anchor.Right),
            BubbleKind.Notice => ("ui/bubble_notice", Anchor.Centre),
            _ => ("ui/bubble_minion", Anchor.Centre),
        };
        Background = Theme.Frame(frame);
        Padding = (34, 22, 34, 26);
        MinWidth = 160;
        // In a chat, the side that is left free shows who is speaking.
        Margin = (Anchor == Anchor.Right ? 140 : 6, 6, Anchor == Anchor.Left ? 140 : 6, kind == BubbleKind.Notice ? 12 : 34);
        Label = Add(new Paragraph(key, Theme.DarkBody) { Align = Anchor == Anchor.Centre ? TextAlign.Centre : TextAlign.Left });
    }

    public Label Label { get; }
}
