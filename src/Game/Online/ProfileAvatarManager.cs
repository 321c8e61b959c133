namespace Vorniks;

/// <summary>All portraits, and which of them the player has. So far it only keeps those that are won.</summary>
public sealed class ProfileAvatarManager
{
    /// <summary>The unlocked portraits, as the saved game named them.</summary>
    public readonly List<SaveInfo> saveData = [];

    readonly List<ProfileAvatar> avatars = [];

    public List<SaveInfo> ComputeSaveData() => saveData;

    public ProfileAvatar? GetAvatar(string? id, bool doFallback) => avatars.Find(avatar => avatar.id == id);

    public void LoadUnlockableAvatars() => avatars.AddRange(
        CSVLoader.LoadMultiple("GameDesign/portraits").Select(row => new ProfileAvatar { id = row["portrait_name"] ?? "" }));

    public void LoadArmorAvatars() { }
    public void UpdateUnlockStatus() { }

    public List<ProfileAvatar> GetAvatarsForCategory(ProfileAvatar.Category category, bool lockedOnly) => [];

    public void Unlock(BonusObject bonusObject)
    {
        if (!saveData.Exists(saved => saved.id == bonusObject.inventoryItemId)) saveData.Add(new() { id = bonusObject.inventoryItemId });
    }

    public sealed class SaveInfo
    {
        public string id = "";
        public bool viewed;
    }
}
