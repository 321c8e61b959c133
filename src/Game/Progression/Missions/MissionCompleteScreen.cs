/*
 * Opens a window for one mission, shows its reward and, if there is one to show, the next mission.
 * Spawn picks the mission, creates the screen from its template and calls Celebrate, which fills
 * the widgets and starts the reveal. The button, the dismissal of the window and the automatic
 * continue all lead to OnCompleted, which claims the reward unless the mission is already claimed,
 * and then hides the window.
 */
namespace Vorniks;

/// <summary>Celebrates a completed mission, and hands out its reward.</summary>
public sealed partial class MissionCompleteScreen : Popup
{
    MissionPrize prize = null!;
    Ribbon ribbon = null!;
    Widget details = null!, equipmentRewardDescription = null!, elements = null!, nextParent = null!;
    Label completedRequirement = null!, rewardDescription = null!, equipmentDescription = null!, equipmentPerkDescription = null!;
    Label equipmentStrength = null!;
    Label nextDescription = null!, nextRequirement = null!, autoContinueText = null!;
    PriceTag goldValue = null!;
    PrizeCell nextCell = null!;
    Button continueButton = null!;
    ClipPlayer reveal = null!;
    Mission completed = null!;

    /// <summary>Null unless it is open.</summary>
    public static MissionCompleteScreen? Instance => Shared.Find<MissionCompleteScreen>();

    /// <param name="claimed">
    /// A mission whose reward the player has just claimed in the mission list. That list also shows the next mission, so this screen does
    /// not. Null for the mission that was completed last.
    /// </param>
    public static MissionCompleteScreen? Spawn(Mission? claimed = null)
    {
        // Callers must expect null, because a second screen is refused while one is open.
        if (Instance.IsAlive())
        {
            Log.Warning("[MissionCompleteScreen] Why spawn multiple of them ?");
            return null;
        }
        var mission = claimed ?? Missions.Celebrated ?? throw new InvalidOperationException("There is no mission to celebrate.");
        var screen = Templates.Instantiate<MissionCompleteScreen>("Hud/Retention/MissionCompleteScreen", Scene.uiRoot);
        screen.Celebrate(mission, claimed == null ? Missions.currentMission : null);
        return screen;
    }

    public void OnCompleted()
    {
        // Ignores input until the window stands still and the reveal is over, so the reward cannot
        // be claimed before the button has fully appeared.
        if (window.IsAnimating || reveal.IsPlaying) return;
        Sound.PlayInterfaceTapSound();
        if (completed.state != Mission.State.Claimed) Claim();
        window.Hide();
    }

    /// <summary>
    /// Registers the screen where Instance looks it up, which lets Spawn notice that one is open.
    /// </summary>
    protected override void OnOpened() => Shared.Set(this);

    void Celebrate(Mission mission, Mission? next)
    {
        // Set first, because ShowReward reads it.
        completed = mission;
        ShowReward();
        ShowNext(next);
        // A mission from the list arrives already claimed, so the button then only closes the
        // window and must not offer a claim.
        var isAskedFor = mission.state == Mission.State.Claimed;
        if (isAskedFor) continueButton.Key = "OK_TEXT";

        window.OpensByItself = !isAskedFor;
        // Needs the widgets that Layout assigned. With 1.2 seconds the button starts to grow at
        // 1.0, with 0.8 at 0.6.
        reveal = window.Body.AddComponent(new ClipPlayer(Reveal(seconds: isAskedFor ? .8f : 1.2f)));
        reveal.Play("reveal");
        Sound.PlayPerkUnlockedSound();
        autoContinueText.Active = Game.autoContinue;
        if (autoContinueText.Active) StartRoutine(autoContinueText.AutoContinue(Game.autoContinueTimeChest, OnCompleted));
    }

    void ShowReward()
    {
        completedRequirement.Bind("MISSION_LEVEL_REACHED", completed.unlockLevel);
        rewardDescription.Text = completed.GetDescription();
        prize.Show(completed);

        // Other chests open on a screen of their own, which shows what is in them. A gold chest does not, so its gold is shown here.
        goldValue.Active = completed.reward?.bonusType == BonusType.GoldChest;
        if (goldValue.Active) goldValue.Value = Bonuses.GetGoldValueForChestType(BonusType.GoldChest) * completed.rewardAmount;

        equipmentRewardDescription.Active = completed.Equipment != null;
        if (completed.Equipment is PoweredItem item) ShowEquipment(item);
    }

    void ShowEquipment(PoweredItem item)
    {
        (ribbon.Label.Key, equipmentDescription.Key) = (PrizeCell.Announcement(item), item.itemDescription);
        var hasTwo = item.secondaryElement != ElementType.None;
        // A single element gets a null share and shows only its caption; with two, each also shows
        // its percentage.
        AddElement(item.itemElement, hasTwo ? 1 : null);
        if (hasTwo) AddElement(item.secondaryElement, item.SecondaryElementRatio);

        TellStrength(item);
        equipmentPerkDescription.Active = item.perks.Count > 0;
        // Only the first perk is described, even if the item has more.
        if (item.perks is not [var perk, ..]) return;
        var name = perk.PerkInstanceName() + perk.PerkInstanceValueAtEndOfNameString();
        equipmentPerkDescription.Bind("PERK_DESCRIPTION", name.Replace('\n', ' '));
    }

    void TellStrength(PoweredItem item)
    {
        var isLocked = !item.IsTierEarned();
        // If the player has no current object of this type, the right side is null, the comparison
        // is false and the label stays hidden, as it does for equal strength.
        equipmentStrength.Active = isLocked || item.StrengthOnceOwned() > Inventory.GetCurrentObjectOfType(item.type)?.Strength;
        equipmentStrength.Colour = isLocked ? Theme.Highlight : Theme.Good;
        if (isLocked) equipmentStrength.Compose(() => Inventory.TierLockedMessage(item));
        else equipmentStrength.Bind("MISSION_GEAR_STRONGER");
    }

    void AddElement(ElementType element, double? share) => elements.Add(new Chip(null, Graphics.GetElementSprite(element))
    {
        Label =
        {
            Upper = true, Colour = Theme.ElementColour(element),
            Text = share is { } part
                ? Locale.GetString("WITH_NOTE", ObjectDetails.ElementCaption(element), ObjectDetails.Percent(part))
                : ObjectDetails.ElementCaption(element),
        },
    });

    void ShowNext(Mission? next)
    {
        nextParent.Active = next != null;
        if (next == null) return;
        nextCell.Show(next);
        (nextDescription.Text, nextRequirement.Text) = (next.GetDescription(), next.GetRequirement());
    }

    void Claim()
    {
        // Read before the claim, which may itself unlock the item. For an item already owned,
        // collectLater is true, so ClaimReward marks the mission as claimed without collecting the
        // item again.
        var isOwned = completed.Equipment is { IsUnlocked: true };
        completed.ClaimReward(collectLater: isOwned);
        if (completed.reward is { } reward && (completed.GivesGems || (completed.unlocksEquipment && !isOwned)))
            Bonuses.FlyHome(reward, prize.Position);
        // Runs after the claim, so that the check sees the mission's new state.
        Missions.CheckMissions(duringRuntime: false, checkFutureMissions: false);
    }
}
