using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A label that shows a whole number. It can be set in every frame: only another number creates a new text.</summary>
public sealed class NumberLabel(RichText label)
{
    private int? _shown;

    public string Text => label.Text;

    public void Show(int number)
    {
        if (number == _shown)
            return;
        _shown = number;
        label.Text = $"{number}";
    }
}
