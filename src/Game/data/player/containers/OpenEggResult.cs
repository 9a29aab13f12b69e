namespace MonsterFive;

/// <summary>Answer to opening an egg or starting its time.</summary>
public class OpenEggResult
{
    public bool success;

    /// <summary>The monster that hatched.</summary>
    public ItemInstanceData? Monster;

    /// <summary>The candy that the monster has from the start.</summary>
    public int Candy;
    public string message;
    public OpenChestResultCode resultCode;

    /// <summary>The egg whose time runs next; empty for none.</summary>
    public string nextEgg;

    /// <summary>What the rest of its time has cost by the back end's clock; none from a back end that does not say.</summary>
    public int? GemsPaid;
}
