/*
 * Builds the fixed widgets of the node panel once, in the order in which they appear from top to
 * bottom. They hold no node's data yet: Populate in the other half of the class fills them and
 * decides which are active. The buttons and the switch call that half's OnUnlock, OnLevelUp and
 * OnEnablePressed.
 */
namespace Vorniks;

partial class SkillItemControl
{
    readonly Picture icon = new(null, Theme.LargeIcon);
    readonly Label skillName = new(Theme.Plate) { Align = TextAlign.Left }, skillStatus = new(Theme.SmallLabel) { Colour = Theme.Muted };
    readonly Bar levelBar = new(height: 44) { Grow = 1 };

    // Always leaves room for three lines, so that the button below does not move.
    readonly Paragraph skillDescription = new() { MinHeight = 150 };
    readonly Label nextLevelDescription = new(Theme.Label) { Colour = Theme.Good };
    readonly Column requirementList = new Panel(Theme.Inset) { Gap = 6 };
    readonly PriceTag mutagenPrice = new(Theme.Mutagen) { Margin = (Theme.Gap, 0, 0, 0) };
    readonly Widget nextLevel;
    readonly Switch enabledSwitch;
    readonly Button unlockBtn, lvlUpButton;

    public SkillItemControl()
    {
        // Stays hidden until Display gets a node.
        Active = false;
        Width = 940;
        Gap = 16;
        Padding = (40, 32);

        // Otherwise a tap on the panel would count as a tap on the screen behind it, which closes the panel.
        Clicked = _ => { };

        var level = new Row { Gap = Theme.Gap, Children = [levelBar, skillStatus] };
        Add(new Row
        {
            Gap = Theme.Gap, Children = [icon, new Column { Grow = 1, Justify = Justify.Centre, Children = [skillName, level] }],
        });
        Add(skillDescription);
        nextLevel = Add(new Panel(Theme.Inset)
        {
            Gap = 0, Padding = (Theme.Gap, 14), Children = [new Label(Theme.Caption, "EVOLUTION_NODE_NEXT"), nextLevelDescription],
        });
        Add(requirementList);
        // The switch only reports the tap. OnEnablePressed flips the node's state, and Populate
        // then sets the switch from the node.
        enabledSwitch = Add(new Switch("ENABLED") { Anchor = Anchor.Centre, Changed = _ => OnEnablePressed() });
        unlockBtn = Add(BuyButton("EVOLUTION_NODE_UNLOCK", OnUnlock));
        // Unlocking can cost mutagen besides the evolution point, so this button gets a second
        // price tag. ShowButtons hides it for nodes that need none.
        unlockBtn.Price!.Add(mutagenPrice);
        lvlUpButton = Add(BuyButton("EVOLUTION_NODE_UPGRADE", OnLevelUp));
    }

    /// <summary>
    /// The price of 1 matches the single evolution point that TryUnlock and TryAddPoint each take.
    /// </summary>
    static Button BuyButton(string key, Action pressed) =>
        new(key, Hue.Green) { Width = 480, Height = 156, Price = new(Theme.EvolutionPoint) { Value = 1 }, Pressed = pressed };

    static Row Requirement(string text, bool isMet) => new()
    {
        Gap = Theme.Gap,
        Children =
        [
            new Picture(isMet ? "hud/check" : "hud/cross", Theme.SmallIcon),
            new Paragraph { Text = text, Grow = 1, Align = TextAlign.Left, Colour = isMet ? Colour.White : Theme.Bad },
        ],
    };
}
