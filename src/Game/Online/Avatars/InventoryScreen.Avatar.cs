namespace Vorniks;

// The player's own portrait, which leads to the picker.
partial class InventoryScreen
{
    Pressable avatarButton = null!;
    ProfileAvatarView avatarImage = null!;

    public void OnChooseAvatar()
    {
        SoundManager.Instance.PlayInterfaceTapSound();
        Enabled = false;
        ProfileImagePicker.Spawn(GameManager.Instance.nickname, GameManager.Instance.avatarId, OnProfileChanged);
    }

    void OnProfileChanged(string newName, string newArmorId, Sprite? newImage)
    {
        Enabled = true;
        var game = GameManager.Instance;
        if (newName == game.nickname && newArmorId == game.avatarId) return;
        (game.nickname, game.avatarId) = (newName, newArmorId);
        avatarImage.Populate(newArmorId);
        LoginManager.Instance.RequestUpdateProfile(callGuildRefresh: true);
    }

    void ShowAvatarButton(bool isShown)
    {
        avatarButton.Active = isShown;
        if (isShown) avatarImage.Populate(GameManager.Instance.avatarId);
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
