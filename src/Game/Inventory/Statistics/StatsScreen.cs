/*
 * Turns the hero's bonuses into lines of text and reports them to analytics. When the panel is
 * enabled, OnEnabled builds a new page and then notes the time, from which SendAnalytics later
 * works out how long the panel has been open. The GetStat methods differ only in how they write a
 * number; all pass through Line, which adds the name, the colours and the maximum.
 */
using System.Globalization;

namespace Vorniks;

/// <summary>Shows what all of the hero's bonuses add up to, as of the moment when the panel opens.</summary>
public sealed partial class StatsScreen : Component
{
    /// <summary>
    /// Marks a value without a maximum. It is recognised by an exact comparison, so pass this
    /// constant and not just a large number.
    /// </summary>
    const double NoLimit = double.MaxValue;

    /// <summary>
    /// Sets the order of the element lines on the page and of the entries sent to analytics.
    /// </summary>
    static readonly ElementType[] Elements =
        [ElementType.Light, ElementType.Fire, ElementType.Mech, ElementType.Dark, ElementType.Water, ElementType.Bio, ElementType.Common];

    static readonly ItemType[] Collections = [ItemType.Armor, ItemType.Weapon, ItemType.Robot, ItemType.Artefact];

    DateTime enableTime;

    static double TapDamage => Inventory.currentWeapon.GetDamageMultiplier(true, true, false);
    /// <summary>
    /// There may be no minion; the factor 1 then shows as a bonus of +0 percent. The weapon and the
    /// armour must exist.
    /// </summary>
    static double MinionDamage => Inventory.currentRobot?.GetDamageMultiplier(true, true, false) ?? 1;
    static double Life => Inventory.currentArmor.GetLifeMultiplier(true, true, false);

    public static string GetStatStringPercent(string text, double value, double valueMax) =>
        Line(text, value, valueMax, number => Locale.PercentText(Short(number)));

    /// <summary>
    /// A negative number brings its own minus sign, and zero gets a plus.
    /// </summary>
    public static string GetStatStringAddPercent(string text, double value, double valueMax) =>
        Line(text, value, valueMax, number => Locale.PercentText((number < 0 ? "" : "+") + Short(number)));

    /// <summary>
    /// Only the value is converted, from a factor to percent: 1.5 becomes 50. A valueMax must
    /// already be in percent.
    /// </summary>
    public static string GetStatStringBonusFromMultiplier(string text, double value, double valueMax) =>
        GetStatStringAddPercent(text, (value - 1) * 100, valueMax);

    /// <summary>
    /// Without a maximum, up to 15 significant digits are shown, which hides binary noise such as
    /// 0.30000000000000004.
    /// </summary>
    public static string GetStatMultiplier(string text, double value, double valueMax) => Line(text, value, valueMax,
        number => (valueMax == NoLimit ? number.ToString("G15", CultureInfo.InvariantCulture) : Short(number)) + "X");

    public static string GetStatPerSecond(string text, double value, double valueMax) =>
        Line(text, value, valueMax, number => Locale.GetString("TIME_SECOND", Math.Round(number, 2)));

    /// <summary>
    /// Reads the values afresh, so they can differ from those on the page. Call it after OnEnabled,
    /// or the duration has no valid start.
    /// </summary>
    public void SendAnalytics() => Analytics.SendCheckStatisticsEvent(new Dictionary<string, object?>
    {
        ["player_statistics_tap"] = Group(
            ("Tap Damage Bonus", TapDamage), ("Critical Chance", Game.currentCriticalChance),
            ("Critical Damage Multiplier", Game.currentCriticalDamageMultiplier),
            ("Killing Blow Chance", Game.hero.GetKillingBlowChance())),
        ["player_statistics_minion_life"] = Group(
            ("Minion Damage Bonus", MinionDamage), ("Minion Speed", Game.CurrentAutoAttackBonus),
            ("Life Bonus", Life), ("Dodge Chance", Game.hero.GetDodgeChance())),
        ["player_statistics_element_bonus"] = Group([.. Elements.Select(element => (NameOf(element), GetElementBonus(element)))]),
        ["player_statistics_idle"] = Group(
            ("Hero Auto Attack", Game.currentHeroAutoAttackPerSecond), ("All Gold Bonus", Game.GoldBonusNoLevel),
            ("Monster Gold Bonus", Game.MonsterGoldBonus), ("Idle Gold Bonus", Game.GetIdleGoldBonus())),
        ["player_statistics_collections"] =
            Group([.. Collections.Select(type => ($"{type}", Inventory.GetUnlockedObjectCountOfType(type)))]),
    }, (Clock.UtcNow - enableTime).TotalSeconds);

    protected override void OnEnabled()
    {
        UpdateValues();
        enableTime = Clock.UtcNow;
    }

    /// <summary>
    /// The names within a group must differ, because ToDictionary throws on a duplicate key.
    /// </summary>
    static Dictionary<string, object?> Group<T>(params (string Name, T Value)[] entries) =>
        entries.ToDictionary(entry => entry.Name, entry => (object?)entry.Value);

    // Rounded first: a factor of 1.2 gives slightly less than 20 percent, and would be shown as 19.
    static string Short(double number) => CommonUtils.FormatNumber(Math.Round(number, 4), roundSmallNumbers: true);

    /// <summary>
    /// The maximum goes through the same format as the value, so both have the same unit and
    /// rounding.
    /// </summary>
    static string Line(string text, double value, double valueMax, Func<double, string> format) =>
        Locale.GetString("NAMED_VALUE", text, $"<color=#00FF00FF>{format(value)}</color>")
        + (valueMax == NoLimit ? "" : $" <color=#FFFF00AA>{Bracketed(Locale.GetString("MAX", format(valueMax)))}</color>");

    static string Bracketed(string text) => Locale.GetString("IN_BRACKETS", text);

    // The page is built again each time the panel opens. That is rare, and the page then costs no time when the game starts.
    void UpdateValues()
    {
        // The old page has to go first, or each opening would add another one to the panel. The
        // first time there is none.
        page?.Destroy();
        page = Widget.Add(Page());
    }
}
