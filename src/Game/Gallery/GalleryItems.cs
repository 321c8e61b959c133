/*
 * Shows twelve sample cells above a list of weapons with upgrade buttons. Everything is computed
 * from the index of a cell or row, so no inventory is needed. `Weapons` creates the list, whose
 * rows fill themselves through `WeaponLine.Show`, and a purchase lowers the counter passed in.
 */
namespace Vorniks;

/// <summary>Item cells of every tier, and a list like those in the game.</summary>
sealed class GalleryItems : Panel
{
    static readonly string[] Elements = ["common", "bio", "water", "dark", "fire", "light"];

    public GalleryItems(CurrencyCounter gold)
    {
        Add(new Grid { Columns = 6, Gap = 16, Children = [.. Enumerable.Range(0, 12).Select(Cell)] });
        Add(new Divider("GALLERY_WEAPONS"));
        Add(Weapons(gold));
    }

    /// <param name="gold">The counter that the upgrades are paid from, if any.</param>
    public static LongList<WeaponLine> Weapons(CurrencyCounter? gold = null) =>
        new() { Fill = (row, index) => row.Show(index, gold), Count = 30 };

    public static Sprite? Gun(string element, int tier) => Rigs.Sprite("hero", "GUN", $"weapon_{element}_{tier}");

    static ItemCell Cell(int index)
    {
        // Six elements meet five tiers: indexes 0 to 4 give tiers 1 to 5, and index 5 stays at
        // tier 5 but is marked legendary.
        var (element, tier) = (Elements[index % 6], Math.Min(5, index % 6 + 1));
        var cell = new ItemCell(Gun(element, tier), tier) { Frame = { Legendary = index % 6 == 5 } };
        cell.Pressed = () => Tooltip.Show(cell, Locale.GetString($"WEAPON_DESCRIPTION_{index % 5 + 1}"));
        // The first six cells stay plain. The second six add a corner icon, a tick or lock on
        // some, and values from 4 to 4096.
        if (index < 6) return cell;
        cell.Corner = $"hud/{element}";
        cell.Ticked = index == 7;
        cell.Locked = index is 8 or 11;
        cell.Label.Value = Math.Pow(4, index - 5);
        return cell;
    }

    public sealed class WeaponLine : ListRow
    {
        readonly TierFrame frame = new();
        readonly Label title = new(Theme.Heading) { Align = TextAlign.Left };
        readonly Label level = new(Theme.Caption) { Align = TextAlign.Left };
        readonly Bar progress = new(height: 40);
        readonly Button upgrade = new("GALLERY_UPGRADE", Hue.Green) { Width = 310, Price = new(Theme.Coin) };

        public WeaponLine()
        {
            Add(frame);
            Add(new Column { Grow = 1, Gap = 4, Justify = Justify.Centre, Children = [title, level, progress] });
            Add(upgrade);
        }

        /// <summary>
        /// Sets every varying property, so a row can be shown again for another index. Prices grow
        /// sevenfold per row: 940, 6580, 46060.
        /// </summary>
        public void Show(int index, CurrencyCounter? gold)
        {
            var (tier, price) = (Math.Min(5, index % 6 + 1), 940 * Math.Pow(7, index));
            frame.Icon = Gun(Elements[index % 6], tier);
            frame.Tier = tier;
            frame.Legendary = index % 6 == 5;
            Selected = index == 1;
            Locked = index > 26;
            title.Key = $"WEAPON_NAME_{index % 5 + 1}";
            level.Bind("GALLERY_LEVEL", 40 - index);
            progress.Colour = level.Colour = Theme.TierColour(tier, frame.Legendary);
            (progress.Value, upgrade.Price!.Value) = (1 - index % 7 * .14f, price);
            // Decided by position, not by the gold that is left: only the first three rows can be
            // bought.
            upgrade.Interactable = upgrade.Price.Affordable = index < 3;
            // Without a counter, a tap changes nothing. With one, the value stops at zero.
            upgrade.Pressed = () => gold?.Value = Math.Max(0, gold.Value - price);
        }
    }
}
