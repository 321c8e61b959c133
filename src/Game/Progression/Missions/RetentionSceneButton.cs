namespace Vorniks;

/// <summary>
/// The button beside the battle that opens the missions. It shows the level of the next mission, and how many rewards and fugitives are
/// waiting.
/// </summary>
public sealed class RetentionSceneButton : FeatureButton
{
    Watched<int> shownLevel;

    public RetentionSceneButton() : base("hud/missions", "MISSIONS") { }

    protected override void OnFrame(float seconds)
    {
        if (Scene.Loading) return;
        var waiting = Missions.unclaimedMissions + (Fugitives.CanPlay() ? 1 : 0);
        SetNotifications(waiting);
        Glows = waiting > 0;

        var level = Missions.currentMission?.unlockLevel ?? 0;
        if (!shownLevel.Changes(level)) return;
        ShowsState = level > 0;
        label.Bind("LEVEL_SHORT", level);
    }
}
