namespace Vorniks;

/// <summary>The tab with the guild's chat and, below the messages, boxes for everything that is waiting for the player.</summary>
public sealed partial class ChatScreen : IGuildSubScreen
{
    /// <summary>If the list is scrolled this close to its end, it follows new messages.</summary>
    const float NearTheEnd = 240;
    const float SecondsOfPatience = 10;

    ScrollList list = null!;
    Column msgContainer = null!;
    ProfileAvatarView playerAvatar = null!;
    TextInput messageInput = null!;
    Button sendMessageButton = null!, loadMoreBtn = null!;
    BusyMarker loadMoreImage = null!;

    Guild guild = null!;
    ChatChannel? chat;
    bool fullChatDownloaded, requestingMoreMessages;

    /// <summary>
    /// True while the list scrolls to its end by itself. New messages then keep it scrolling, even if the end is still far away.
    /// </summary>
    bool isGliding;

    /// <summary>The window for changing the player's name and avatar, while it is open.</summary>
    public ModalWindow? profileEditor { get; private set; }

    public override void Bind(GuildScreen parent)
    {
        base.Bind(parent);
        guild = parent.guild;
        guild.Initialize();
        chat = guild.chat!;
        MarkAsRead(recount: true);
        chat.onMessageAdded += OnNewMessage;
        chat.onPreviousPageLoaded += OnPreviousMessagesLoaded;
        guild.onMembersChanged += ShowSpeakers;
        foreach (var element in chat.elements) SpawnEntry(element);
        ShowLoadMore(isWaiting: chat.elements.Count == 0);
        if (chat.elements.Count == 0) StartRoutine(AwaitFirstLines());

        playerAvatar.Populate(Game.avatarId);
        WatchWhatWaits();
        list.ScrollPosition = 0;
    }

    public void OnSendMessage()
    {
        var text = messageInput.Text;
        messageInput.Focus();
        if (string.IsNullOrWhiteSpace(text)) return;
        Sound.PlayInterfaceTapSound();
        chat!.PushMessage(text, failed: () => OnMessageLost(text));
        Analytics.SendGuildChatSentEvent(text);
        messageInput.Text = "";
        OnEditMessageEnded();
    }

    public void OnEditMessageEnded() => sendMessageButton.Interactable = messageInput.Text != "";

    public void OnRequestMoreMessages() => StartRoutine(LoadOlder());

    public void OnProfilePressed()
    {
        Sound.PlayInterfaceTapSound();
        profileEditor = ProfileImagePicker.Spawn(Game.nickname, Game.avatarId, OnProfileChanged);
    }

    public void OnProfileChanged(string newName, string newArmorId, Sprite? newImage)
    {
        if ((newName, newArmorId) != (Game.nickname, Game.avatarId))
        {
            (Game.nickname, Game.avatarId) = (newName, newArmorId);
            Login.RequestUpdateProfile(true);
        }
        profileEditor = null;
        if (!this.IsAlive()) return;
        playerAvatar.Populate(newArmorId);
        ShowSpeakers();
    }

    /// <summary>Adds the element's row at the end of the list.</summary>
    public Widget? SpawnEntry(IChatElement? element)
    {
        fullChatDownloaded |= element is ChatSentinel;
        Widget? row = element switch
        {
            ChatMessage message => new ChatMessageView(message),
            ChatSentinel => CreateNotificationBox(Locale.GetString("GUILD_CHAT_SENTINEL")),
            ChatGuildActivity activity => CreateNotificationBox(activity.GetMessage()),
            ChatBossHuntTierChange change => CreateNotificationBox(change.GetMessage(guild)),
            ChatBossHuntEvent win => CreateNotificationBox(win.GetMessage()),
            ChatGuildGift gift => CreateNotificationBox(gift.GetMessage()),
            ChatBossHuntStarted start => CreateNotificationBox(start.GetMessage()),
            _ => null,
        };
        if (row == null) Log.Warning("[ChatScreen] Unhandled element type.");
        else msgContainer.Add(row);
        return row;
    }

