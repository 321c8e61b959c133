namespace Vorniks;

/// <summary>All portraits, and which of them the player has. It knows none yet.</summary>
public sealed class ProfileAvatarManager
{
    /// <summary>The unlocked portraits, as the saved game named them.</summary>
    public readonly List<SaveInfo> saveData = [];

    public List<SaveInfo> ComputeSaveData() => saveData;

    public ProfileAvatar? GetAvatar(string? id, bool doFallback) => null;

    public void LoadUnlockableAvatars() { }
    public void LoadArmorAvatars() { }
    public void UpdateUnlockStatus() { }

    public List<ProfileAvatar> GetAvatarsForCategory(ProfileAvatar.Category category, bool lockedOnly) => [];
    public void Unlock(BonusObject bonusObject) { }

    public sealed class SaveInfo
    {
        public string id = "";
        public bool viewed;
    }
}
