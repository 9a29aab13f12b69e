using System.Numerics;
using System.Text;

namespace MonsterFive.Engine;

/// <summary>Keyboard editing.</summary>
public partial class InputField
{
    internal void TakeKeys(DeviceInput device)
    {
        var before = (_edit.Text, _edit.Caret, _edit.Anchor);
        if (device.Typed.Count > 0)
            Insert(string.Concat(device.Typed.Select(code => new Rune(code).ToString())));
        var hasShift = IsHeld(device, Key.LeftShift, Key.RightShift);
        var hasControl = IsHeld(device, Key.LeftControl, Key.RightControl, Key.LeftSuper, Key.RightSuper);
        foreach (var press in device.Pressed)
        {
            if (IsFocused)
                Take(press.Key, hasShift, hasControl);
        }
        if ((_edit.Text, _edit.Caret, _edit.Anchor) != before)
            Update();
    }

    private static bool IsHeld(DeviceInput device, params ReadOnlySpan<Key> keys)
    {
        foreach (var key in keys)
        {
            if (device.Held.Contains(key))
                return true;
        }
        return false;
    }

    private void Take(Key key, bool hasShift, bool hasControl)
    {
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
            case Key.Enter or Key.PadEnter:
                Update();
                Leave();
                Submitted.Raise(Text);
                break;
            case Key.Escape:
                if (!KeepsTextOnEscape)
                    _edit.Set(_former);
                Update();
                Leave();
                break;
            case Key.Tab:
                FocusNext(hasShift ? -1 : 1);
                break;
            case Key.A when hasControl:
                _edit.Select(0, Text.Length);
                break;
            case Key.V when hasControl:
                Insert(Window.Clipboard);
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
