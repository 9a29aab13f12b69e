namespace MonsterFive;

/// <summary>The first chest, which the narrator points at.</summary>
public sealed class Tutorial2_WaitingForChest : Tutorial_WaitingForChest
{
    public override void OnChestUnlocked() => StartIntroduction("Tutorial3_OpenChest", OnChestSlotClicked);

    public override void OnChestSlotClicked()
    {
        base.OnChestSlotClicked();
        StopIntroduction(OnChestSlotClicked);
    }
}
