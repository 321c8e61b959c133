using static Vorniks.CurrentMode;

namespace Vorniks;

// What the game asks or offers by itself: one thing at a time, and only in front of a monster.
partial class GameplayScene
{
    public GoldPrompt? goldPrompt;
    public OfferWindow? currentOfferWindow;

    bool cloudSaveUseRemotePending;

    /// <returns>Whether a question about the cloud save is now open.</returns>
    public bool CheckForCloudSavePrompts()
    {
        if (cloudSaveUseRemotePending)
        {
            cloudSaveWindow.ShowWithDelegate(CloudSaveWindow.Mode.Conflict, OnCloudConflictAnswered);
            return true;
        }

        var (cloud, game) = (CloudSaveManager.Instance, GameManager.Instance);
        var isDue = game.evolutionStage switch
        {
            1 => !cloud.promptShown1 && game.BountyLevel >= 16,
            2 => !cloud.promptShown2 && game.BountyLevel >= 4,
            _ => false,
        };
        if (cloud.Enabled || !isDue) return false;

        cloudSaveWindow.ShowWithDelegate(CloudSaveWindow.Mode.Login, OnCloudLoginAnswered);
        if (cloud.promptShown1) cloud.promptShown2 = true;
        cloud.promptShown1 = true;
        return true;
    }

    public void ShowGoldPrompt(GoldPrompt.IdleGoldMode mode, double value, int multiplier, int energy, int shards, int levels)
    {
        if (GameManager.Instance.StartGameTutorialInProgress) return;
        goldPrompt = Modal<GoldPrompt>("Hud/Prompt/GoldPrompt");
        goldPrompt.ShowWithGold(mode, value, multiplier, energy, shards, levels);
    }

    public void ShowOfferWindow(string productKey, string templateName)
    {
        currentOfferWindow = Modal<OfferWindow>("Hud/Offers/" + templateName);
        currentOfferWindow.productKey = productKey;
        currentOfferWindow.Show();
    }

    public void HideOfferWindow()
    {
        if (currentOfferWindow.IsAlive()) currentOfferWindow.Hide();
    }

    public void ShowRatingPrompt()
    {
        Modal<RatingPrompt>("Hud/Prompt/RatingPrompt").Show();
        GameManager.Instance.showRatingPrompt = false;
        GameManager.Instance.ratingScreenShownTimes++;
    }

    public void ShowNotificationsPrompt()
    {
        Modal<NotificationsPrompt>("Hud/Prompt/NotificationsPrompt").Show();
        NotificationsManager.Instance.ShowNotificationPrompt = false;
    }

    /// <returns>Whether the frame ends here.</returns>
    bool ShowPendingPrompt(GameManager game)
    {
        if (CheckForCloudSavePrompts()) return true;
        if (game.minimizeDate != default)
        {
            WelcomeBack(game);
            return false;
        }
        if (ShowDueOffer() || !IsBounty) return false;

        if (game.showRatingPrompt) ShowRatingPrompt();
        else if (NotificationsManager.Instance is { ShowNotificationPrompt: true, systemNotificationRejected: false })
            ShowNotificationsPrompt();
        else
        {
            if (TutorialManager.Instance.GetCurrentTutorial() == "guilds") CheckGuildsTutorial();
            return false;
        }
        return true;
    }

    void WelcomeBack(GameManager game)
    {
        var gold = Cheats.Instance.idleGoldAnyways ? 20 : game.GetBonusForMinimizedTime();
        game.GetEnergyAndShardsBonusForMinimizedTime(out var energy, out var shards);
        var (mode, multiplier) = IdleGoldBonus(game);

        // First, so that an absence is paid once whatever the prompt does.
        game.minimizeDate = game.minimizeDateForOfflineProgress = default;
        if (!(gold > 0)) return;
        ShowGoldPrompt(mode, gold, multiplier, energy, shards, game.offlineLevelsCached);
        game.offlineLevelsCached = -1;
    }

    static (GoldPrompt.IdleGoldMode Mode, int Multiplier) IdleGoldBonus(GameManager game)
    {
        var vipPercent = (int)VipManager.Instance.VipBonusValue(BonusType.IdleGoldBoostPermanent);
        if (vipPercent != 0) return (GoldPrompt.IdleGoldMode.VIP, vipPercent / 100 + 1);
        var hasAd = AdManager.Instance.IsAdAvailable || Cheats.Instance.testRun;
        var offersAd = hasAd && game.GetMinimizedTimeSeconds() > game.minAwayTimeForAd;
        return offersAd ? (GoldPrompt.IdleGoldMode.WatchAd, 2) : (GoldPrompt.IdleGoldMode.NoBonus, 1);
    }

    bool ShowDueOffer()
    {
        var store = StoreManager.Instance;
        var (key, template) =
            store.CheckStarterOffer() ? (store.GetStarterPackKey(), "StarterOffer")
            : store.CheckArenaOffer() ? (store.GetArenaPackKey(), "ArenaOffer")
            : store.CheckTierOffer(2) ? (store.GetTierPackKey(2), "TierOffer2")
            : store.CheckTierOffer(3) ? (store.GetTierPackKey(3), "TierOffer3")
            : store.CheckTierOffer(4) ? (store.GetTierPackKey(4), "TierOffer4")
            : store.CheckXMassOffer() ? (store.GetXmassPackKey(), "XMassOffer")
            : (null, "");
        if (key != null) ShowOfferWindow(key, template);
        return key != null;
    }

    void OnCloudConflictAnswered(bool useRemote)
    {
        cloudSaveUseRemotePending = false;
        if (!useRemote)
        {
            CloudSaveManager.Instance.OverrideRemoteSave();
            return;
        }
        CloudSaveManager.Instance.OverrideLocalSave();
        madeSettings?.Object.Active = false;
    }

    static void OnCloudLoginAnswered(bool confirmed)
    {
        AnalyticsManager.Instance.SendCloudSavePromptEvent(confirmed);
        if (!confirmed) return;
        CloudSaveManager.Instance.Enabled = true;
        CloudSaveManager.Instance.Login();
        AnalyticsManager.Instance.SendCloudSaveEnableEvent(true);
    }

    void AskToQuit() => confirmationWindow.ShowWithTitle(
        Locale.GetString("EXIT").ToUpperInvariant(), Locale.GetString("EXIT_PROMPT"), infoOnly: false, OnQuitMessageResponse);

    static void OnQuitMessageResponse(bool yesChosen)
    {
        if (yesChosen) World.Current.Quit();
    }
}
