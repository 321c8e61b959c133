namespace Vorniks;

/// <summary>The guild's page of the boss hunt. There is nothing to show yet.</summary>
public sealed class ChallengeScreen : Component
{
    public bool adViewInProgress;

    public void OnAdVideoWatched() { }
}
