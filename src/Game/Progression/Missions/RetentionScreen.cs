namespace Vorniks;

/// <summary>The road of missions and the calendar of fugitives, each on a tab.</summary>
public sealed partial class RetentionScreen : Popup
{
    /// <summary>The lists open this many rows past the current one, so that most of the screen shows what is ahead.</summary>
    const int LookAhead = 2;

    public Tab fugitiveButton = null!;
    public Widget fugitiveParent = null!;

    Tab missionsButton = null!;
    Badge missionNotification = null!, fugitiveNotification = null!;
    LongList<MissionEntryView> missionList = null!;
    LongList<FugitiveEntryView> fugitiveList = null!;
    RecoveryNote bossRecovers = null!;
    List<Fugitive> days = [];
    int today;

    /// <summary>Null unless it is open.</summary>
    public static RetentionScreen? Instance => Shared.Find<RetentionScreen>();

    /// <summary>Today's row; null while it is out of sight.</summary>
    public FugitiveEntryView? activeFugitive => fugitiveList.RowAt(today);

    /// <summary>True while the screen opens or closes, and nothing on it is in its final place.</summary>
    public bool IsMoving => window.IsAnimating;

    public static RetentionScreen? Spawn(bool fugitiveOn)
    {
        if (Instance.IsAlive())
        {
            Log.Warning("[RetentionScreen] Shouldn't have multiple instances. Will not spawn.");
            return null;
        }
        var screen = Templates.Instantiate<RetentionScreen>("Hud/Retention/RetentionScreen", Scene.uiRoot);
        // After the fight with a fugitive, this screen opens by itself. It must ignore taps that were still meant for the fugitive.
        if (fugitiveOn) screen.fugitiveButton.IsOn = screen.window.OpensByItself = true;
        else screen.ShowMissions();

        // The chest of a caught fugitive stays in front of this screen.
        foreach (var chest in Scene.modalWindowList.OfType<OpenChestScreen>())
            if (chest.IsModalWindowActive()) chest.Object.SetAsLastSibling();
        return screen;
    }

    public void OnMissionsTapped(bool active) => Choose(active, missionList, ShowMissions);

    public void OnFugitiveTapped(bool active) => Choose(active, fugitiveParent, ShowFugitives);

    protected override void OnOpened()
    {
        Shared.Set(this);
        days = [.. Fugitives.entries.OfType<Fugitive>()];
        today = Fugitives.GetCurrent() is { } current ? days.IndexOf(current) : days.Count - 1;

        if (Game.IsFeatureUnlocked("fugitive")) return;
        (fugitiveButton.Interactable, fugitiveButton.Icon.Sprite) = (false, "hud/lock");
        fugitiveButton.Label.Bind("UNLOCK_LEVEL", Game.GetFeatureUnlockLevel("fugitive"));
    }

    protected override void OnFrame(float seconds)
    {
        if (Scene.RefusesWithoutNetwork())
        {
            Scene.DestroyModalWindow(this);
            return;
        }
        missionNotification.Count = Missions.unclaimedMissions;
        fugitiveNotification.Active = Fugitives.CanPlay();
    }

    protected override void OnDestroyed()
    {
        if (Shared.Find<GameplayScene>()?.tutorialPointer is { Visible: true, tutorialName: Lesson.FugitiveFail } hand) hand.Hide();
    }

    void Choose(bool active, Widget page, Action show)
    {
        if (!active) return;
        if (page.Active)
        {
            Close();
            return;
        }
        if (!IsMoving) Sound.PlayInterfaceTapSound();
        show();
    }

    void ShowMissions()
    {
        missionList.Active = true;
        fugitiveParent.Active = false;
        window.Title.Key = "MISSIONS_TITLE";
        missionList.Count = Missions.missions.Count;

        // The list opens at the first unclaimed reward, because the badge has told the player that there is one. If there is none, the list
        // opens at the next mission.
        var first = Missions.missions.FindIndex(mission => mission.state == Mission.State.Completed || mission == Missions.currentMission);
        missionList.JumpTo(first < 0 ? missionList.Count : first + LookAhead);
    }

    void ShowFugitives()
    {
        missionList.Active = false;
        fugitiveParent.Active = true;
        window.Title.Key = "FUGITIVES_TITLE";
        bossRecovers.Refresh();
        bossRecovers.Active &= Fugitives.CanPlay();
        fugitiveList.Count = days.Count;
        fugitiveList.JumpTo(today + LookAhead);
    }
}
