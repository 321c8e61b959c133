namespace Vorniks;

/// <summary>
/// Presents what was earned while away. It is granted in the step that strikes the absence out, so no way of leaving the game can
/// lose it or have it paid again; only the HUD's counter waits until the player takes it.
/// </summary>
public sealed partial class GoldPrompt : MinionPrompt
{
    public enum IdleGoldMode { NoBonus, WatchAd, VIP }

    double gold;
    int multiplier;
    IdleGoldMode _mode;
    bool adWatched, isTaken;

    Widget heap = null!, loginBonus = null!;
    Label message = null!, goldLabel = null!, plainGoldLabel = null!, autoContinueText = null!;
    Chip shardsChip = null!, energyChip = null!, levelsChip = null!;
    Button watchButton = null!;
    VipHintButton vipHint = null!;

    /// <summary>The part of the player's gold that he has not been handed yet.</summary>
    public double HeldBack => isTaken ? 0 : Earned;

    double Earned => adWatched ? gold * multiplier : gold;
    public bool OffersAd => _mode == IdleGoldMode.WatchAd && !adWatched;

    public void ShowWithGold(IdleGoldMode mode, double gold, int multiplier, int energy, int shards, int levels)
    {
        (_mode, this.gold, this.multiplier, adWatched) = (mode, gold, multiplier, mode == IdleGoldMode.VIP);
        var inventory = InventoryManager.Instance;
        inventory.totalGold += Earned;
        inventory.TotalEnergy += energy;
        inventory.TotalShards += shards;

        Show();
        ShowGold();
        (shardsChip.Active, shardsChip.Label.Text) = (shards > 0, $"+{shards}");
        (energyChip.Active, energyChip.Label.Text) = (energy > 0, $"+{energy}");
        (levelsChip.Active, levelsChip.Label.Text) = (levels > 0, "+" + Locale.GetString("LOGIN_BONUS_LEVELS", levels).ToUpperInvariant());
        loginBonus.Active = shards > 0 || energy > 0 || levels > 0;
        vipHint.Refresh();
        autoContinueText.Active = mode == IdleGoldMode.VIP;
        if (autoContinueText.Active) StartRoutine(autoContinueText.AutoContinue(GameManager.Instance.autoContinueTime, Hide));
    }

    public void OnWatchAd()
    {
        if (!OffersAd || AdManager.Instance.RefusesWithoutAd()) return;
        var doubled = BonusManager.Instance.ConstructGoldBonus(
            gold * multiplier, bonusBig: true, staticBonus: true, constructGraphicalObject: false)!;
        AdManager.Instance.ShowAd(doubled, "login");
        AnalyticsManager.Instance.SendAdShownEvent(doubled, "login", accepted: true);
    }

    public void OnAdWatched()
    {
        if (!OffersAd) return;
        adWatched = true;
        InventoryManager.Instance.totalGold += Earned - gold;
        ShowGold();
    }

    public override void Hide()
    {
        if (animInProgress || isTaken) return;
        isTaken = true;
        SoundManager.Instance.PlayInterfaceTapSound();
        AnalyticsManager.Instance.SendRewardClaimedEvent(BonusType.Gold, 0, "idleGold", "");
        base.Hide();

        var bonuses = BonusManager.Instance;
        var coins = bonuses.ConstructGoldBonus(Earned, bonusBig: true, staticBonus: false, constructGraphicalObject: true);
        coins?.isCollected = true;
        bonuses.SpawnBonus(coins, heap.Position, launchCollect: true, putInCoinRoot: false);
    }

    void ShowGold()
    {
        message.Key = OffersAd ? "IDLE_TEXT_AD" : adWatched && multiplier == 2 ? "IDLE_TEXT_DOUBLED" : "IDLE_TEXT";
        (watchButton.Active, plainGoldLabel.Active) = (OffersAd, adWatched);
        plainGoldLabel.Text = $"{CommonUtils.FormatNumber(gold, true)} x {multiplier}";
        goldLabel.Bind("GOLD_AMOUNT", CommonUtils.FormatNumber(Earned, true));
        goldLabel.PopIn();
    }
}
