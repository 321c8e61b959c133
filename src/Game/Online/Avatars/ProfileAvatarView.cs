namespace Vorniks;

/// <summary>
/// An avatar in its frame, for every screen that shows a player. It can be reused for another avatar, as the rows of a list are.
/// </summary>
public sealed class ProfileAvatarView : Pressable
{
    readonly TierFrame frame;
    readonly Widget locked, selected, newMarker;

    public ProfileAvatarView(float size = Theme.CellSize) : base("ProfileAvatar")
    {
        // Without a callback, taps go to the row or button around the avatar.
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

    /// <summary>Fits the new view into the parent, if that has a fixed width.</summary>
    public static ProfileAvatarView Spawn(Widget parent) => parent.Add(new ProfileAvatarView(parent.Width / 1.1f ?? Theme.CellSize));

    /// <summary>Shows an avatar from the player's collection, with a padlock if the player has not unlocked it.</summary>
    public void Populate(ProfileAvatar item, Action<ProfileAvatarView>? callback, bool isSelected, bool displayNew)
    {
        Show(item, isLocked: !item.unlocked, displayNew);
        SetSelected(isSelected);
        if (!item.unlocked || callback == null) return;
        IgnoresPointer = false;
        Pressed = () => callback(this);
    }

    /// <summary>Shows the avatar that any player uses. It never gets a padlock, even if it is not unlocked in this game.</summary>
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
