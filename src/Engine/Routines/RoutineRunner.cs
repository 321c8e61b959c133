namespace Vorniks.Engine;

/// <summary>The routines of one world, resumed in the order of their start.</summary>
sealed class RoutineRunner
{
    readonly List<Routine> routines = [];

    public Routine? Start(SceneElement owner, IEnumerator<Wait> steps)
    {
        var routine = new Routine(owner, steps);
        if (owner.HasEnded || !owner.Object.ActiveInHierarchy)
        {
            Log.Warning($"{routine} was not started: its object is not active.");
            routine.Stop();
            return null;
        }
        // Listed before its first step, so that the routine is stopped if that step deactivates its object.
        routines.Add(routine);
        routine.Resume(World.Current, endOfFrame: false, isFirst: true);
        return routine.IsDone ? null : routine;
    }

    public void StopAll(SceneElement owner)
    {
        for (int i = 0, count = routines.Count; i < count; i++)
            if (routines[i].Owner == owner) routines[i].Stop();
    }

    public void Run(bool endOfFrame)
    {
        if (routines.Count == 0) return;
        var world = World.Current;
        for (int i = 0, count = routines.Count; i < count; i++) routines[i].Resume(world, endOfFrame);
        if (endOfFrame) routines.RemoveAll(static routine => routine.IsDone);
    }
}
