/*
 * Connects the widgets made by Layout to the arena's state. The constructor builds them and sets
 * the title, but locks, markers, ticks and win counts stay unset until the window calls
 * UpdateCurrentState, which it does each time it is shown. A tap on either button goes through
 * OnEnterButton, which may refuse or ask first, and ends in TeleportConfirm, where the world
 * actually changes.
 */
namespace Vorniks;

/// <summary>One world in the list: its picture, prizes and artefacts, and the button that takes the player there.</summary>
public sealed partial class ArenaTierModule : Column
{
    readonly int tierIndex;
    readonly List<(ItemCell Cell, InventoryObject Item)> cells = [];
    readonly List<Label> itemWinNumber = [];

    Label title = null!;
    Chip unlockRequirement = null!;
    Widget enterButton = null!, continueButton = null!, currentTierMarker = null!, completedMarker = null!;

    public ArenaTierModule(int index)
    {
        // Must come before Layout, which reads Tier through this index.
        tierIndex = index;
        Layout();
        title.Compose(() => TitleOf(index));
    }

    ArenaTier Tier => Arena.arenaTiers[tierIndex];
    bool IsCurrent => tierIndex == Arena.currentArenaIndex;
    /// <summary>
    /// Strictly below: with highest index 3, only worlds 0 to 2 qualify. The highest world
    /// therefore never shows as completed and keeps its enter button, even when everything in it is
    /// owned.
    /// </summary>
    bool IsBelowHighest => tierIndex < Arena.GetMaxUnlockedArenaTierIndex();

    public static string TitleOf(int index) =>
        Locale.GetString("NAMED_VALUE", Locale.GetString("WORLD_NUMBER", index + 1), Locale.GetString(Arena.arenaTiers[index].name));

    public void UpdateCurrentState()
    {
        var isLocked = tierIndex > Arena.GetMaxUnlockedArenaTierIndex();
        Background = isLocked ? Theme.Inset : IsCurrent ? Theme.SelectedRow : Theme.Row;
        unlockRequirement.Active = isLocked;
        unlockRequirement.Label.Compose(() => Locale.GetString("REQUIRES", Locale.NumberText(Tier.unlockRequirement)));
        currentTierMarker.Active = continueButton.Active = !isLocked && IsCurrent;
        completedMarker.Active = !IsCurrent && IsBelowHighest && Tier.IsFullyOwned;
        enterButton.Active = !isLocked && !IsCurrent && !completedMarker.Active;

        foreach (var (cell, item) in cells) cell.Ticked = !isLocked && item.IsUnlocked;
        // Zip stops at the shorter list, so a label without a win number is left as it is.
        foreach (var (label, wins) in itemWinNumber.Zip(Tier.exclusiveItemsWins)) label.Compose(() => WinsText(wins, isLocked));
    }

    /// <summary>
    /// A joined tournament blocks a move to another world. Going to a world below the highest asks
    /// for confirmation, while continuing in the current world or entering the highest one happens
    /// at once.
    /// </summary>
    public void OnEnterButton()
    {
        if (!IsCurrent && Arena.currentTournament is { TournamentJoined: true }) Scene.ShowInfo("TELEPORT_ERROR", "FINISH_ARENA_TELEPORT");
        else if (!IsCurrent && IsBelowHighest)
            Scene.confirmationWindow.ShowWithTitle(
                Locale.GetString("ARE_YOU_SURE").ToUpperInvariant(), Locale.GetString("TELEPORT_INFO"), infoOnly: false, TeleportConfirm);
        else TeleportConfirm(true);
    }

    public void TeleportConfirm(bool yesChosen)
    {
        if (!yesChosen) return;
        // Set first, so that the background and the tournament button's handler run with the new
        // world already in place.
        Arena.currentArenaIndex = tierIndex;
        Scene.arenaBackground.UpdateCurrentState();
        Scene.arenaTiersWindow.Hide();
        Scene.OnTournamentButton();
    }

    /// <summary>
    /// A prize due at win 5 reads as 3 of 5 after three wins. Once the fifth is reached, or while
    /// the world is locked, only the 5 is shown.
    /// </summary>
    string WinsText(int wins, bool isLocked) =>
        wins == 1 ? Locale.GetString("1_WIN")
        : isLocked || Tier.nbWins >= wins ? Locale.GetString("MULTIPLE_WINS", wins)
        : Locale.GetString("WINS_OF", Tier.nbWins, wins);

    /// <summary>Shows the item's details, unless its world comes after the next one that the player can unlock.</summary>
    void OnItemTap(InventoryObject item)
    {
        Sound.PlayInterfaceTapSound();
        if (tierIndex > Arena.GetMaxUnlockedArenaTierIndex() + 1) Scene.ShowInfo("LOCKED", "ITEM_STATS_LOCKED");
        else Scene.ShowItem(item);
    }
}
