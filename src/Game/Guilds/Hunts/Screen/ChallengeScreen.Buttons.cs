namespace Vorniks;

// The actions of the screen's buttons.
partial class ChallengeScreen
{
    const string Placement = "guild";

    /// <summary>
    /// True if the player has started a video on this screen, and has not been rewarded for it yet. The field also stays true if the player
    /// skips the video, so the getter checks that no other video has been started elsewhere since.
    /// </summary>
    public bool adViewInProgress { get => field && Ads.LastPlacement == Placement; private set; }

    public void OnChooseGear()
    {
        if (Hunts.HasRequiredEquipment()) ChooseGear();
        else TellOfTier("NO_EQUIPMENT_FOR_CHALLENGE", []);
    }

    public void ChooseGear() => OpenInventory(atCredits: false);

    public void OnFightButton()
    {
        if (!Hunts.CheckCurrentEquipment())
            TellOfTier("CHALLENGE_TIER_RESTRICTION", Hunts.GetForbiddenGear(), _ =>
            {
                if (Hunts.HasRequiredEquipment()) ChooseGear();
            });
        else if (!Hunts.CanFight) Sound.PlayInterfaceErrorSound();
        else
        {
            Sound.PlayInterfaceTapSound();
            bossHuntOperationLoading.Active = true;
            if (Hunts.StartFight(OnFightGranted)) return;
            bossHuntOperationLoading.Active = false;
            Scene.OfferCredits(() => OpenInventory(atCredits: true));
        }
    }

    public void OnWatchVideo()
    {
        if (Ads.RefusesWithoutAd() || Scene.RefusesWithoutNetwork()) return;
        adViewInProgress = true;
        Ads.ShowAd(DailyAds.CurrentBonusObject, Placement);
        Analytics.SendAdShownEvent(new(), Placement, accepted: true);
    }

    public void OnAdVideoWatched()
    {
        bossHuntOperationLoading.Active = true;
        Guilds.StartRoutine(Guilds.BossHuntAdWatched(isCounted =>
        {
            adViewInProgress = false;
            if (isCounted) NotificationCenter.PostNotification(ChallengeManager.Changed, Hunts);
            else Scene.ShowInfo("GUILD_ERROR_TITLE", "GUILD_NO_ANSWER");
            if (this.IsAlive()) bossHuntOperationLoading.Active = false;
        }));
    }

    public void OnChangeDifficulty()
    {
        Sound.PlayInterfaceTapSound();
        if (Guilds.activeGuild?.GetSelf() is { IsInCharge: true }) ChangeDifficultyPanel.Spawn(allRewardsMode: false);
        else Scene.ShowInfo("GUILD_MESSAGE_NO_DIFF_CHANGE_TITLE", "GUILD_MESSAGE_NO_DIFF_CHANGE");
    }

    public void OnViewAllRewards()
    {
        Sound.PlayInterfaceTapSound();
        ChangeDifficultyPanel.Spawn(allRewardsMode: true);
    }

    public void OnViewCupRewards()
    {
        Sound.PlayInterfaceTapSound();
        CupRewardsInfo.Spawn();
    }

    public void OnOpenGuildChest()
    {
        if (Rewards.Chests < 1) return;
        Sound.PlayInterfaceTapSound();
        Scene.OpenChests(BonusType.GuildChest, (int)Rewards.Chests, "guild_screen");
    }

    // If the player has left the tab while the purchase was under way, the fight does not start. The player can start it later without
    // paying again.
    void OnFightGranted(bool isGranted)
    {
        if (!this.IsAlive())
        {
            if (isGranted) Hunts.OnPlayerBailedFight();
            return;
        }
        bossHuntOperationLoading.Active = false;
        if (!isGranted) return;
        Game.PlayBossChallenge();
        OnCloseButton();
    }

    void TellOfTier(string textKey, IEnumerable<UpgradableObject> misfits, Action<bool>? closed = null)
    {
        var tier = Hunts.currentChallenge?.tier;
        var names = misfits.Select(item => $"<color=red>{Locale.GetString(item.itemName)}</color>\n");
        Sound.PlayInterfaceErrorSound();
        Scene.confirmationWindow.ShowWithTitle(
            Locale.GetString("CHALLENGE_RESTRICTION").ToUpperInvariant(), string.Concat(names) + Locale.GetString(textKey, tier, tier),
            infoOnly: true, closed);
    }

    void OpenInventory(bool atCredits)
    {
        if (!this.IsAlive() || parent == null) return;
        Hunts.challengeModeOn = true;
        Scene.GameplayPaused = false;
        Scene.inventoryScreen.ShowForChallenge(parent.Object, atCredits);
        parent.Object.Active = false;
    }
}
