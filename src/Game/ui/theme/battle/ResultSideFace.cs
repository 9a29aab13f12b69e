using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>One player on the result screen. The winner is larger, framed in gold and crowned.</summary>
public sealed partial class ResultSideFace : UIComponent
{
    private const float PlainScale = 0.82f;

    private UIObject _portrait;
    private UIObject _honours;
    private UIObject _silhouette;
    private Image _trainer;
    private RichText _name;

    public Image Trainer => _trainer;

    public RichText Name => _name;

    public bool IsWinner
    {
        get => _honours.Active;
        set
        {
            _honours.Active = value;
            _portrait.LocalScale = new(value ? 1 : PlainScale);
            _name.Color = value ? Color.White : Theme.Soft;
        }
    }

    /// <summary>For a player who has not chosen a trainer.</summary>
    public bool IsSilhouette { get => _silhouette.Active; set => _silhouette.Active = value; }
}
