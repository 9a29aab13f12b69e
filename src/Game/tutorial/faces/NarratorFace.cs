using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Professor Chalk with his speech bubble. Only the bubble's two buttons take hits.</summary>
public sealed partial class NarratorFace : UIComponent
{
    private readonly ClipPlayer _entrance = new(TutorialMotions.NarratorIn, TutorialMotions.NarratorOut);

    /// <summary>On the two buttons, while he leaves.</summary>
    private readonly GraphicIgnoreRaycast _tapBlock = new() { Enabled = false };

    private Image _figure;
    private RichText _speech;
    private UIObject _bubbleHolder;
    private UIObject _bubble;
    private UIObject _buttons;
    private UIObject _tapArrow;

    /// <summary>Where he stands: away from what he points at.</summary>
    public enum Side
    {
        Left,
        Right,
    }

    public RichText Speech => _speech;

    public bool HasBubble { set => _bubble.Active = value; }

    public bool HasButtons { get => _buttons.Active; set => _buttons.Active = value; }

    /// <summary>Shows while <see cref="AsksForTap"/>.</summary>
    public UIObject TapArrow => _tapArrow;

    public bool AsksForTap { set => _tapArrow.Active = value; }

    /// <summary>Pixels above the bubble's usual place.</summary>
    public float BubbleRaise { set => _bubbleHolder.AnchoredPosition = new Vector2(0, value); }

    /// <returns>The seconds that it takes.</returns>
    public float FadeIn()
    {
        _tapBlock.Enabled = false;
        return Play(TutorialMotions.NarratorIn);
    }

    /// <inheritdoc cref="FadeIn"/>
    public float FadeOut()
    {
        _tapBlock.Enabled = true;
        return Play(TutorialMotions.NarratorOut);
    }

    /// <param name="messageKey">What he is about to say.</param>
    public void TakePoseFor(string messageKey)
    {
        var pose = messageKey switch
        {
            "Tutorial1_Wellcome" or "Tutorial17_Goodluck" => "wave",
            "Tutorial1_GoodChoice" or "Tutorial3_YouLearnedANewSkill" or "Tutorial8_IntroduceYourself" => "cheer",
            "Tutorial17_HowDoYouLookLike" => "think",
            _ => HasButtons ? "think" : "point",
        };
        _figure.Sprite = Assets.Get<Sprite>("Art/Tutorial/chalk_" + pose);
    }

    private float Play(Clip clip)
    {
        _entrance.Play(clip.Name, ClipEnd.Hold);
        return clip.Length;
    }
}
