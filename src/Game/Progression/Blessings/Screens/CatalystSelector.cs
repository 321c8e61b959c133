namespace Vorniks;

/// <summary>Lets the player choose an offering. Its tier must not be below the item's.</summary>
public sealed class CatalystSelector : Popup
{
    Column thumbs = null!;
    Paragraph advice = null!;
    Action<int> onCatalystSelected = null!;

    /// <param name="onCatalystSelected">Called with the index of the chosen offering in the player's offerings.</param>
    public static CatalystSelector Spawn(UpgradableObject item, Action<int> onCatalystSelected)
    {
        var picker = Open<CatalystSelector>();
        picker.onCatalystSelected = onCatalystSelected;
        var tiers = Enumerable.Range(0, Inventory.totalCatalysts.Count);
        picker.advice.Key = tiers.Any(tier => BlessingOffer.CanOffer(item, tier)) ? "BLESSINGS_OFFERING_EFFECT" : "OFFERING_SOURCE";
        foreach (var tier in tiers) picker.thumbs.Add(picker.Thumb(item, tier));
        return picker;
    }

    public void OnSubmitOffering(int tier)
    {
        if (window.IsAnimating) return;
        onCatalystSelected(tier);
        Close();
    }

    [Template("Hud/Blessings/CatalystSelector")]
    static Widget Layout(CatalystSelector picker) =>
        new Window("BLESSINGS_SELECT_OFFERING")
        {
            Body = { Gap = Theme.Gap },
            Content = [picker.advice = new Paragraph(), picker.thumbs = new Column { Gap = 16 }],
        };

    ListRow Thumb(UpgradableObject item, int tier)
    {
        var (count, isPossible) = ((long)(double)Inventory.totalCatalysts[tier], BlessingOffer.CanOffer(item, tier));
        var reach = new Label(Theme.Caption) { Align = TextAlign.Left, Colour = tier + 1 < item.tier ? Theme.Bad : Theme.Muted };
        reach.Bind("BLESSING_OFFERING_ABOVE_T1", tier + 1);
        var cell = new ItemCell(BlessingLooks.OfferingSprite(tier), tier + 1) { Label = { Text = $"x{count}" }, IgnoresPointer = count > 0 };
        cell.Pressed = () => Tooltip.Show(cell, Locale.GetString(
            Bonuses.IsOfferingInAnyChest(tier + 1) ? "OFFERING_SOURCE" : "OFFERING_SOURCE_GUILD", tier + 1));
        return new()
        {
            Locked = !isPossible,
            Children =
            [
                cell,
                new Column
                {
                    Grow = 1, Justify = Justify.Centre,
                    Children = [new Label(Theme.Heading, $"BLESSING_OFFERING_T{tier + 1}") { Align = TextAlign.Left }, reach],
                },
                new Button("BLESSINGS_SERVE", Hue.Green)
                {
                    Name = $"Offering{tier + 1}", Width = 290, Interactable = isPossible, Pressed = () => OnSubmitOffering(tier),
                },
            ],
        };
    }
}
