/*
 * Remembers a view together with its object, so that a destroyed view reads as null. While it is
 * lost, each step looks for another view of the same monster before the subclass's OnUpdate runs.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Base of what sits in an effect and follows a monster's view, also when that view is replaced.</summary>
public class IReceiveMonsterViewReference : Component
{
    private IMonsterView? _monsterView;
    private SceneObject? _monsterViewGO;

    protected IMonsterView? MonsterView => _monsterViewGO.IsNullOrDestroyed() ? null : _monsterView;

    protected MonsterController? MonsterController { get; private set; }

    public void SetMonsterViewReference(IMonsterView monsterView)
    {
        Follow(monsterView);
        MonsterController = monsterView.GetMonster();
        OnReferenceSet();
    }

    protected virtual void OnUpdate() { }

    protected virtual void OnReferenceSet() { }

    protected sealed override void OnStep()
    {
        // A preview has no monster, so its lost view is not replaced. If none is found, the search
        // repeats next step; OnReferenceSet is not called for a replacement.
        if (MonsterView == null && MonsterController != null)
            Follow(Scenes.FindAll<MonsterView2D>().Find(ShowsMonster));
        OnUpdate();
    }

    private bool ShowsMonster(MonsterView2D view) => view.GetMonster() == MonsterController;

    private void Follow(IMonsterView? view)
    {
        _monsterView = view;
        _monsterViewGO = view?.GetTransform();
    }
}
