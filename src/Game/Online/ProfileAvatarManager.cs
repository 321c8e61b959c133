namespace Vorniks;

/// <summary>All portraits, and which of them the player has. It knows none yet.</summary>
public sealed class ProfileAvatarManager
{
    public ProfileAvatar? GetAvatar(string? id, bool doFallback) => null;
}
