namespace Vorniks;

// The player's own portrait. Tapping it opens the window to choose another.
partial class InventoryScreen
{
    Pressable avatarButton = null!;
    ProfileAvatarView avatarImage = null!;

    public void OnChooseAvatar()
    {
        Sound.PlayInterfaceTapSound();
        Enabled = false;
        ProfileImagePicker.Spawn(Game.nickname, Game.avatarId, OnProfileChanged);
    }

    void OnProfileChanged(string newName, string newArmorId, Sprite? newImage)
    {
        Enabled = true;
        if (newName == Game.nickname && newArmorId == Game.avatarId) return;
        (Game.nickname, Game.avatarId) = (newName, newArmorId);
        avatarImage.Populate(newArmorId);
        Login.RequestUpdateProfile(callGuildRefresh: true);
    }

    void ShowAvatarButton(bool isShown)
    {
        avatarButton.Active = isShown;
        if (isShown) avatarImage.Populate(Game.avatarId);
    }

    Pressable AvatarLayout() => avatarButton = new Pressable("Avatar")
    {
        Anchor = Anchor.TopRight, Margin = (0, 14, 164, 0), Active = false, Pressed = OnChooseAvatar,
        Children =
        [
            avatarImage = new ProfileAvatarView(200),
            new Picture("hud/edit", Theme.Icon) { Floats = true, Anchor = Anchor.BottomLeft, Margin = -14 },
        ],
    };
}
