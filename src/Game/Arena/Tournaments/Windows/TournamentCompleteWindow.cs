namespace Vorniks;

/// <summary>Waits for the results of a tournament, shows them, and pays the prize: first the chests, then the rest.</summary>
public sealed partial class TournamentCompleteWindow : TournamentWindow
{
    LeaderboardModule leaderboardModule = null!;
    RewardsModule rewardsModule = null!;
    Label rankCaption = null!, rankLabel = null!, creditsRewardLabel = null!, pointsRewardLabel = null!, shardsRewardLabel = null!;
    Label chestNumberLabel = null!, chestLabel = null!;
    Picture chestImage = null!;
    Button collectRewardButton = null!;
    Widget results = null!, chestParent = null!, waitProgressParent = null!, rewardsParent = null!, noRewardsParent = null!;

    Tournament? currentTournament;
    OpenChestScreen? chestScreen;

    /// <summary>True once the results have been filled in.</summary>
    bool dataValid;

    public override void Hide()
    {
        if (Current != this) return;
        base.Hide();
        if (CurrentMode.IsInArena) Game.PlaySinglePlayer();
    }

    public void OnCollectRewardButton()
    {
        if (!dataValid || chestScreen != null || currentTournament is not { } tournament) return;
        Sound.PlayInterfaceTapSound();
        var (chests, chestType) = (tournament.ChestsDue, tournament.Reward?.chestType ?? BonusType.Invalid);
        tournament.GiveChests();
        if (chests == 0) CollectAndClose();
        else
        {
            chestScreen = Scene.ChestScreenFor(chestType);
            Scene.OpenChests(chestType, chests, "arena");
        }
    }

    protected override void Refresh()
    {
        currentTournament = Arena.currentTournament;
        chestScreen = null;
        dataValid = false;
        UpdateWaitState();
    }

    protected override void OnFrame(float seconds)
    {
        if (currentTournament is not { status: TournamentStatus.Closed } || currentTournament != Arena.currentTournament) Hide();
        else if (chestScreen?.IsModalWindowActive() == false) CollectAndClose();
        else UpdateWaitState();
    }

    void UpdateWaitState()
    {
        if (currentTournament == null) return;
        var isAvailable = currentTournament.serverStatus == TournamentStatus.Closed || Cheats.Instance.arenaEndRank >= 0;
        results.Active = isAvailable;
        waitProgressParent.Active = window.CloseButton.Active = !isAvailable;
        if (isAvailable && !dataValid) ShowResults(currentTournament);
    }

    void ShowResults(Tournament tournament)
    {
        dataValid = true;
        leaderboardModule.RefreshLeaderboard();
        rankLabel.Text = $"{tournament.Place}";
        rankCaption.Key = tournament.currentRank == 0 ? "SOLE_WINNER" : "ARENA_YOUR_RANK";
        collectRewardButton.Key = tournament.ChestsDue > 0 ? "ARENA_OPEN_CHESTS" : "ARENA_COLLECT";
        Game.CreditsDroppedMultiPlayer = 0;

        var reward = tournament.Reward;
        rewardsParent.Active = reward is not (null or { credits: 0, arenaPoints: 0, chestNumber: 0, shards: 0 });
        noRewardsParent.Active = !rewardsParent.Active;
        if (rewardsParent.Active) ShowReward(tournament, reward!);
        else rewardsModule.RefreshRewards();
    }

    void ShowReward(Tournament tournament, ArenaReward reward)
    {
        creditsRewardLabel.Text = $"{reward.credits}";
        pointsRewardLabel.Text = $"{reward.arenaPoints}";
        shardsRewardLabel.Text = $"{reward.shards}";
        chestParent.Active = tournament.ChestsDue > 0;
        if (chestParent.Active)
        {
            chestNumberLabel.Text = $"x{tournament.ChestsDue}";
            chestImage.Sprite = Graphics.GetArenaChestSprite(reward.chestType);
            chestLabel.Key = ChestLook.Of(reward.chestType, 0).NameKey;
        }

        var prize = tournament.ExclusivePrize?.ItemId;
        if (prize != null) Scene.tournamentExclusiveEquipment.ShowForItem(prize);
        Sound.PlayTriumphSound();
        Analytics.SendArenaRewardClaimedEvent(reward, prize);
    }

    void CollectAndClose()
    {
        Hide();
        if (Arena.CollectResults()) Scene.arenaTiersWindow.ShowScrollToCurrentTier();
    }
}
