namespace Vorniks;

partial class MultiplayerManager
{
    /// <summary>Makes the player somebody new to the back end. The caller saves.</summary>
    public void RegenerateUserId() => (userID, userToken) = (Guid.NewGuid().ToString(), CommonUtils.MakeSecret());
}
