namespace Vorniks;

/// <summary>
/// Opens chests of one kind, one after the other. As soon as a chest's rewards are drawn, they are saved as owed to the player, so closing
/// the game does not lose them. The chest is taken out of the stock when the player gets the rewards.
/// </summary>
public sealed partial class OpenChestScreen : ModalWindow
{
    /// <summary>
    /// If the player has sped up the show with taps, the cards stay for at least this many seconds. Otherwise the same taps would collect
    /// them unseen.
    /// </summary>
    const float Hold = 1.2f, HoldInARun = .5f;

    /// <summary>Chests to open, including the one on screen. Set it before <see cref="OpenChest"/>, which limits it to the stock.</summary>
    public int chestsToOpen;

    /// <summary>True once all cards are face up, and the chest can be collected.</summary>
    public bool chestOpen;

    /// <summary>Null once it is collected.</summary>
    public Chest? currentChest;

    BonusType chestType;
    int chestTier;
    string chestLocation = "";
    bool _openRemainingChests;
    double cardsHeldUntil;
    ChestStage stage = null!;

    Widget stageRoot = null!, heading = null!, closeButton = null!;
    Chip chestNumber = null!;
    Label chestNameLabel = null!, hint = null!, autoContinueText = null!;

    bool IsCollectable => chestOpen && Time.Now >= cardsHeldUntil;

    /// <param name="type">The kind of chest. The chests are already in stock, except for free chests, which have no stock.</param>
    /// <param name="openChestlocation">Where the player is, for analytics.</param>
    /// <param name="openRemainingChests">True continues with the other kinds in stock after the last chest of this kind.</param>
    public void OpenChest(BonusType type, string openChestlocation, bool openRemainingChests)
    {
        var (followsAnother, standsThere) = (IsModalWindowActive(), currentChest != null && type == chestType);
        chestType = type;
        chestLocation = openChestlocation;
        _openRemainingChests = openRemainingChests;
        chestsToOpen = (int)Math.Min(chestsToOpen, Inventory.ChestsInStock(type));
        Object.SetAsLastSibling();
        ShowNumber();
        if (standsThere) return;

        // Save first, so that the payment or the victory that brought the chest is not lost.
        if (!followsAnother) Saves.SaveToFile(false);
        currentChest = Roll();
        (currentChest.kind, currentChest.guildTier) = (chestType, chestTier);
        Bonuses.owed.Add(currentChest);
        (chestOpen, legendaryItemShown) = (false, false);
        Object.Active = true;
        Present(followsAnother);
    }

    public void OnTap()
    {
        RemoveLegendaryPopup();
        if (IsCollectable) Request("OnTap", forceCollect: false);
        else if (!chestOpen && currentChest != null) stage.Hurry();
    }

    protected override void OnCreated()
    {
        Observe("applicationPause", CollectOnLeaving);
        Observe("applicationQuit", CollectOnLeaving);
    }

    protected override void OnFrame(float seconds)
    {
        hint.Active = IsCollectable;
        hint.Key = chestsToOpen > 1 ? "CHEST_OPEN_NEXT" : "CHEST_TAP_TO_COLLECT";
        closeButton.Active = chestOpen && chestsToOpen > 1 && !legendaryItemPopup.IsAlive();
        if (!Input.BackPressed || Input.ObjectAt(Object.Position)?.IsWithin(Object) != true || !Input.TakeBack()) return;
        if (chestOpen) OnCloseButton();
        else stage.Hurry();
    }

    /// <summary>Makes the chest on screen the last one; the others stay in stock.</summary>
    void OnCloseButton()
    {
        Sound.PlayInterfaceTapSound();
        (chestsToOpen, _openRemainingChests) = (1, false);
        cardsHeldUntil = 0;
        ShowNumber();
        OnTap();
    }

    Chest Roll()
    {
        chestTier = chestType == BonusType.GuildChest ? Inventory.NextGuildChestTier : 0;
        return chestType switch
        {
            BonusType.BountyChest => Bonuses.NewBountyChest(),
            BonusType.FreeChest => Bonuses.NewFreeChest(),
            BonusType.MysteryChest => Bonuses.NewMysteryChest(),
            BonusType.LegendaryChest => Bonuses.NewLegendaryChest(),
            BonusType.GuildChest => Bonuses.NewGuildChest(chestTier + 1),
            _ => Bonuses.NewArenaChest(chestType),
        };
    }

    void Present(bool followsAnother)
    {
        var look = ChestLook.Of(chestType, chestTier);
        chestNameLabel.Key = look.NameKey;
        if (!followsAnother) heading.PopIn();
        stageRoot.DestroyChildren();

        // If chests are collected automatically, the countdown already starts now. So the show is faster then, which leaves more time to
        // read the cards.
        var goesOn = Game.autoContinue;
        stage = stageRoot.Add(new ChestStage(look, LoadChestObjects(), isBrisk: followsAnother || goesOn)
        {
            Burst = () => Sound.PlayChestOpenSound(chestType), Opened = () => OnCardsTurned(followsAnother),
        });
        stage.Play(begs: !followsAnother && !goesOn);
        GoOnAfter(Game.autoContinueTimeChest);
    }

    void OnCardsTurned(bool followsAnother)
    {
        chestOpen = true;
        cardsHeldUntil = !stage.WasRushed ? 0 : Time.Now + (followsAnother ? HoldInARun : Hold);
    }

    void ShowNumber()
    {
        chestNumber.Active = chestsToOpen > 1;
        chestNumber.Label.Bind(chestsToOpen > 2 ? "CHESTS_REMAINING" : "CHEST_REMAINING", chestsToOpen - 1);
        chestNumber.Pop();
    }

    /// <summary>
    /// Creates the cards. If there is an item among the rewards, its card is the first in the list, which gets the place in the middle. If
    /// a card cannot be created, its reward is granted all the same.
    /// </summary>
    List<RewardCard> LoadChestObjects()
    {
        List<RewardCard> cards = [];
        try
        {
            var prize = currentChest!.chestItems.Find(reward => reward.bonusType
                is BonusType.Object or BonusType.Artefact or BonusType.LegendaryObject or BonusType.ProfilePortrait);
            foreach (var reward in currentChest.chestItems.OrderBy(reward => reward != prize)) cards.Add(new(reward));
        }
        catch (Exception fault)
        {
            Report("[OpenChest] LoadChestObjects", fault);
        }
        return cards;
    }

    /// <summary>Collects the chest automatically after some seconds, if the player has switched that on.</summary>
    void GoOnAfter(int seconds)
    {
        StopAllRoutines();
        autoContinueText.Active = Game.autoContinue;
        autoContinueText.SetAsLastSibling();
        if (autoContinueText.Active) StartRoutine(autoContinueText.AutoContinue(seconds, AutoContinue));
    }

    void AutoContinue()
    {
        autoContinueText.Active = false;
        RemoveLegendaryPopup();
        Request("AutoContinue", forceCollect: false);
    }
}
