using static Vorniks.Modifiers;

namespace Vorniks;

/// <summary>A missile, which strikes when its animation says so and then switches the ability off.</summary>
public sealed class Nuke() : Ability("Nuke")
{
    /// <summary>The strike is worth so many seconds of fast tapping.</summary>
    public double NukeModifier { get => field * Factor(SkillValue("nukeValue")) * ArenaBoost; set; }

    public override void Update(float delta)
    {
        if (IsActive && !AwaitsMonster)
        {
            // It may have to wait for the cloud of the last one to clear, and must not run out meanwhile.
            currentTimer = DurationTime;
            Scene.PlayNukeEffect();
        }
        base.Update(delta);
    }
}
