/*
 * Answers every Initialize at once by calling back with false, without showing anything or reading
 * the chest; a null callback is skipped, and the object is built inactive.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Stand-in for the window in which chests open.</summary>
public sealed class UIChestOpenWindow : UIComponent
{
    public GameEvent OnRewardsWindowFinished { get; } = new();

    public static UIObject Build(out UIChestOpenWindow item) => new UIObject(nameof(UIChestOpenWindow), Place.Fill).Inactive().With(item = new());

    public void Initialize(UserData userData, ContainerState chestState, ChestDef chestDef, string chestId, SceneObject? originator,
        Action<bool>? callback, bool invokeFinishEvent) => callback?.Invoke(false);
}
