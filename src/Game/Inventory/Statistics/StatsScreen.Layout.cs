/*
 * Builds the widgets of the statistics page and the samples that show it. Page reads the bonuses
 * and counts as plain numbers and puts them into sections, mostly through Stat, which joins an
 * icon to a line written by one of the GetStat methods. The finished page doesn't follow later
 * changes of those numbers, so UpdateValues replaces it as a whole. The samples go through Open,
 * which starts the game with a described player before it shows the panel.
 */
namespace Vorniks;

partial class StatsScreen
{
    const float LineHeight = 76;

    /// <summary>
    /// Null until the panel is first enabled. UpdateValues keeps the current page here to be able
    /// to destroy it before adding the next.
    /// </summary>
    Widget? page;

    /// <summary>
    /// The shape shared by the GetStat methods, so that Stat can take any of them. A valueMax of
    /// NoLimit leaves out the maximum.
    /// </summary>
    delegate string Format(string text, double value, double valueMax);

    [Template("Hud/InventoryPanels/StatisticsScrollView")]
    static Widget Layout(StatsScreen screen) => new() { Padding = (Theme.Gap, Theme.SmallGap) };

    static ScrollList Page() => new()
    {
        Content =
        [
            Section("STATS_ATTACK",
                Stat("hud/weapon", "TAP_DAMAGE_BONUS", TapDamage, GetStatStringBonusFromMultiplier),
                Stat("skills/icon_critChance", "CRITICAL_CHANCE", Game.currentCriticalChance, GetStatStringPercent, "crit"),
                Stat("skills/icon_critDmg", "CRIT_DMG_MULTIPLIER", Game.currentCriticalDamageMultiplier, GetStatMultiplier),
                Stat("skills/icon_killingBlow", "KB_CHANCE", Game.hero.GetKillingBlowChance(), GetStatStringPercent, "killingBlow"),
                Stat("skills/icon_autofire", "HERO_AUTO_ATTACK", Game.currentHeroAutoAttackPerSecond, GetStatPerSecond, "heroAutoAttack"),
                Stat("hud/minion", "MINION_BONUS", MinionDamage, GetStatStringBonusFromMultiplier),
                Stat("skills/icon_minion_speed", "MINION_SPEED", Game.CurrentAutoAttackBonus, GetStatStringAddPercent, "minionAutoAttack")),
            Section("STATS_DEFENCE",
                Stat("hud/armour", "LIFE_BONUS", Life, GetStatStringBonusFromMultiplier),
                Stat("skills/icon_dodge", "DODGE_CHANCE", Game.hero.GetDodgeChance(), GetStatStringPercent, "dodge"),
                Stat("skills/icon_regenerate", "REGENERATION", Game.currentRegenPercentIncrease, GetStatStringPercent, "regeneration")),
            Section("STATS_GOLD",
                Stat(Theme.Coin, "ALL_GOLD_BONUS", Game.GoldBonusNoLevel, GetStatStringBonusFromMultiplier),
                Stat("skills/icon_gold_boss", "MONSTER_GOLD_BONUS", Game.MonsterGoldBonus, GetStatStringBonusFromMultiplier),
                Stat("skills/icon_idle", "IDLE_GOLD_BONUS", Game.GetIdleGoldBonus(), GetStatStringBonusFromMultiplier)),
            Section("STATS_ELEMENTS", ActiveElement(), TwoColumns(Elements.Select(ElementLine), LineHeight)),
            Section("STATS_COLLECTION", TwoColumns(Collections.Select(Collection), Theme.TouchHeight)),
            Section("STATS_MEDALS", Medals()),
        ],
    };

    static Panel Section(string key, params Widget[] lines) =>
        new(Theme.Inset) { Gap = 0, Padding = (Theme.Padding, Theme.Gap), Children = [new Divider(key), .. lines] };

    static Grid TwoColumns(IEnumerable<Widget> cells, float height) =>
        new() { Columns = 2, CellSize = new(0, height), Children = [.. cells] };

