using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>One player on the result screen. The winner is framed in gold and crowned.</summary>
public sealed partial class ResultSideFace : UIComponent
{
    private const float LoserScale = 0.82f;

    private UIObject _portrait;
    private UIObject _honours;
    private UIObject _silhouette;
    private Image _trainer;
    private RichText _name;

    public Image Trainer => _trainer;

    public RichText Name => _name;

    public bool IsWinner { get => _honours.Active; set => _honours.Active = value; }

    /// <summary>Smaller and paler than the winner.</summary>
    public bool IsLoser
    {
        set
        {
            _portrait.LocalScale = new(value ? LoserScale : 1);
            _name.Color = value ? Theme.Soft : Color.White;
        }
    }

    /// <summary>For a player who has not chosen a trainer.</summary>
    public bool IsSilhouette { get => _silhouette.Active; set => _silhouette.Active = value; }
}
