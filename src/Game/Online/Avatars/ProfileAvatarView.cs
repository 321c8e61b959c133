namespace Vorniks;

/// <summary>An avatar in its frame, for every screen that shows a player. It can be filled anew, as rows of a list are.</summary>
public sealed class ProfileAvatarView : Pressable
{
    readonly TierFrame frame;
    readonly Widget locked, selected, newMarker;

    public ProfileAvatarView(float size = Theme.CellSize) : base("ProfileAvatar")
    {
        // Until it has a callback, a tap belongs to the row or button around it.
        (Anchor, IgnoresPointer) = (Anchor.Centre, true);
        frame = Add(new TierFrame(size: size) { Padding = size * .07f });
        locked = frame.Add(new Picture("hud/lock", size * .36f) { Floats = true, Anchor = Anchor.BottomRight, Active = false });
        selected = frame.Add(new Picture("ui/radio", size * .38f)
        {
            Floats = true, Anchor = Anchor.TopRight, Margin = -size * .1f, Active = false,
            Children = [new Picture("hud/check", size * .36f)],
        });
        newMarker = frame.Add(new Label(Theme.SmallLabel, "NEW_MARKER")
        {
            Floats = true, Anchor = Anchor.AcrossBottom, Margin = (0, 0, 0, -14), Upper = true, Colour = Theme.Highlight, Active = false,
        });
    }

    public ProfileAvatar item { get; set; } = new() { id = ProfileAvatarManager.defaultAvatar };

    /// <summary>As large as the parent, if that has a width of its own.</summary>
    public static ProfileAvatarView Spawn(Widget parent) => parent.Add(new ProfileAvatarView(parent.Width / 1.1f ?? Theme.CellSize));

    /// <summary>One of the player's collection: locked unless he has it.</summary>
    public void Populate(ProfileAvatar item, Action<ProfileAvatarView>? callback, bool isSelected, bool displayNew)
    {
        Show(item, isLocked: !item.unlocked, displayNew);
        SetSelected(isSelected);
        if (!item.unlocked || callback == null) return;
        IgnoresPointer = false;
        Pressed = () => callback(this);
    }

    /// <summary>What somebody wears. It has no padlock: whether this player owns it too is beside the point.</summary>
    public void Populate(string? avatarId, bool displayNew = false)
    {
        Show(Graphics.avatars.GetAvatar(avatarId, doFallback: true), isLocked: false, displayNew);
        SetSelected(false);
    }

    public void SetSelected(bool isSelected) => selected.Active = isSelected;

    protected override void OnStateChanged() => frame.Follow(this);

    void Show(ProfileAvatar avatar, bool isLocked, bool displayNew)
    {
        item = avatar;
        IgnoresPointer = true;
        Pressed = null;
        frame.Picture.Sprite = avatar.picture;
        frame.Legendary = avatar.hasLegendaryFrame;
        frame.Tier = avatar.category switch
        {
            ProfileAvatar.Category.Armor => 1,
            ProfileAvatar.Category.Mission => 3,
            ProfileAvatar.Category.Bundle => 4,
            _ => 5,
        };
        Graphics.SetGreyscaleSprite(frame.Picture, isLocked);
        (locked.Active, frame.Opacity) = (isLocked, isLocked ? .55f : 1);
        newMarker.Active = displayNew && avatar is { unlocked: true, viewed: false };
        if (newMarker.Active) Graphics.avatars.SetViewed(avatar);
    }
}
