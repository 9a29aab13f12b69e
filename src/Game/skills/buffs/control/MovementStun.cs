namespace MonsterFive;

/// <summary>Holds its monster where it stands.</summary>
public sealed class MovementStun : Restraint
{
    public override bool CanMove() => false;
}
