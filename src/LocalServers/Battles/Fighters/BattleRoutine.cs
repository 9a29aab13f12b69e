using System.Collections;

namespace MonsterFive.LocalServers;

/// <summary>
/// A coroutine in battle steps. <c>yield return null</c> waits for the next step; yielding another such method runs it to its end.
/// </summary>
internal sealed class BattleRoutine(IEnumerable steps)
{
    private readonly Stack<IEnumerator> _calls = new([steps.GetEnumerator()]);
    private bool _isStopped;

    /// <summary>Runs until the next wait.</summary>
    public void Step()
    {
        while (!_isStopped && _calls.TryPeek(out var call))
        {
            if (!call.MoveNext())
                _calls.Pop();
            else if (call.Current is IEnumerable inner)
                _calls.Push(inner.GetEnumerator());
            else
                return;
        }
    }

    /// <summary>Also from inside: the routine then ends at its next yield. No finally block runs.</summary>
    public void Stop() => _isStopped = true;
}
