/*
 * Draws the hero's life as up to three stacked bars, and the state of four skill nodes as icons.
 * UpdateHealthBar reads the current values, places the bar at the height the hero's view gives,
 * and passes the values on to ShowLife and ShowNodes. Both switch their parts through Shows and
 * fill only those that are visible. OnCreated looks up the skills once and draws a full bar of
 * normal length.
 */
using static Vorniks.CurrentMode;

namespace Vorniks;

/// <summary>
/// The hero's health bar, above his head. The node "Mitosis" makes it longer, and then adds rows. Icons above it show the active nodes.
/// </summary>
public sealed class HeroHealthBar : Component
{
    const int BarCount = 3;

    /// <summary>How much life one row can show, where 1 is the hero's normal full life.</summary>
    const float RowCapacity = 5f / BarCount;
    /// <summary>
    /// A full row is 5/3 × 250 + 40, about 457 wide, and so fits into the column's 480.
    /// </summary>
    const float PixelsPerLife = 250, Ends = 40, RowHeight = 50, UpperRowHeight = 36, IconSize = 84;

    /// <summary>
    /// Index 0 is the lowest row and fills first; Layout therefore adds the rows in reverse.
    /// </summary>
    readonly Bar[] rows = [NewRow(RowHeight), NewRow(UpperRowHeight), NewRow(UpperRowHeight)];
    ProgressIcon thunderboltIcon = null!, onSteroidsIcon = null!, idleModeIcon = null!, returnPushIcon = null!;
    SkillTreeItem? thunderbolt, onSteroid, returnPush;

    public void UpdateHealthBar()
    {
        var hero = Game.hero;
        var ratio = Inventory.GetHeroHealthRatio() / 100;
        // An increase of 100 percent gives a capacity of 2, and a negative one counts as 0. A
        // ratio above 1 is drawn as full, and so is NaN, because its comparison is false.
        ShowLife(1 + (float)Math.Max(0, IdleMode.Instance.GetMitosisIncrease()) / 100, ratio <= 1 ? (float)ratio : 1);
        if (hero.GraphicalObject is { } view) Object.Position = Object.Position with { Y = view.GetHealthbarPosition() };
        // In a boss hunt, the hero is drawn smaller, and a full bar of normal size would reach his minion.
        Object.Scale = new(IsHunt ? .75f : 1);
        ShowNodes(hero);
    }

    protected override void OnCreated()
    {
        thunderbolt = Trees.GetSkill("Thunderbolt");
        onSteroid = Trees.GetSkill("On Steroids");
        returnPush = Trees.GetSkill("Return Push");
        ShowLife(1, 1);
    }

    void ShowLife(float capacity, float ratio)
    {
        for (var i = 0; i < rows.Length; i++)
        {
            // Capacity 2 gives row 0 its limit of 1.67 and row 1 the remaining 0.33. At a ratio of
            // 0.9, life is 1.8, so row 1 is filled to 0.13 / 0.33, or 40 percent, while row 0 gets
            // a value above 1. The threshold below also keeps the division away from zero.
            var holds = Math.Min(capacity - i * RowCapacity, RowCapacity);
            if (!Shows(rows[i], holds > .001f)) continue;
            (rows[i].Width, rows[i].Value) = (holds * PixelsPerLife + Ends, (capacity * ratio - i * RowCapacity) / holds);
        }
        // The colour follows the whole life and is set on the lowest row only. Exactly half is
        // already gold, and exactly a quarter is red.
        var hue = ratio > .5f ? Hue.Green : ratio > .25f ? Hue.Gold : Hue.Red;
        if (rows[0].Hue != hue) rows[0].Hue = hue;
    }

    void ShowNodes(Hero hero)
    {
        // A skill that was not found is null, which is not equal to true, so its icon stays
        // hidden.
        if (Shows(thunderboltIcon, thunderbolt?.IsUnlocked() == true))
            thunderboltIcon.SetFillRatio((float)hero.thunderboltCounter / (float)hero.GetThunderboltCharges());
        if (Shows(onSteroidsIcon, hero.onSteroidsTimer > 0 && onSteroid?.IsUnlocked() == true))
            onSteroidsIcon.SetFillRatio((float)(hero.onSteroidsTimer / hero.GetOnSteroidsDuration()));

        var idle = IdleMode.Instance;
        if (Shows(idleModeIcon, idle.Status >= .05f && Trees.IsInEffect("Thorns")))
        {
            idleModeIcon.SetFillRatio(idle.Status);
            idleModeIcon.durationProgressBar.Tint = idle.Status == 1 ? CommonUtils.ColorGreen : CommonUtils.ColorRed;
        }

        // A missing skill counts as 0 seconds, which hides the icon and avoids dividing by zero.
        var pushSeconds = returnPush?.GetCurrentValue() ?? 0;
        if (Shows(returnPushIcon, pushSeconds > 0 && Game.IsReturnPushActive()))
            returnPushIcon.SetFillRatio((float)(Game.returnPushTimeRemaining / pushSeconds));
    }

    /// <summary>
    /// The assignment yields the new state, so callers can set the visibility and skip a hidden
    /// part in one condition.
    /// </summary>
    static bool Shows(Widget part, bool shown) => part.Active = shown;

    [Template("Hud/HeroHealthBar")]
    static Widget Layout(HeroHealthBar bar) => new Column
    {
        Anchor = Anchor.Left, Width = 480, Height = 240, Margin = (130, 0, 0, 0), Pivot = Vector2.Zero, Justify = Justify.End, Gap = -8,
        Children =
        [
            new Row
            {
                Margin = (40, 0, 0, 12),
                Children =
                [
                    bar.thunderboltIcon = NewIcon("evolution/evo_thunderbolt"),
                    bar.onSteroidsIcon = NewIcon("evolution/evo_on_steroids"),
                    bar.idleModeIcon = NewIcon("evolution/evo_thorns"),
                    bar.returnPushIcon = NewIcon("evolution/evo_return_push"),
                ],
            },
            bar.rows[2],
            bar.rows[1],
            bar.WithHeart(bar.rows[0]),
        ],
    };

    /// <summary>
    /// The heart is a child of the row, so it moves with the lowest bar.
    /// </summary>
    Bar WithHeart(Bar row)
    {
        row.Add(new Picture("effects/heart", 68) { Floats = true, Anchor = Anchor.Left, Offset = new(-40, 0) });
        return row;
    }

    static Bar NewRow(float height) => new(Hue.Green, height) { Anchor = Anchor.Left, MinWidth = 0, Trails = true };

    static ProgressIcon NewIcon(string picture) => new(picture, IconSize) { Active = false };
}
