namespace MonsterFive;

/// <summary>Lets its object, the head of a trail, ride on a monster.</summary>
public class TrailReference : IReceiveMonsterViewReference
{
    protected override void OnUpdate()
    {
        if (MonsterView?.GetTransform() is not { } body)
            return;
        Object.Position = body.Position;
        Object.Rotation = body.Rotation;
    }
}
