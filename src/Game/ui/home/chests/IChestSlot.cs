namespace MonsterFive;

/// <summary>What the <see cref="UIChestActionsPopup"/> may do with the slot that opened it.</summary>
public interface IChestSlot
{
    ChestDef ChestDef { get; }

    /// <summary>Setting it requests a state, which the slot enters at its next step.</summary>
    ContainerState CurrentState { get; set; }

    TimeSpan GetTimeLeft();

    void SetUnlockTime(DateTime unlockTime);

    /// <summary>Opens the chest; before its time, for gems.</summary>
    void Open();
}
