namespace MonsterFive.LocalServers;

/// <summary>A use whose monster bears the row's buff during it, where other skills give theirs at the end.</summary>
internal abstract class BuffedUseScript<T> : SkillScript<T> where T : SkillControllerBase
{
    private BuffScript? _buff;

    /// <summary>Null when the row names none, or it does not land.</summary>
    protected BuffScript? BeginBuff() => BeginBuff(Def.buffName);

    /// <summary>Gives a buff that lasts until the use ends, at most.</summary>
    protected BuffScript? BeginBuff(string? name) =>
        _buff = BuffControllerBase.FindDef(name) is { } def ? Fighter.GiveBuff(def, Skill) : null;

    protected void EndBuff()
    {
        if (_buff != null)
            Fighter.EndBuff(_buff);
    }

    protected sealed override void GiveBuff(Fighter bearer, BuffDef buff) { }

    protected override void OnEnd() => EndBuff();
}
