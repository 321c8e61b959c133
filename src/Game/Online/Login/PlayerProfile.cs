namespace Vorniks;

/// <summary>A player's profile, as the back end sends it.</summary>
public class PlayerProfile
{
    public string userID { get; set; } = "";
    public string nickname { get; set; } = "";
    public DateTime lastSeen { get; set; }
    public int maxLevel { get; set; }

    /// <summary>The id of the player's avatar.</summary>
    public string armorId { get; set; } = "";

    /// <exception cref="InvalidDataException">The id, the name or the avatar is missing.</exception>
    public virtual void FromJSON(JsonData data)
    {
        if (!data.Has("avatar_armour_id") || !data.Has("name")) throw new InvalidDataException("A profile lacks its name or avatar.");
        armorId = data["avatar_armour_id"].Text ?? armorId;
        userID = data.NeedText("player_id");
        // Names are shown in rich text, where "<" would begin a tag.
        nickname = data["name"].Text?.Replace("<", "") ?? nickname;

        lastSeen = data["last_active"].HttpDate ?? default;
        if (lastSeen == default) Log.Warning("[PlayerProfile] Cannot parse last seen: " + data["last_active"]);
        maxLevel = data["max_level"].Int ?? 0;
        if (data["max_level"].Int == null) Log.Warning("[PlayerProfile] Cannot get max level: " + data["max_level"]);
    }
}
