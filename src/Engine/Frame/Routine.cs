/*
 * Runs an enumerator piece by piece: Step checks whether the current wait is over, and Advance
 * then moves on to the next one. A yielded enumerator becomes a routine of the same owner, and its
 * end resumes the outer one at once, within the same frame.
 */
using System.Collections;

namespace MonsterFive.Engine;

/// <summary>
/// A coroutine: steps spread over frames. They yield null for the next frame, a <see cref="Wait"/>, another routine, or further
/// steps to run first.
/// </summary>
public sealed class Routine
{
    private readonly IEnumerator _steps;
    private object? _waitingFor;
    private long _frame;
    private Routine? _inner;
    private Routine? _waiting;

    internal Routine(Component owner, IEnumerator steps)
    {
        Owner = owner;
        _steps = steps;
    }

    public bool IsDone { get; private set; }

    internal Component Owner { get; }

    /// <summary>
    /// Stops the inner steps too, but resumes nobody: a routine waiting for this one notices IsDone
    /// in its own next Step.
    /// </summary>
    public void Stop()
    {
        if (IsDone)
            return;
        IsDone = true;
        _inner?.Stop();
        (_steps as IDisposable)?.Dispose();
    }

    internal void Step(bool atEndOfFrame)
    {
        // A routine that Finish has already resumed in this frame must not advance twice. The
        // end-of-frame pass is exempt, so a wait for it can end in the frame that began it.
        var hasRunInThisFrame = Clock.FrameCount == _frame && !atEndOfFrame;
        if (IsDone || hasRunInThisFrame || !IsWaitOver(atEndOfFrame))
            return;
        Advance();
    }

    /// <summary>Runs up to the next wait.</summary>
    internal void Advance()
    {
        try
        {
            while (!IsDone)
            {
                _frame = Clock.FrameCount;
                if (!_steps.MoveNext())
                {
                    Finish();
                    return;
                }
                // The steps may have stopped this very routine during MoveNext; inner steps
                // started then would go on without it.
                _inner = _steps.Current is IEnumerator inner && !IsDone ? Owner.StartRoutine(inner) : null;
                _waitingFor = _inner ?? _steps.Current;
                if (_waitingFor is not Routine other)
                    return;
                // What is already done costs no frame.
                if (other.IsDone)
                    continue;
                // Only the latest waiter is kept here; an earlier one goes on through IsWaitOver
                // instead.
                other._waiting = this;
                return;
            }
        }
        catch (Exception exception)
        {
            Log.Exception(exception, Owner);
            // After an error the waiting routine continues as after a normal end.
            Finish();
        }
    }

    private void Finish()
    {
        IsDone = true;
        var waiting = _waiting;
        _waiting = null;
        if (waiting is { IsDone: false })
            waiting.Advance();
    }

    private bool IsWaitOver(bool atEndOfFrame) => _waitingFor switch
    {
        Wait wait => wait.AtEndOfFrame == atEndOfFrame && wait.IsOver,
        Routine other => !atEndOfFrame && other.IsDone,
        _ => !atEndOfFrame,
    };
}
