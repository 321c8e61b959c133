namespace Vorniks;

/// <summary>The buttons of the six abilities, below the battle.</summary>
public sealed class AbilityBar : Component
{
    /// <summary>In this order: Nuke, Overdrive, Heal, Focus, Shield, Rage.</summary>
    public AbilityButton[] buttons = [];

    public void ManualUpdate()
    {
        if (Scene.IsInventoryShown) return;
        var areOff = Modifiers.RuleActive("abilities_off");
        foreach (var button in buttons) button.UpdateButton(areOff);
    }

    /// <summary>Makes collected charges fly to the button of their ability.</summary>
    public void InitCollectPoints()
    {
        foreach (var button in buttons)
            Bonuses.SetCollectPoint(button.Position, Bonuses.BonusTypeForAbility(button.ability.ItemId, charge: true), 0);
    }

    public AbilityButton? ButtonOf(string abilityId)
    {
        foreach (var button in buttons)
            if (button.ability.ItemId == abilityId) return button;
        return null;
    }

    public bool IsAnyAbilityUnlocked() => Array.Exists(buttons, button => button.ability.IsUnlocked);

    public bool IsAnyAbilityCharged() => Array.Exists(buttons, button => button.ability.IsUsable);

    [Template("Hud/AbilityBar")]
    static Widget Layout(AbilityBar bar)
    {
        bar.buttons =
        [
            new(Inventory.getNukeAbility()), new(Inventory.getAutoFireAbility()), new(Inventory.getHealAbility()),
            new(Inventory.getExtraCCAbility()), new(Inventory.getShieldAbility()), new(Inventory.getExtraDPTAbility()),
        ];
        return new Widget
        {
            Anchor = Anchor.AcrossBottom, Height = Theme.AbilityBarHeight, Margin = (0, 0, 0, Theme.TabsHeight),
            Children =
            [
                new Block(Theme.DockTop) { Bottom = Theme.Dock },
                new Block(Theme.Ink) { Anchor = Anchor.AcrossTop, Height = 6, Offset = new(0, 6) },
                new Block(Theme.Line) { Anchor = Anchor.AcrossTop, Height = 8 },
                new Row { Margin = (10, 16, 10, 0), Children = bar.buttons },
            ],
        };
    }
}