    protected override void OnFrame(float seconds) => MarkAsRead(recount: false);

    protected override void OnDestroyed()
    {
        if (chat == null) return;
        chat.onMessageAdded -= OnNewMessage;
        chat.onPreviousPageLoaded -= OnPreviousMessagesLoaded;
        guild.onMembersChanged -= ShowSpeakers;
        StopWatchingWhatWaits();
    }

    // Messages carry the server's time, and its clock may be a little ahead. The last message must still count as read.
    void MarkAsRead(bool recount)
    {
        var now = Clock.UtcNow;
        chat?.SetLastSeenStamp(chat.elements is [.., var last] && last.timestamp > now ? last.timestamp : now, recount);
    }

    void OnNewMessage(IChatElement element)
    {
        MarkAsRead(recount: false);
        KeepingTheEndInView(() =>
        {
            SpawnEntry(element)?.Pop(from: .85f);
            if (!requestingMoreMessages) ShowLoadMore(isWaiting: false);
        }, always: element is ChatMessage { userId: var sender } && sender == Arena.userID);
    }

    // Called if a message could not be sent. The text goes back into the input field, unless the player is already typing the next message.
    void OnMessageLost(string text)
    {
        var notice = Locale.GetString("GUILD_CHAT_NOT_SENT", OutsideText.Yellow(OutsideText.Plain(text, ChatMessage.Longest)));
        if (!this.IsAlive())
        {
            Scene.confirmationWindow.ShowWithTitle(Locale.GetString("GUILD_ERROR_TITLE"), notice, infoOnly: true);
            return;
        }
        Sound.PlayInterfaceErrorSound();
        KeepingTheEndInView(() => msgContainer.Add(CreateNotificationBox(notice)).Pop(from: .85f), always: true);
        if (messageInput.Text == "") messageInput.Text = text;
        OnEditMessageEnded();
    }

    void OnPreviousMessagesLoaded(List<IChatElement> messages)
    {
        // The older messages are added at the top. Keeping the distance from the end of the list leaves the messages that the player is
        // reading in place.
        list.LayOutNow();
        var fromEnd = list.Range - list.Distance;
        foreach (var element in Enumerable.Reverse(messages)) SpawnEntry(element)?.SetAsFirstSibling();
        fullChatDownloaded |= messages.Count == 0;
        ShowLoadMore(isWaiting: false);
        list.LayOutNow();
        list.Distance = list.Range - fromEnd;
    }

    IEnumerator<Wait> LoadOlder()
    {
        Sound.PlayInterfaceTapSound();
        requestingMoreMessages = true;
        ShowLoadMore(isWaiting: true);
        yield return Wait.For(chat!.FetchPreviousMessages());
        requestingMoreMessages = false;
        ShowLoadMore(isWaiting: false);
    }

    IEnumerator<Wait> AwaitFirstLines()
    {
        yield return Wait.RealSeconds(SecondsOfPatience);
        if (!requestingMoreMessages) ShowLoadMore(isWaiting: false);
    }

    void ShowLoadMore(bool isWaiting)
    {
        loadMoreImage.Active = isWaiting;
        loadMoreBtn.Active = !isWaiting && !fullChatDownloaded;
        loadMoreBtn.Parent!.Active = isWaiting || !fullChatDownloaded;
    }

    void ShowSpeakers()
    {
        foreach (var bubble in msgContainer.Children.OfType<ChatMessageView>()) bubble.ShowSpeaker();
    }

    void KeepingTheEndInView(Action change, bool always = false)
    {
        list.LayOutNow();
        var follows = always || isGliding && list.IsMoving || list.Range - list.Distance < NearTheEnd;
        change();
        isGliding = follows;
        if (follows) list.GlideTo(float.MaxValue);
    }
}
