using System.Numerics;
using System.Text;

namespace MonsterFive.Engine;

/// <summary>Keyboard editing.</summary>
public partial class InputField
{
    private static readonly Key[] ControlKeys = [Key.LeftControl, Key.RightControl, Key.LeftSuper, Key.RightSuper];

    /// <summary>
    /// What the last key has changed as one pressed with Control, which was let go in the same frame. Perhaps it was let go first: an input
    /// method sends the key's letter some frames later.
    /// </summary>
    private (string Text, int Anchor, int Caret)? _beforeShortcut;

    /// <summary>Takes a frame's keys in their order; after Tab they go to the next field.</summary>
    internal static void TakeKeys(DeviceInput device)
    {
        if (_focused == null || device is { Pressed: [], Typed: [] })
            return;
        var letters = new Queue<Rune>(device.Typed.Select(code => new Rune(code)));
        var letterKeys = device.Pressed.Count(press => IsLetterKey(press.Key));
        // More letters than letter keys: they belong to a key that was pressed in an earlier frame, and may be repeated.
        if (letters.Count > letterKeys)
            _focused.UndoShortcut();
        while (letters.Count > letterKeys)
            _focused.Insert(letters.Dequeue().ToString());
        for (var i = 0; i < device.Pressed.Count && _focused != null; i++)
        {
            var press = device.Pressed[i];
            var hasShift = IsHeld(device, i, Key.LeftShift, Key.RightShift);
            var hasControl = HasControl(device, i);
            var hasTyped = IsLetterKey(press.Key) && HasTyped(letterKeys--, hasControl ? null : CountTypingKeys(device, i), letters);
            var mayTypeLater = !hasTyped && hasControl && device.Released.Overlaps(ControlKeys);
            _focused._beforeShortcut = mayTypeLater ? (_focused.Text, _focused._edit.Anchor, _focused._edit.Caret) : null;
            if (hasTyped)
                _focused.Insert(letters.Dequeue().ToString());
            else
                _focused.Take(press, hasShift, hasControl);
        }
        _focused?.Update();
    }

    /// <summary>Whether it types a letter on some keyboard.</summary>
    private static bool IsLetterKey(Key key) => key is < Key.Escape or > Key.F12 and < Key.PadEnter;

    /// <summary>
    /// Whether the first of these keys has typed the first of these letters. If there are more keys, some have typed none: those pressed with
    /// Control, and accents, which only change the next letter.
    /// </summary>
    /// <param name="typingKeys">Those of them without Control; none if this one is pressed with it.</param>
    private static bool HasTyped(int letterKeys, int? typingKeys, Queue<Rune> letters) =>
        letters.Count >= letterKeys || (letters.Count > 0 && (letters.Count >= typingKeys || (typingKeys != null && letters.Peek().IsAscii)));

    /// <summary>The letter keys from this index on that are pressed without Control.</summary>
    private static int CountTypingKeys(DeviceInput device, int start) =>
        Enumerable.Range(start, device.Pressed.Count - start).Count(i => IsLetterKey(device.Pressed[i].Key) && !HasControl(device, i));

    private static bool HasControl(DeviceInput device, int index) =>
        IsHeld(device, index, ControlKeys);

    /// <summary>Whether one of these keys was down when the key with this index was pressed.</summary>
    private static bool IsHeld(DeviceInput device, int index, params ReadOnlySpan<Key> keys)
    {
        foreach (var key in keys)
        {
            if (device.Held.Contains(key) && device.Pressed.IndexOf(new(key)) < index)
                return true;
        }
        return false;
    }

    private void UndoShortcut()
    {
        if (_beforeShortcut is not var (text, anchor, caret))
            return;
        _edit.Set(text);
        _edit.Select(anchor, caret);
        _beforeShortcut = null;
    }

    private void Take(KeyPress press, bool hasShift, bool hasControl)
    {
        var key = press.Key;
        switch (key)
        {
            case Key.Left or Key.Right:
                _edit.Move(key == Key.Left ? -1 : 1, hasControl, hasShift);
                break;
            case Key.Up or Key.Down when IsMultiline:
                var line = new Vector2(0, Label.LineHeight * Label.FontSize);
                _edit.MoveTo(Label.FindIndex(Label.GetCaret(_edit.Caret) + (key == Key.Up ? line : -line)), hasShift);
                break;
            case Key.Home or Key.Up:
                _edit.MoveTo(0, hasShift);
                break;
            case Key.End or Key.Down:
                _edit.MoveTo(Text.Length, hasShift);
                break;
            case Key.Backspace or Key.Delete:
                _edit.Erase(key == Key.Backspace ? -1 : 1, hasControl);
                break;
            case Key.Enter or Key.PadEnter when IsMultiline:
                _edit.Insert("\n");
                break;
            case Key.Enter or Key.PadEnter when !press.IsRepeat:
                Update();
                Leave();
                Submitted.Raise(Text);
                break;
            case Key.Escape:
                Update();
                Leave();
                break;
            case Key.Tab:
                FocusNext(hasShift ? -1 : 1);
                break;
            case Key.A when hasControl:
                _edit.Select(0, Text.Length);
                break;
            case Key.V when hasControl && Window.Clipboard is { Length: > 0 } copied:
                Insert(copied);
                break;
            case Key.C or Key.X when hasControl && !IsPassword && _edit.Start < _edit.End:
                Window.Clipboard = _edit.Selected;
                if (key == Key.X)
                    _edit.Insert("");
                break;
        }
    }

    /// <summary>Takes what can be shown; in a single line, breaks become blanks.</summary>
    private void Insert(string text)
    {
        text = text.ReplaceLineEndings(IsMultiline ? "\n" : " ");
        _edit.Insert(string.Concat(text.Where(letter => !char.IsControl(letter) || letter == '\n')));
    }

    /// <summary>The next field on the same window, in the order in which they entered the scene.</summary>
    private void FocusNext(int direction)
    {
        var canvas = Object.GetInParents<Canvas>();
        var fields = Scenes.FindAll<InputField>().FindAll(field => field.IsUsable && field.Object.GetInParents<Canvas>() == canvas);
        var next = fields[(fields.IndexOf(this) + direction + fields.Count) % fields.Count];
        Update();
        Leave();
        next.Focus();
    }
}
