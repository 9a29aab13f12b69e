namespace MonsterFive;

/// <summary>A leap at the opponent, along the curve of its row.</summary>
public sealed class AcrobaticKick : CustomTargetSkill
{
    protected override CustomTargetMessage CreateMessage() => new AcrobaticKickNetMessage();

    public sealed class AcrobaticKickNetMessage : CustomTargetMessage;
}
