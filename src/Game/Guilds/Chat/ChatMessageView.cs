namespace Vorniks;

/// <summary>
/// A member's message in a speech bubble beside the member's avatar: the player's own on the right, all others on the left.
/// </summary>
public sealed class ChatMessageView : Row
{
    const string StrangersAvatar = "Generic Armor 1";

    readonly ChatMessage cm;
    readonly ProfileAvatarView avatar = new(128) { Anchor = Anchor.Bottom };
    readonly Label nickname = new(Theme.DarkName) { Rich = false };
    readonly Label role = new(Theme.DarkCaption);

    public ChatMessageView(ChatMessage cm)
    {
        this.cm = cm;
        var bubble = new SpeechBubble(kind: IsOwn ? BubbleKind.OwnChat : BubbleKind.OthersChat) { Gap = 4 };
        bubble.Label.Rich = false;
        // A server may accept longer messages, but a single message must not fill the screen.
        bubble.Label.Text = cm.message is { Length: > 2 * ChatMessage.Longest } ? OutsideText.Plain(cm.message, 2 * ChatMessage.Longest)
            : cm.message?.ReplaceLineEndings(" ") ?? "";
        bubble.Add(new Row { Gap = 16, Children = [nickname, role] }).SetAsFirstSibling();

        var room = new Widget { Grow = 1, Children = [bubble] };
        Gap = 6;
        Children = IsOwn ? [room, avatar] : [avatar, room];
        ShowSpeaker();
    }

    bool IsOwn => cm.userId == Arena.userID;

    /// <summary>Shows the sender's current name, avatar and role, or the name from the message if the sender has left the guild.</summary>
    public void ShowSpeaker()
    {
        var member = Guilds.activeGuild?.GetMemberById(cm.userId);
        nickname.Text = OutsideText.Name(IsOwn ? Game.nickname : member?.nickname ?? cm.userName);
        if (IsOwn) nickname.Colour = Theme.OwnName;
        avatar.Populate(IsOwn ? Game.avatarId : member?.armorId ?? StrangersAvatar);
        role.Text = member == null ? Locale.GetString("GUILD_ROLE_LEAVER") : Guild.RoleAsString(member.role);
    }
}
