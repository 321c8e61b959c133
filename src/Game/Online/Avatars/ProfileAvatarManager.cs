using static Vorniks.ProfileAvatar;

namespace Vorniks;

/// <summary>All portraits, and which of them the player has unlocked.</summary>
public sealed class ProfileAvatarManager
{
    public const string defaultAvatar = "Generic Armor 1";

    /// <summary>The unlocked avatars, always up to date. Avatars that this version of the game does not know are kept, too.</summary>
    public readonly List<SaveInfo> saveData = [];

    readonly List<ProfileAvatar> armorAvatars = [], avatars = [];

    /// <param name="owner">The observers are removed when this owner ends.</param>
    public ProfileAvatarManager(Owner owner)
    {
        owner.Observe("objectUnlocked", OnObjectUnlocked);
        owner.Observe("legendaryCollected", OnLegendaryCollected);
    }

    public void LoadUnlockableAvatars()
    {
        var unlockRules = CSVLoader.LoadMultiple("GameDesign/portraits");
        foreach (var (name, sprite) in SpriteList.LoadSpriteDictionary("SpriteLists/avatars_unlockables"))
        {
            var rule = unlockRules.Last(row => row["portrait_name"] == name);
            var category = rule.IntValue("legendary") == 1 ? Category.LegendaryChest
                : rule.IntValue("missions") == 1 ? Category.Mission
                : rule.IntValue("bundles") == 1 ? Category.Bundle
                : Category.Unusued;
            avatars.Add(new() { category = category, id = name, picture = sprite });
        }
    }

    public void LoadArmorAvatars()
    {
        var sprites = SpriteList.LoadSpriteDictionary("SpriteLists/guildAvatars");
        foreach (var armour in Inventory.armors)
        {
            if (sprites.TryGetValue(armour.ItemId + "_avatar", out var sprite))
                armorAvatars.Add(new() { id = armour.ItemId, picture = sprite, hasLegendaryFrame = armour.isLegendary });
            else Log.Warning("[ProfileAvatarManager] Cannot find avatar for armor: " + armour.ItemId);
        }
    }

    /// <summary>
    /// Call this after the saved game has been read. The portrait of an armour stays unlocked even if the player no longer has the armour.
    /// </summary>
    public void UpdateUnlockStatus()
    {
        foreach (var avatar in GetAllAvatars())
        {
            var saved = Saved(avatar.id);
            (avatar.unlocked, avatar.viewed) = (saved != null, saved?.viewed == true);
        }
        foreach (var avatar in armorAvatars)
            if (Inventory.GetInventoryItemOfType(avatar.id, ItemType.Armor)?.IsUnlocked == true) MarkUnlocked(avatar);
    }

    public List<SaveInfo> ComputeSaveData() => saveData;

    /// <summary>
    /// Returns the avatar with this id. The portrait of an armour gets the legendary frame if the id has the legendary prefix. For an
    /// unknown id, this returns the default avatar or, if <paramref name="doFallback"/> is false, a placeholder with the default avatar's
    /// id and no picture.
    /// </summary>
    public ProfileAvatar GetAvatar(string? id, bool doFallback) =>
        Find(id) ?? (doFallback ? Find(defaultAvatar) : null) ?? new() { id = defaultAvatar };

    /// <summary>True if this is a portrait that a reward can unlock.</summary>
    public bool IsPortrait(string? id) => avatars.Exists(avatar => avatar.id == id);

    public List<ProfileAvatar> GetAvatarsForCategory(Category category, bool lockedOnly) =>
        GetAllAvatars().FindAll(avatar => avatar.category == category && !(lockedOnly && avatar.unlocked));

    public List<ProfileAvatar> GetAllAvatars() => [.. armorAvatars, .. avatars];

    public void Unlock(BonusObject obj)
    {
        if (obj.bonusType != BonusType.ProfilePortrait) Log.Warning("[ProfileAvatarManager] Cannot consume this bonus object here.");
        else if (Find(obj.inventoryItemId) is not { } avatar)
            Log.Warning("[ProfileAvatarManager] Could not find avatar of id : " + obj.inventoryItemId);
        else if (avatar.category == Category.Armor) Log.Warning("[ProfileAvatarManager] Armor avatars don't get unlocked this way.");
        else if (avatar.unlocked) Log.Warning($"[ProfileAvatarManager] Portrait {avatar.id} was already unlocked.");
        else MarkUnlocked(avatar);
    }

    public void SetViewed(ProfileAvatar avatar)
    {
        foreach (var same in armorAvatars.Concat(avatars).Where(other => other.id == avatar.id)) same.viewed = true;
        Saved(avatar.id)?.viewed = true;
    }

    ProfileAvatar? Find(string? id)
    {
        var isLegendary = id?.StartsWith(LegendaryPrefix, StringComparison.Ordinal) == true;
        var plain = isLegendary ? id![LegendaryPrefix.Length..] : id;
        return armorAvatars.Find(avatar => avatar.id == plain) is { } armour
            ? armour with { hasLegendaryFrame = isLegendary }
            : avatars.Find(avatar => avatar.id == plain);
    }

    SaveInfo? Saved(string id) => saveData.Find(saved => saved.id == id);

    void MarkUnlocked(ProfileAvatar avatar)
    {
        avatar.unlocked = true;
        if (Saved(avatar.id) == null) saveData.Add(new() { id = avatar.id });
    }

    ProfileAvatar? AvatarOfSender(Notification note) =>
        note.sender is Armor armour ? armorAvatars.Find(avatar => avatar.id == armour.ItemId) : null;

    void OnObjectUnlocked(Notification note)
    {
        if (AvatarOfSender(note) is { } avatar) MarkUnlocked(avatar);
    }

    void OnLegendaryCollected(Notification note)
    {
        if (AvatarOfSender(note) is not { } avatar) return;
        avatar.hasLegendaryFrame = true;
        if (Game.avatarId != avatar.id) return;
        Game.avatarId = avatar.GetID();
        Login.RequestUpdateProfile(callGuildRefresh: true);
    }

    public sealed class SaveInfo
    {
        public string id = "";
        public bool viewed;
    }
}
