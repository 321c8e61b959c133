using static Vorniks.ProfileAvatar;

namespace Vorniks;

/// <summary>The window in which players choose an avatar and change their name. However it is closed, the choice is kept.</summary>
public sealed partial class ProfileImagePicker : Popup
{
    TextInput nicknameField = null!;
    ProfileAvatarView currentAvatar = null!;
    Grid owned = null!, missing = null!;
    Divider missingHeading = null!;
    ProfileAvatarView? selected;
    string currentNickname = "", selectedAvatarId = "";
    Action<string, string, Sprite?>? onAvatarSelected;

    /// <param name="onAvatarSelected">
    /// Gets the name, the avatar's id and its picture when the window closes, even if nothing has changed.
    /// </param>
    public static ProfileImagePicker Spawn(string currentNickname, string currentArmorId, Action<string, string, Sprite?>? onAvatarSelected)
    {
        var picker = Open<ProfileImagePicker>();
        picker.currentNickname = currentNickname;
        picker.selectedAvatarId = currentArmorId;
        picker.onAvatarSelected = onAvatarSelected;
        picker.Populate();
        return picker;
    }

    public override void Close()
    {
        if (window.IsAnimating) return;
        OnNicknameEdited();
        base.Close();
        onAvatarSelected?.Invoke(currentNickname, selectedAvatarId, currentAvatar.item.picture);
    }

    void Populate()
    {
        nicknameField.Text = currentNickname;
        currentAvatar.Populate(selectedAvatarId);
        // The few portraits that the player has won come before the many armours.
        foreach (var avatar in Graphics.avatars.GetAllAvatars().OrderBy(avatar => avatar.category == Category.Armor))
        {
            var thumb = (avatar.unlocked ? owned : missing).Add(new ProfileAvatarView(ThumbSize));
            var isSelected = avatar.id == selectedAvatarId || avatar.GetID() == selectedAvatarId;
            thumb.Populate(avatar, OnThumbSelected, isSelected, displayNew: true);
            if (isSelected) selected = thumb;
        }
        missingHeading.Active = missing.Children.Any();
    }

    void OnThumbSelected(ProfileAvatarView thumb)
    {
        Sound.PlayInterfaceTapSound();
        selected?.SetSelected(false);
        thumb.SetSelected(true);
        (selected, selectedAvatarId) = (thumb, thumb.item.GetID());
        currentAvatar.Populate(selectedAvatarId);
        currentAvatar.Pop();
    }

    void OnNicknameEdited()
    {
        if (!string.IsNullOrWhiteSpace(nicknameField.Text)) currentNickname = nicknameField.Text.Trim();
        nicknameField.Text = currentNickname;
    }
}
