namespace Vorniks;

public enum BubbleKind
{
    /// <summary>White, its tail at the lower left.</summary>
    Speech,
    OthersChat,

    /// <summary>Its tail at the lower right.</summary>
    OwnChat,

    /// <summary>Without a tail.</summary>
    Notice,
}

/// <summary>As large as its words, which wrap at the room it is given.</summary>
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
        // In a chat the free side tells who speaks.
        Margin = (Anchor == Anchor.Right ? 140 : 6, 6, Anchor == Anchor.Left ? 140 : 6, kind == BubbleKind.Notice ? 12 : 34);
        Label = Add(new Paragraph(key, Theme.DarkBody) { Align = Anchor == Anchor.Centre ? TextAlign.Centre : TextAlign.Left });
    }

    public Label Label { get; }
}
