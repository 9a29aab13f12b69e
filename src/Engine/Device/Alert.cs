namespace MonsterFive.Engine;

/// <summary>
/// A message above everything, outside all scenes, that only its one button closes. The interface shows <see cref="Current"/>;
/// further alerts wait for their turn.
/// </summary>
public sealed class Alert(string title, string text, string button)
{
    private static readonly Queue<Alert> Waiting = new();

    /// <summary>Another alert shows, or none any more.</summary>
    public static GameEvent CurrentChanged { get; } = new();

    public static Alert? Current => Waiting.TryPeek(out var alert) ? alert : null;

    public string Title => title;

    public string Text => text;

    public string Button => button;

    /// <summary>Runs in the frame after the press, before <see cref="OnDismissed"/>.</summary>
    public Action? OnPressed { get; init; }

    public Action? OnDismissed { get; init; }

    public void Show()
    {
        Waiting.Enqueue(this);
        if (Current == this)
            CurrentChanged.Raise();
    }

    /// <summary>The player has pressed the button.</summary>
    public void Press()
    {
        if (Current != this)
            return;
        Waiting.Dequeue();
        CurrentChanged.Raise();
        Answer(OnPressed);
        Answer(OnDismissed);
    }

    /// <summary>Takes all alerts away unanswered.</summary>
    public static void DiscardAll()
    {
        Waiting.Clear();
        CurrentChanged.Raise();
    }

    private static void Answer(Action? handler)
    {
        if (handler != null)
            MainThread.Post(handler);
    }
}
