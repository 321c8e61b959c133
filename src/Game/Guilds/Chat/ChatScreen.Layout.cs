namespace Vorniks;

partial class ChatScreen
{
    [Template("Hud/Guilds/Chat/ChatScreen")]
    static Widget Layout(ChatScreen screen) => screen.Page(
        screen.list = new ScrollList
        {
            Content =
            [
                new Widget("LoadMore")
                {
                    Height = 120,
                    Children =
                    [
                        screen.loadMoreBtn = new Button("GUILD_CHAT_MORE", Hue.Violet)
                        {
                            Width = 400, MinHeight = 108, Label = { Style = Theme.Label }, Pressed = screen.OnRequestMoreMessages,
                        },
                        screen.loadMoreImage = new BusyMarker(40),
                    ],
                },
                screen.msgContainer = new Column { Gap = 12 },
                screen.pinnedEntries = new Column { Gap = 12 },
            ],
        },
        new Row
        {
            Name = "NewMessage", Gap = Theme.SmallGap,
            Children =
            [
                new Pressable("Profile")
                {
                    Anchor = Anchor.Centre, Pressed = screen.OnProfilePressed,
                    Children = [screen.playerAvatar = new ProfileAvatarView(128)],
                },
                screen.messageInput = new TextInput("GUILD_CHAT_HINT")
                {
                    Grow = 1, Height = 116, MaxLength = ChatMessage.Longest,
                    Changed = _ => screen.OnEditMessageEnded(), Submitted = _ => screen.OnSendMessage(),
                },
                screen.sendMessageButton = new Button("GUILD_CHAT_SEND", Hue.Green)
                {
                    MinWidth = 260, Interactable = false, Pressed = screen.OnSendMessage,
                },
            ],
        });

    static Widget CreateNotificationBox(string text) => new()
    {
        Background = Theme.Inset, Anchor = Anchor.Centre, Margin = (90, 4), Padding = (34, 16, 34, 18),
        Children = [new Paragraph(null, Theme.Caption) { Name = "Text", Text = text.TrimEnd() }],
    };

    static ListRow CreateActionBox(string icon, string text, Action callback) => new()
    {
        Selected = true,
        Children =
        [
            new Picture(icon, 116),
            new Paragraph { Text = text, Grow = 1, Align = TextAlign.Left },
            new Button("OK_TEXT", Hue.Green) { Name = "SeeButton", Width = 230, MinWidth = 0, Pressed = callback },
        ],
    };
}
