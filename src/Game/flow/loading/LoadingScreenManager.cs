using System.Collections;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The full-screen picture that covers the start-up and the way back from a battle.</summary>
public sealed partial class LoadingScreenManager : SceneSingleton<LoadingScreenManager>
{
    /// <summary>Null where no scene has brought a loading screen, as in the gallery.</summary>
    private Canvas? _canvas;

    public GameEvent OnShow { get; } = new();

    public GameEvent OnHide { get; } = new();

    public bool IsShown => _canvas is { Enabled: true };

    public void Show()
    {
        _canvas?.Enabled = true;
        OnShow.Raise();
    }

    /// <summary>Hides it at the end of the frame.</summary>
    public void Hide()
    {
        OnHide.Raise();
        StartRoutine(HideAtEndOfFrame());
    }

    protected override void OnWakeSingleton() => CreateInstance();

    protected override void InitializeSigleton()
    {
        _canvas = Object.Get<Canvas>();
        Theme.TextFont.Texture.Preload().Forget();
    }

    private IEnumerator HideAtEndOfFrame()
    {
        yield return Wait.ForEndOfFrame();
        _canvas?.Enabled = false;
    }
}
