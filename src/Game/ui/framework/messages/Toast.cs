/*
 * Places, moves and ends one pooled toast. For a new text, UISystem.ShowToast first calls MakeRoom
 * on the pooled toasts, then Show on the one it takes from the pool. The clip started by Show sets
 * the toast's life: OnLateStep deactivates the object when it stops playing.
 */
using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A short message at the bottom of the screen, which disappears by itself. Newer ones push it up.</summary>
public sealed class Toast : UIComponent
{
    private const float FirstY = 56;
    private const float RowHeight = ToastFace.Height + 14;
    private const float RiseTime = 0.2f;

    private readonly ClipPlayer _player = new(Motions.Toast);

    private ToastFace _face;
    private int _row;

    internal static UIObject Build()
    {
        var toast = new Toast();
        var pill = ToastFace.Build(Caption.None, Place.Centre(0, ToastFace.Height), out toast._face).With(new GroupFader(), toast._player);
        return new("Toast", Place.Bottom(0, FirstY)) { Components = [toast], Children = [pill] };
    }

    /// <summary>
    /// A toast that has gone keeps its text, so the text alone would not do.
    /// </summary>
    internal bool Shows(string text) => Object.Active && _face.Text == text;

    internal void Show(string text)
    {
        _face.Text = text;
        _face.FitToText(((UIObject)Object.Parent!).Width);
        _player.Play();
        _row = 0;
        // A reused toast may still be rising; the old tween would carry it away from the bottom
        // row.
        Object.CancelTween("rise");
        Object.AnchoredPosition = GetPosition();
    }

    /// <summary>Moves up by a row if it shows.</summary>
    internal void MakeRoom()
    {
        if (!Object.Active)
            return;
        // The target follows from the row count, not from the current position, so a toast pushed
        // again in mid-rise still ends on a whole row.
        _row++;
        var from = Object.AnchoredPosition;
        var to = GetPosition();
        Object.Tween(RiseTime, share => Object.AnchoredPosition = Vector2.Lerp(from, to, share), Ease.OutCubic, "rise");
    }

    protected override void OnLateStep()
    {
        if (!_player.IsPlaying)
            Object.Active = false;
    }

    /// <summary>
    /// Row 2 lies 2 * (ToastFace.Height + 14) above row 0.
    /// </summary>
    private Vector2 GetPosition() => new(0, FirstY + ToastFace.Height / 2 + _row * RowHeight);
}
