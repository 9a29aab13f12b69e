using System.Collections;

namespace MonsterFive.Engine;

/// <summary>All running routines, in the order in which they were started.</summary>
internal static class Routines
{
    private static readonly List<Routine> Running = [];

    public static Routine? Start(Component owner, IEnumerator steps)
    {
        if (owner.IsDestroyed || owner.Object is not { ActiveInHierarchy: true })
        {
            Log.Warning("[{0}] a routine cannot start on an inactive object", owner.GetType().Name);
            return null;
        }
        var routine = new Routine(owner, steps);
        Running.Add(routine);
        routine.Advance();
        return routine;
    }

    public static void StopAll(Component owner)
    {
        for (var i = 0; i < Running.Count; i++)
        {
            if (Running[i].Owner == owner)
                Running[i].Stop();
        }
    }

    public static void Step(bool atEndOfFrame)
    {
        // Routines that are started meanwhile have to wait, or one that restarts at the end of the frame would never stop.
        var count = Running.Count;
        for (var i = 0; i < count; i++)
            Running[i].Step(atEndOfFrame);
        Running.RemoveAll(static routine => routine.IsDone);
    }
}
