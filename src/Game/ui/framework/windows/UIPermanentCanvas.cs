using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The one canvas that outlives scene loads, for what must stay in sight on the way from the menu into a battle.</summary>
public sealed class UIPermanentCanvas : SceneSingleton<UIPermanentCanvas>
{
    /// <summary>Shown while an unfinished match is being rejoined.</summary>
    public SceneObject ReconnectionScreen;

    protected override void OnWakeSingleton() => CreateInstance();
}
