using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The chest in the <see cref="UIChestOpenWindow"/>. Its animator's clips call the methods here.</summary>
public sealed partial class ChestController : UIComponent
{
    /// <summary>The animator's flag that lets the chest open.</summary>
    public const string ReadyToOpen = nameof(ReadyToOpen);

    /// <summary>The animator's flag that makes the open chest hop.</summary>
    public const string Touch = nameof(Touch);

    /// <summary>The chest moves left by its x to make room for the rewards.</summary>
    public Vector2 chestImgPosOffset = new(400, 0);

    private Image _picture;
    private Sprite? _openSprite;
    private UIObject _burst;

    public GameEvent OnOpenAnimationEnded { get; } = new();

    public void AnimationEvent_OnChestSpawn() => AudioManager.Instance.PlayOneShot("ChestSpawn");

    public void AnimationEvent_OnBounce() => AudioManager.Instance.PlayOneShot("ChestBounce");

    public void AnimationEvent_OnChestOpen() => AudioManager.Instance.PlayOneShot("ChestOpen");

    public void AnimationEvent_OnLidFliesUp()
    {
        _picture.Sprite = _openSprite;
        _burst.Active = true;
    }

    public void AnimationEvent_OnChestOpenFinished() => OnOpenAnimationEnded.Raise();

    /// <summary>The open chest is read while the closed one drops in.</summary>
    protected override void OnWake() => _openSprite?.Texture.Preload().Forget();
}
