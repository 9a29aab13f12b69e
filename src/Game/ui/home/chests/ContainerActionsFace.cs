using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The lower part of a chest's or an egg's popup: the one action that is possible now.</summary>
public sealed partial class ContainerActionsFace : UIComponent
{
    private Button _unlockButton;
    private Button _accelerateButton;
    private RichText _price;

    /// <summary>By <see cref="View"/>.</summary>
    private UIObject[] _views;

    public enum View
    {
        Unlock,
        Accelerate,
        OpenNow,
        CantUnlockYet,
    }

    public Button UnlockButton => _unlockButton;

    /// <summary>Beside the unlock button.</summary>
    public TimeLabel TotalTime { get; private set; }

    /// <summary>Beside the accelerate button.</summary>
    public TimeLabel TimeLeft { get; private set; }

    /// <summary>In gems, for opening at once.</summary>
    public NumberLabel Price => field ??= new(_price);

    public bool CanAccelerate
    {
        set
        {
            _accelerateButton.Interactable = value;
            _price.Color = value ? Color.White : Theme.TooExpensive;
        }
    }

    /// <param name="view">Null hides all.</param>
    public void Show(View? view)
    {
        for (var i = 0; i < _views.Length; i++)
            _views[i].Active = (View)i == view;
    }
}
