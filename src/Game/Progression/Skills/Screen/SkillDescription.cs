namespace Vorniks;

/// <summary>Explains what an entry of the tree does and needs. A player who has enough points can unlock the entry from here.</summary>
public sealed partial class SkillDescription : Component
{
    Callout frame = null!;
    Label skillName = null!, skillDescription = null!, skillRequirement = null!;
    Button unlockForPoints = null!;
    SkillTreeEntry? skill;

    /// <summary>Shows an entry, or closes if that entry is already shown.</summary>
    /// <param name="area">The entry's area, in world coordinates.</param>
    public void showForSkill(SkillTreeEntry skillInstance, Rect area)
    {
        if (Object.Active && skill == skillInstance)
        {
            Hide();
            return;
        }
        skill = skillInstance;
        (skillName.Key, skillDescription.Text) = (skill.skill.skillName, CommonUtils.GetDescriptionForSkillTreeEntry(skill));
        ShowRequirement(skill);
        frame.PointAt(area);
    }

    public void Hide() => Object.Active = false;

    public void OnUnlock()
    {
        if (skill == null || SkillsScreen.RefusesInBossHunt()) return;
        if (skill.PointsMissing > Inventory.skillPoints)
        {
            Log.Warning("[SkillDescription] Not enough skill points.");
            return;
        }

        // The points before the last are spent silently, so that the entries that they unlock open no windows.
        for (var quiet = skill.PointsMissing - 1; quiet > 0; quiet--) Inventory.AssignSkillPointOnSkillType(skill.skillType, silent: true);
        if (!skill.IsUnlocked) Scene.inventoryScreen.skillsScreen.AddPoint(skill.skillType);
        Hide();
    }

    protected override void OnCreated() => Shared.Set(this);

    protected override void OnFrame(float seconds)
    {
        if (frame.IsPressedAway<SkillItem>()) Hide();
    }

    void ShowRequirement(SkillTreeEntry entry)
    {
        var need = entry.PointsMissing;
        unlockForPoints.Active = !entry.skill.isSkillBonusValue && need > 0 && need <= Inventory.skillPoints;
        skillRequirement.Active = !unlockForPoints.Active;
        unlockForPoints.Label.Bind(need == 1 ? "ADD_POINT_SINGULAR" : "ADD_POINTS", need);
        (var key, skillRequirement.Colour) = need switch
        {
            _ when entry.skill.isSkillBonusValue => ("DOES_NOT_APPLY_ARENA", Theme.Muted),
            <= 0 => ("ACTIVE", Theme.Good),
            1 => ("SKILL_UNLOCK_CONDITION_1", Theme.Highlight),
            _ => ("SKILL_UNLOCK_CONDITION", Theme.Highlight),
        };
        skillRequirement.Bind(key, need, Locale.GetString(entry.skillType.NameKey()));
    }
}
