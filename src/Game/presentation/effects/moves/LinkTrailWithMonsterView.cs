using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Runs the trail on its object at a monster's speed, and stops it with the battle.</summary>
public class LinkTrailWithMonsterView : IReceiveMonsterViewReference
{
    private Trail? _trail;
    private Battle? _battle;

    protected override void OnReferenceSet()
    {
        _trail = Object.Get<Trail>();
        _battle = MonsterController?.CurrentBattle;
    }

    protected override void OnUpdate()
    {
        if (_battle?.Isfrozen() == true)
            _trail?.TimeScale = 0;
        else if (MonsterController != null)
            _trail?.TimeScale = MonsterController.TimeScale;
    }

    protected override void OnDisable() => _trail?.Reset();
}
