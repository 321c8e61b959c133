namespace Vorniks;

/// <summary>The place of one ability in the bar: its button, or an empty socket while the ability is not available.</summary>
public sealed class AbilityButton : Widget
{
    const float Diameter = 160, NameDrop = Diameter / 2 + 22;

    public readonly Ability ability;
    public readonly RoundButton button;
    public readonly Badge stackSizeRoot = new() { Active = false, Offset = new(6, 0) };

    readonly Picture socket = new("ui/round_ability_locked", Diameter) { Anchor = Anchor.Top, KeepsAspect = false, Opacity = .8f };
    readonly Label abilityNameLabel;

    public AbilityButton(Ability ability)
    {
        this.ability = ability;
        Name = ability.ItemId;
        Grow = 1;
        abilityNameLabel = new Label(Theme.Tag, ability.ItemId.ToUpperInvariant())
        {
            Colour = Colour.White, Floats = true, Anchor = Anchor.Centre, Width = 196, Height = 44, Offset = new(0, -NameDrop),
        };
        var id = ability.ItemId.ToLowerInvariant();
        var icon = $"abilities/{id}";
        socket.Add(new Picture(icon, 112) { Tint = Theme.Line, Opacity = .75f });
        socket.Add(new Picture("hud/lock", Theme.SmallIcon) { Anchor = Anchor.BottomRight });
        socket.Clicked = _ => TellWhenItOpens();
        button = new RoundButton(icon, Diameter, readyFace: $"ui/round_ability_{id}")
        {
            Anchor = Anchor.Top, Active = false, Pressed = OnTap, Label = { Style = Theme.Number },
            Children = [abilityNameLabel, stackSizeRoot],
        };
        Children = [socket, button];
    }

    public void UpdateButton(bool abilitiesOff)
    {
        var isShown = !abilitiesOff && ability.IsUnlocked;
        (button.Active, socket.Active) = (isShown, !isShown);
        if (!isShown) return;

        var (isRunning, isCharging) = (ability.IsActive, ability.chargeStartTime != default);
        int charges = ability.currentStackSize;
        if (isRunning) ShowTime(ability.currentTimer, ability.GetActiveTimeRatio() / 100, Theme.Highlight);
        else if (isCharging) ShowCharging(ability.GetRemainingCooldownTime(), hasCharge: charges > 0);
        else (button.Progress, button.Label.Active) = (1, false);
        (abilityNameLabel.Active, button.Glows) = (!isRunning, isRunning || charges > 0);
        button.Opacity = button.Glows ? 1 : .75f;
        // The time of a running ability replaces its name, so that the icon stays visible.
        button.Label.Offset = new(0, isRunning ? 6 - NameDrop : 0);
        stackSizeRoot.Count = charges > 1 ? charges : 0;
    }

    public void OnTap()
    {
        if (Scene.IsInventoryShown || ability.IsActive) return;
        // A fallen hero could not be healed, and the charge would be lost.
        if (ability.IsUsable && !(ability is HealAbility && Game.hero.heroUpdateBlocked)) ability.IsActive = true;
        else button.Refuse();
    }

    void TellWhenItOpens()
    {
        if (Scene.IsInventoryShown || ability.IsUnlocked) return;
        Sound.PlayInterfaceErrorSound();
        socket.Pop();
        var entry = ability.skill.skillTreeEntries[0];
        Scene.ShowAbilityMessage(Locale.GetString("ABILITY_OPENS_AT",
            Locale.GetString(ability.ItemId.ToUpperInvariant()), entry.pointsToUnlock, Locale.GetString(entry.skillType.NameKey())));
    }

    void ShowCharging(double secondsLeft, bool hasCharge) =>
        ShowTime(secondsLeft, 1 - ability.GetChargeTimerRatio() / 100, hasCharge ? Theme.Good : Theme.Neon);

    void ShowTime(double seconds, double share, Colour ring)
    {
        var whole = (int)Math.Max(0, seconds);
        Span<char> text = stackalloc char[16];
        text.TryWrite($"{whole / 60}:{whole % 60:D2}", out var length);
        button.Label.SetText(text[..length]);
        // A full ring would mean "ready".
        button.Progress = (float)Math.Clamp(share, 0, .999);
        (button.RingColour, button.Label.Active) = (ring, true);
    }
}
