namespace Vorniks;

/// <summary>One perk of an item: a stop on the track of the item's levels, and a card that says what the perk gives.</summary>
public sealed partial class ObjectDetailsPerkItem : Component
{
    UpgradableObject? targetObject;
    int perkIndex;

    /// <summary>The perk that the row shows; null if the item has fewer perks.</summary>
    public PerkInstance? Perk => targetObject?.perks[perkIndex];

    public Vector2 IconPosition => icon.Position;

    bool IsLocked => targetObject?.currentLevel < Perk?.unlockLevel;

    /// <summary>The row stays invisible until <see cref="PlayShowAnimation"/>.</summary>
    public void SetTargetObject(UpgradableObject obj, int index)
    {
        Object.Active = index < obj.perks.Count;
        targetObject = Object.Active ? obj : null;
        perkIndex = index;
        Object.Opacity = 0;
        RefreshItem();
    }

    public void RefreshItem()
    {
        if (Perk is not { } perk) return;
        perkDescriptionLabel.Text = perk.PerkInstanceName().Trim();
        perkValueLabel.Text = perk.PerkInstanceValueAtEndOfNameString();
        icon.Sprite = Graphics.GetSkillSprite(perk.skill.iconFileName);
        (equippedLabel.Key, equippedLabel.Colour) = perk.IsGlobal ? ("GLOBAL", Theme.Good) : ("EQUIPPED_MARKER", Theme.Radiance);
        unlockLevel.Label.Bind("LEVEL_SHORT", perk.unlockLevel);

        var locked = IsLocked;
        card.Locked = locked;
        icon.Grey = locked;
        unlockLevel.Active = locked;
        checkMark.Active = !locked;
        (perkDescriptionLabel.Colour, perkValueLabel.Colour) = locked ? (Theme.Muted, Theme.Muted) : (Colour.White, Theme.Highlight);
    }

    public void PlayShowAnimation() => Play(IsLocked ? "perk_show" : "perk_show_unlocked");

    public void PlayLevelUpAnimation() => Play("perk_level_up");

    public void OnTouch()
    {
        if (Perk is { } perk) Scene.perkDescription.showForPerkInstance(perk, IconPosition, IsLocked);
    }

    void Play(string clip)
    {
        if (Perk == null) return;
        Object.Opacity = 1;
        card.Offset = default;
        card.Scale = Vector2.One;
        card.Tint = Colour.White;
        checkMark.Scale = Vector2.One;
        animator.Play(clip);
    }
}
