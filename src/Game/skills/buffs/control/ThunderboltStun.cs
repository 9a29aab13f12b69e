namespace MonsterFive;

/// <summary>A stun that still lets its monster walk home.</summary>
public sealed class ThunderboltStun : Stun
{
    public override bool CanMove() => true;
}
