namespace Vorniks;

// Settings, news, and the questions about the cloud, reminders and a rating.
partial class GameplayScene
{
    SettingsWindow? madeSettings;

    /// <summary>True while the player has yet to choose between the game on this computer and the one in the cloud.</summary>
    public bool cloudSaveUseRemotePending;

    public SettingsWindow settingsWindow => madeSettings ??= Modal<SettingsWindow>();
    public CloudSaveWindow cloudSaveWindow => field ??= Modal<CloudSaveWindow>();
    public DeepLinkManager deepLinkManager => field ??= Object.AddComponent<DeepLinkManager>();
    public NameForm nameForm => field ??= Modal<NameForm>();

    public void OnSettingsButton()
    {
        Sound.PlayInterfaceTapSound();
        settingsWindow.OnShow();
    }

    public void OnNewsButton()
    {
        Sound.PlayInterfaceTapSound();
        var news = LoadUITemplate<NewsView>(active: true, modal: true);
        news.source = NewsView.Source.InGame;
        news.Populate(News);
    }

    /// <returns>True if a question about cloud save is now open.</returns>
    public bool CheckForCloudSavePrompts()
    {
        if (cloudSaveUseRemotePending)
        {
            cloudSaveWindow.ShowWithDelegate(CloudSaveWindow.Mode.Conflict, OnCloudConflictAnswered);
            return true;
        }

        var isDue = Game.evolutionStage switch
        {
            1 => !Cloud.promptShown1 && Game.BountyLevel >= 16,
            2 => !Cloud.promptShown2 && Game.BountyLevel >= 4,
            _ => false,
        };
        if (Cloud.Enabled || !isDue) return false;

        cloudSaveWindow.ShowWithDelegate(CloudSaveWindow.Mode.Login, OnCloudLoginAnswered);
        if (Cloud.promptShown1) Cloud.promptShown2 = true;
        Cloud.promptShown1 = true;
        return true;
    }

    public void ShowRatingPrompt()
    {
        Modal<RatingPrompt>().Show();
        Game.showRatingPrompt = false;
        Game.ratingScreenShownTimes++;
    }

    public void ShowNotificationsPrompt()
    {
        Modal<NotificationsPrompt>().Show();
        Reminders.ShowNotificationPrompt = false;
    }

    /// <summary>For systems that ask the player to allow reminders. Any number except 0 means yes.</summary>
    public void OnRegisterUserNotificationSettings(string args) =>
        Reminders.RegisterResponseReceived(int.TryParse(args, out var answer) && answer != 0);

    void OnCloudConflictAnswered(bool useRemote)
    {
        cloudSaveUseRemotePending = false;
        if (!useRemote)
        {
            Cloud.OverrideRemoteSave();
            return;
        }
        Cloud.OverrideLocalSave();
        madeSettings?.Object.Active = false;
    }

    static void OnCloudLoginAnswered(bool confirmed)
    {
        Analytics.SendCloudSavePromptEvent(confirmed);
        if (!confirmed) return;
        Cloud.Enabled = true;
        Cloud.Login();
        Analytics.SendCloudSaveEnableEvent(true);
    }

    void CloudSaveConflict() => cloudSaveUseRemotePending = true;

    void CloudAccountMade() => confirmationWindow.ShowWithTitle(Locale.GetString("CLOUD_SAVE_TITLE"),
        Locale.GetString("CLOUD_CODE_NEW", $"<color=yellow>{CloudCode.Grouped(Cloud.Code!)}</color>"), infoOnly: true);

    void CloudLoginCancelled()
    {
        Cloud.Enabled = false;
        confirmationWindow.ShowWithTitle(Locale.GetString("ERROR"), Locale.GetString("CLOUD_LOGIN_FAILED"), infoOnly: true);
    }
}
