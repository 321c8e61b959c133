/*
 * Lays out the gem tooltip and works out the text of its effect lines. The layout stores its
 * widgets in fields, which ShowForGem refills for each gem. An effect line keeps the text keys for
 * both kinds of gem and picks one when a gem is shown. A click on the callout hides the tooltip.
 */
namespace Vorniks;

partial class GemTooltip
{
    Callout frame = null!;
    Picture picture = null!;
    Label gemType = null!, gemLevel = null!, choice = null!;
    Effect[] effects = [];
    Button makeThisGemButton = null!;
    Label holdHint = null!;

    [Template("Hud/GemTooltip")]
    static Widget Layout(GemTooltip tooltip)
    {
        // Built before the frame, because the loop below adds these lines in this order.
        tooltip.effects =
        [
            new(ItemType.Weapon, "hud/weapon", "TAP_DMG_SHORT", "CRITICAL_CHANCE"),
            new(ItemType.Armor, "hud/armour", "LIFE", "DODGE_CHANCE"),
            new(ItemType.Robot, "hud/minion", "MINION_DMG_SHORT", "ATTACK_SPEED"),
        ];
        var frame = tooltip.frame = new Callout { Width = 720, Gap = Theme.SmallGap, Clicked = _ => tooltip.Hide() };
        frame.Add(new Row
        {
            Gap = Theme.Gap,
            Children =
            [
                tooltip.picture = new Picture(null, Theme.TouchHeight),
                tooltip.gemType = new Label(Theme.Heading) { Upper = true, Grow = 1, Align = TextAlign.Left },
                tooltip.gemLevel = new Label(Theme.Label) { Upper = true, Colour = Theme.Highlight },
            ],
        });
        frame.Add(new Divider());
        tooltip.choice = frame.Add(new Label(Theme.Caption, "GEMS_ONE_OF_THESE"));
        foreach (var effect in tooltip.effects) frame.Add(effect);
        // The price is created here because RefreshMakeThisGemButton writes to it without a null
        // check. MayMakeMore is passed as a method, so gold, missing gems and a running hunt are
        // judged when it is called, not when the layout is built.
        tooltip.makeThisGemButton = frame.Add(new Button("GEMS_MAKE_THIS", Hue.Green)
        {
            Height = 152, Margin = (0, Theme.SmallGap, 0, 0), Price = new(Theme.Coin), Pressed = tooltip.OnMakeThisGem,
            Repeats = tooltip.MayMakeMore,
        });
        tooltip.holdHint = frame.Add(new Label(Theme.Caption, "GEMS_HOLD_FOR_MORE"));
        return frame;
    }

    /// <summary>One line of the tooltip: what the gem does in one kind of item.</summary>
    sealed class Effect : Row
    {
        readonly ItemType type;
        readonly string powerKey, specialKey;
        readonly Label amount, description;

        public Effect(ItemType type, Sprite? icon, string powerKey, string specialKey)
        {
            this.type = type;
            this.powerKey = powerKey;
            this.specialKey = specialKey;
            Gap = Theme.Gap;
            Add(new Picture(icon, 68) { Margin = (14, 0) });
            amount = Add(new Label(Theme.Label) { Colour = Theme.Good });
            description = Add(new Label(Theme.SmallLabel) { Upper = true, Grow = 1, Align = TextAlign.Left });
        }

        /// <summary>
        /// A Power value is a fraction and is multiplied by 100, so 0.25 is formatted as 25. Other
        /// values are used as they are, so 5 stays 5.
        /// </summary>
        public void Show(Gem gem, ItemType? wearer)
        {
            Active = wearer == null || wearer == type;
            var isPower = gem.gemType == GemType.Power;
            var percent = gem.GetValueForItemType(type) * (isPower ? 100 : 1);
            amount.Bind("PERCENT", "+" + CommonUtils.FormatNumber(percent, roundSmallNumbers: false));
            description.Key = isPower ? powerKey : specialKey;
        }
    }
}
