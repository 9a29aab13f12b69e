using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The skill that a monster casts, or its swap for another one.</summary>
public sealed partial class CastFace : UIComponent
{
    private readonly GroupFader _fader = new();
    private readonly ClipPlayer _entrance = new(BattleMotions.Pop);
    private readonly ClipPlayer _flash = new(BattleMotions.CompletedFlash);

    private Image _icon;
    private Image _style;
    private RichText _name;
    private RichText _cost;
    private RichText _stateText;
    private BarFace _progress;
    private UIObject _turboRing;
    private UIObject _costPanel;
    private UIObject _interruption;
    private UIObject _tapMarks;
    private UIObject _tapWindow;
    private UIObject _tooEarly;

    public Image Icon => _icon;

    /// <summary>The battle style that a turbo skill needs.</summary>
    public Image Style => _style;

    public RichText Name => _name;

    public RichText Cost => _cost;

    public BarFace Progress => _progress;

    public bool IsTurbo { get => _turboRing.Active; set => _turboRing.Active = value; }

    /// <summary>The message of an interruption outlasts the bar.</summary>
    public bool IsShown { get => _fader.Alpha > 0; set => _fader.Alpha = value ? 1 : 0; }

    /// <summary>Pops up for a new cast.</summary>
    public void Appear()
    {
        _interruption.Active = false;
        _entrance.Play();
    }

    public void Flash()
    {
        _flash.Object.Active = true;
        _flash.Play();
    }

    public void ShowInterruption(string text)
    {
        _stateText.Text = text;
        _interruption.Active = false;
        _interruption.Active = true;
    }

    /// <summary>Marks when a second tap succeeds, and until when it is ignored. All in shares of the bar.</summary>
    public void ShowTapWindow(float middle, float width, float cooldownEnd)
    {
        _tapMarks.Active = true;
        _tapWindow.AnchorMin = new(Math.Clamp(middle - width / 2, 0, 1), 0);
        _tapWindow.AnchorMax = new(Math.Clamp(middle + width / 2, 0, 1), 1);
        _tooEarly.AnchorMax = new(Math.Clamp(cooldownEnd, 0, 1), 1);
    }

    public void HideTapWindow() => _tapMarks.Active = false;
}
