using static Vorniks.Modifiers;

namespace Vorniks;

/// <summary>A missile that strikes when its animation says so, and then switches the ability off.</summary>
public sealed class Nuke() : Ability("Nuke")
{
    /// <summary>The strike does as much damage as this many seconds of fast tapping.</summary>
    public double NukeModifier { get => field * Factor(SkillValue("nukeValue")) * ArenaBoost; set; }

    public override void Update(float delta)
    {
        if (IsActive && !AwaitsMonster)
        {
            // The missile may have to wait until the cloud of the last one has cleared. The ability must not run out in the meantime.
            currentTimer = DurationTime;
            Scene.PlayNukeEffect();
        }
        base.Update(delta);
    }
}
