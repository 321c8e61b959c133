namespace Vorniks;

partial class MultiplayerManager
{
    /// <summary>Gives the player a new identity, which the back end does not know yet. The caller must save the game.</summary>
    public void RegenerateUserId() => (userID, userToken) = (Guid.NewGuid().ToString(), CommonUtils.MakeSecret());
}
