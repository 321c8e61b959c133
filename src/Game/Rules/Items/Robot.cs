using static Vorniks.CurrentMode;
using static Vorniks.Modifiers;

namespace Vorniks;

/// <summary>The minion. Its power is the damage of one attack.</summary>
public sealed class Robot : PoweredItem
{
    static readonly ElementIds DamageArtefacts = new("_minion_damage_artefact");

    /// <summary>The key of the text that the minion says when it is equipped.</summary>
    public string? textEquipped;

    /// <summary>The keys of the texts that the minion says now and then.</summary>
    public List<string>? textRandom;

    public Robot() => type = ItemType.Robot;

    /// <summary>Seconds between two attacks, before any bonus.</summary>
    public double AttackInterval { get; set; }

    protected override double SecondsPerBlow => AttackInterval;

    public double Damage => GetCurrentPowerValue();
    public double UpgradeDamage => GetCurrentUpgradeValue();

    protected override (double, double) PowerGrowth => (Game.MinionDamageInitial, Game.MinionDamageLevelMultiplier);

    public override void Equip()
    {
        base.Equip();
        Game.LoadPet();
        if (Game.pet.GraphicalObject is not { } view) return;
        view.Paused = false;
        view.PlayAnimation("attack_animation");
    }

    public string? GetTextRandom()
    {
        if (textRandom is not { Count: > 0 } lines) return null;

        // The line that was said last is at the end of the list, and is not picked again this time.
        var next = Chance.Looks.Range(0, Math.Max(1, lines.Count - 1));
        (lines[next], lines[^1]) = (lines[^1], lines[next]);
        return lines[^1];
    }

    public double GetDamageMultiplier(bool withGems, bool withArenaBonuses, bool withSkillPointsBonuses) =>
        GetMultiplier(withGems, withArenaBonuses, withSkillPointsBonuses);

    protected override double GetMultiplier(bool withGems, bool withArenaBonuses, bool withSkillPointsBonuses)
    {
        var factor = GemsAndSkillPoints(withGems, withArenaBonuses || withSkillPointsBonuses, "Attack")
            * GetBonusForSkill("autoAttackValue") * GetBonusForSkill("autoAttackValueEquipped") * LastingBonuses()
            * ArtefactFactor("minion_artefact") * ElementArtefacts(DamageArtefacts)
            * ArtefactFactor("minus_plus_dmg_artefact") * StageArtefact("minion_damage_stage_artefact");

        if (withArenaBonuses)
        {
            if (IsInArena) factor *= ArtefactFactor("arena_minion_dmg_artefact") * GetBonusForSkill("arenaAutoAttackValue");
            if (RuleActive("minion_boost")) factor *= 3;
            factor *= Circumstances(BonusType.MinionDamageTimed);
        }
        return Math.ScaleB(factor, DamageDoublings());
    }
}
