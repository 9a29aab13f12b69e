namespace MonsterFive;

/// <summary>The first egg, which the narrator points at.</summary>
public sealed class Tutorial6_WaitingForEgg : Tutorial_WaitingForEgg
{
    public override void OnEggUnlocked() => StartIntroduction("Tutorial6_OpenEgg", OnEggSlotClicked);

    public override void OnEggSlotClicked()
    {
        base.OnEggSlotClicked();
        StopIntroduction(OnEggSlotClicked);
    }
}
