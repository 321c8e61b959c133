/*
 * Fills one row of the calendar and lets the player start the fight on the current day. Populate
 * compares the fugitive's day with Fugitives.currentDay to style the row as past, today or future.
 * Only today's row shows the action column, where SetLocked switches between a countdown and the
 * fight button. OnFrame keeps the countdown running and unlocks the row when the wait ends.
 * Populate must run before the button is pressed, because it sets the screen that OnAction closes.
 */
namespace Vorniks;

/// <summary>One day of the fugitive calendar: the fugitive and the reward.</summary>
public sealed class FugitiveEntryView : ListRow
{
    public const float RowHeight = 220;
    const float PortraitSize = 176, Faded = .6f;

    public readonly Button actionBtn;

    readonly Picture monsterPortrait = new() { Anchor = Anchor.Fill };
    readonly Picture caughtMark = new("hud/cross", Theme.LargeIcon) { Floats = true };
    readonly Label dayLabel = new(Theme.SmallLabel) { Upper = true, Align = TextAlign.Left };
    readonly Label monsterLabel = new(Theme.Heading) { Align = TextAlign.Left };
    readonly Label rewardLabel = new(Theme.SmallLabel) { Upper = true, Align = TextAlign.Left, Colour = Theme.Good };
    readonly Label waitLabel = new(Theme.Caption, "FUGITIVES_NEXT");
    readonly Label lifeLabel = new(Theme.Caption);
    readonly PrizeCell rewardCell = new(Theme.LargeIcon);
    readonly Column action;
    RetentionScreen parentScreen = null!;
    /// <summary>
    /// True only while today's row is counting down; OnFrame does nothing otherwise.
    /// </summary>
    bool isLocked;

    public FugitiveEntryView()
    {
        Gap = Theme.Gap;
        actionBtn = new Button("FIGHT", Hue.Red) { Pressed = OnAction };
        Add(new Widget
        {
            Background = Theme.Inset, Anchor = Anchor.Centre, Width = PortraitSize, Height = PortraitSize, Padding = 6,
            Children = [monsterPortrait, caughtMark],
        });
        Add(new Column { Grow = 1, Gap = 4, Justify = Justify.Centre, Children = [dayLabel, monsterLabel, rewardLabel] });
        action = Add(new Column { Width = 280, Justify = Justify.Centre, Children = [waitLabel, lifeLabel, actionBtn] });
        Add(rewardCell);
    }

    static TimeSpan TimeLeft => Fugitives.TimeLeft;

    public void Populate(Fugitive fugitive, RetentionScreen parent)
    {
        parentScreen = parent;
        var today = Fugitives.currentDay;
        var (isPast, isToday) = (fugitive.day < today, fugitive.day == today);
        // A later day that ends a week: if today is 5, days 7 and 14 are marked, but day 7 loses
        // the mark once it is today.
        var isPrize = fugitive.day > today && fugitive.EndsWeek;
        (Selected, Opacity) = (isToday, isPast ? Faded : 1);

        // Today's row gets its day text from SetLocked instead, because the text depends on the
        // wait.
        if (!isToday) dayLabel.Bind("CURRENT_DAY", fugitive.day);
        dayLabel.Colour = isToday ? Theme.Highlight : isPrize ? Theme.Legendary : Theme.Muted;
        monsterLabel.Key = fugitive.monsterName;
        monsterPortrait.Sprite = Graphics.GetMonsterPortrait(fugitive.monsterID);
        monsterPortrait.Grey = caughtMark.Active = isPast;

        // The VIP doubling is already included, so a count of 3 is shown as 6 while that bonus
        // applies.
        var reward = fugitive.GetReward();
        rewardLabel.Text = CommonUtils.GetBonusObjectNameLocalized(reward, includeNumber: true);
        rewardCell.Show(reward);
        rewardCell.Label.Text = reward.bonusType == BonusType.GoldChest ? CommonUtils.FormatNumber(GoldIn(reward), true) : "";
        (rewardCell.Frame.Legendary, rewardCell.Ticked) = (isPrize, isPast);

        action.Active = isToday;
        // Clears a lock left by an earlier call, so that a row that no longer shows today stops
        // counting down.
        isLocked = false;
        if (isToday) SetLocked(TimeLeft > TimeSpan.Zero);
    }

    public void OnAction()
    {
        // An enabled button can still be refused: besides the end of the wait, CanPlay needs a
        // trusted clock and the unlocked feature.
        if (!Fugitives.CanPlay())
        {
            actionBtn.Refuse();
            return;
        }
        parentScreen.Close();
        Game.PlaySpecialEvent();
    }

    protected override void OnFrame(float seconds)
    {
        if (!isLocked) return;
        // SetLocked(false) clears isLocked, so the row is unlocked once and later frames return
        // early.
        if (TimeLeft > TimeSpan.Zero) actionBtn.Label.SetCountdown(TimeLeft);
        else SetLocked(false);
    }

    // Leaves out timed boosts: one that is active now may have ended by the time the fugitive is caught.
    static double GoldIn(BonusObject crates) => crates.bonusNumber
        * Bonuses.GetGoldValueForChestType(BonusType.GoldChest) * Game.ShareOfGoldWithoutBoosts;

    void SetLocked(bool locked)
    {
        isLocked = locked;
        waitLabel.Active = locked;
        lifeLabel.Active = !locked;
        actionBtn.Interactable = !locked;
        dayLabel.Key = locked ? "FUGITIVES_TOMORROW" : "TODAY";
        if (locked) actionBtn.Label.SetCountdown(TimeLeft);
        else
        {
            actionBtn.Key = "FIGHT";
            lifeLabel.Bind("LIFE_AMOUNT", CommonUtils.FormatNumber(Game.LifeOfFugitive * Monster.ShareOfLife, true));
        }
    }
}
