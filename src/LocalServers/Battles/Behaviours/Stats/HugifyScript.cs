namespace MonsterFive.LocalServers;

/// <summary>Raises all attributes for each level that the monster has grown.</summary>
internal sealed class HugifyScript : BuffScript<Hugify>
{
    private readonly StatBonuses _bonuses = new();

    public override void OnCreate() => OnRestart();

    public override void OnRestart()
    {
        _bonuses.Undo();
        _bonuses.AddToAllAttributes(Monster, Buff.BuffLevel * Buff.Def.GetCustomDataInt("bonusPerLevel"));
    }

    protected override void OnEnd() => _bonuses.Undo();
}