    /// <summary>
    /// The cap is a key of Game.statCaps, and must be in the same unit as the value that the format
    /// expects. Without a key, the line shows no maximum.
    /// </summary>
    static Widget Stat(Sprite? icon, string key, double value, Format format, string? cap = null)
    {
        var line = new Label(Theme.Label) { Grow = 1, Align = TextAlign.Left };
        // The value was computed by the caller and stays fixed, while the text and the cap are
        // looked up whenever this function runs.
        line.Compose(() => format(Locale.GetString(key), value, cap == null ? NoLimit : Game.statCaps[cap]));
        return new Row { Height = LineHeight, Gap = Theme.Gap, Children = [new Picture(icon, 64), line] };
    }

    /// <summary>
    /// The bonus is a factor, so 1.5 appears as +50 percent.
    /// </summary>
    static Widget ElementLine(ElementType element) => Stat(Graphics.GetElementSprite(element),
        "ELEM_" + NameOf(element).ToUpperInvariant(), GetElementBonus(element), GetStatStringBonusFromMultiplier);

    static Label ActiveElement()
    {
        var element = GetActiveElementBonus();
        // Common stands for "no favoured element", so the label is hidden then.
        var label = new Label(Theme.Label) { Active = element != ElementType.Common, Colour = Theme.ElementColour(element) };
        label.Compose(() => Locale.GetString("BONUS_ACTIVE", InventoryManager.ElementStringFromElementTypeLocalized(element)));
        return label;
    }

    static Widget Collection(ItemType type)
    {
        var (owned, all) = (Inventory.GetUnlockedObjectCountOfType(type), Inventory.GetObjectCountOfType(type));
        var icon = type switch
        {
            ItemType.Weapon => "hud/weapon",
            ItemType.Armor => "hud/armour",
            ItemType.Robot => "hud/minion",
            _ => "hud/artefacts",
        };
        // The cast keeps the fraction: 3 of 12 fills a quarter. With no objects of the type, the
        // divisor 1 gives an empty bar instead of 0/0, while the text still shows the real counts.
        var bar = new Bar(Hue.Blue, 68) { Grow = 1, Value = (float)owned / Math.Max(1, all), Label = { Text = $"{owned}/{all}" } };
        return new Row { Gap = Theme.Gap, Padding = (0, 0, Theme.Gap, 0), Children = [new Picture(icon, Theme.Icon), bar] };
    }

    static Widget Medals()
    {
        var row = new Row { Justify = Justify.Centre, Gap = Theme.Gap };
        // Counts down through the enum's numbers, so Iron must stay the lowest badge and Purple
        // the highest, with no gaps between them.
        for (var badge = EventBadge.Purple; badge >= EventBadge.Iron; badge--)
        {
            // A badge that is missing from the medals reads as 0 and is skipped like one with a
            // count of 0.
            if (Inventory.medals.GetValueOrDefault(badge) is not (> 0 and var count)) continue;
            var picture = new Picture(Graphics.GetEventBadge(badge), Theme.LargeIcon);
            row.Add(new Column { Children = [picture, new Label(Theme.Number) { Text = $"{count}" }] });
        }
        // Without a single medal the row would be empty, so a sentence takes its place.
        return row.Children.Count > 0 ? row : new Paragraph("STATS_NO_MEDALS", Theme.Caption) { Margin = Theme.Gap };
    }

    [Sample("Statistics: a beginner")]
    static void Beginner() => Open(A.Player(level: 5));

    [Sample("Statistics: everything, at the end of the page")]
    static void Rich()
    {
        Open(A.RichPlayer().With(() =>
        {
            // Gives each badge a different count, so that mixed-up badges would show: number 2
            // gets 84, number 3 gets 71.
            for (var badge = EventBadge.Iron; badge <= EventBadge.Purple; badge++) Inventory.medals[badge] = 110 - 13 * (int)badge;
        }));
        Sample.Game.Step();
        // A distance larger than any page asks for its very end.
        InventoryScreen.Instance.statsScreen.Object.FindBelow<ScrollList>()!.Distance = float.MaxValue;
    }

    static void Open(DescribedPlayer player)
    {
        // The player must be in place before the panel opens, because the page reads its numbers
        // just once, when it is enabled.
        player.Plays();
        InventoryScreen.Instance.OnShowWeapons();
        InventoryScreen.Instance.OnShowStatsScreen();
    }
}
