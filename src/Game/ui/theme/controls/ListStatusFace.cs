/*
 * Switches between a spinner, a notice for an empty list and one for a failure, or hides all
 * three. Setting Shown stores the status and numbers the change; Show then activates the matching
 * object. Loading reaches Show only after Motions.WaitingDelay, so a quick fetch never flashes a
 * spinner.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Shown in place of a list that is loading, is empty, or could not be fetched.</summary>
public sealed class ListStatusFace : UIComponent
{
    private UIObject _loading;
    private UIObject _empty;
    private UIObject _failed;

    /// <summary>Only the last change may show its wait.</summary>
    private int _changes;

    public enum Status
    {
        /// <summary>
        /// The default, matching a new face, whose three objects are all built inactive.
        /// </summary>
        Filled,
        Loading,
        Empty,
        Failed,
    }

    public Status Shown
    {
        get;
        set
        {
            // Changes at once, even for Loading, while the earlier notice stays visible until the
            // delay is over. An equal value is not skipped: Loading set again starts a new wait.
            field = value;
            var change = ++_changes;
            if (value != Status.Loading)
            {
                Show();
                return;
            }
            this.WaitFor(Motions.WaitingDelay, () =>
            {
                // If Loading was change 1 and Filled change 2, the callback finds 1 against 2 and
                // does nothing. Comparing the status instead would let an old wait show a newer
                // Loading too early.
                if (change == _changes)
                    Show();
            });
        }
    }

    public static UIObject Build(string icon, Caption emptyText, out ListStatusFace face, Action? retry = null, Color? color = null)
    {
        face = new ListStatusFace();
        SceneObject[] retryButton = retry == null
            ? []
            : [Widgets.Button("RetryButton_Text", Place.Bottom(0, 0, 340, 88), retry).Named("Retry")];
        return new("Status", Place.Fill)
        {
            Components = [face],
            Children =
            [
                face._loading = Widgets.Spinner(Place.Centre(120, 120), color ?? Theme.Calm).Named("Loading").Inactive(),
                face._empty = BuildNotice(icon, emptyText, color, []).Named("Empty"),
                face._failed = BuildNotice("cross", "ListStatusFace_failed", color, retryButton).Named("Failed"),
            ],
        };
    }

    private void Show()
    {
        _loading.Active = Shown == Status.Loading;
        _empty.Active = Shown == Status.Empty;
        _failed.Active = Shown == Status.Failed;
    }

    /// <summary>
    /// Built inactive, so nothing shows before Shown is set. An empty array for the last parameter
    /// adds nothing below the text.
    /// </summary>
    private static UIObject BuildNotice(string icon, Caption text, Color? color, SceneObject[] below) =>
        new("Notice", Place.Centre(620, 400))
        {
            Active = false,
            Children =
            [
                Widgets.Icon(icon, Place.Top(0, 10, 160, 160)),
                Widgets.Text(text, Place.Top(0, 184, 620, 110), 34, color ?? Theme.Dim, Alignment.Middle, wraps: true),
                .. below,
            ],
        };
}
