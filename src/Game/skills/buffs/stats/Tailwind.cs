/*
 * Caches three speed fractions from the row's entry for the current level, and reads them anew
 * whenever the level changes.
 */
namespace MonsterFive;

/// <summary>Makes its monster faster, more so with each level.</summary>
public sealed class Tailwind : BuffControllerBase
{
    private float _cast;
    private float _move;
    private float _attack;

    public override float CastSpeedModifier => _cast;

    public override float MoveSpeedModifier => _move;

    public override float AttackSpeedModifier => _attack;

    public override void OnCreate() => SetLevel(1);

    public override void OnRefresh()
    {
        if (BuffLevel < Def.maxBufflevel)
            SetLevel(BuffLevel + 1);
    }

    private void SetLevel(int level)
    {
        // Must come first: Read appends BuffLevel to the key. At level 2 it reads
        // "castSpeedBonusPctg_2", and a value of 15 there becomes 0.15.
        BuffLevel = level;
        _cast = Read("castSpeedBonusPctg_");
        _move = Read("moveSpeedBonusPctg_");
        _attack = Read("attackSpeedBonusPctg_");
    }

    private float Read(string key) => Def.GetCustomDataFloat(key + BuffLevel) * 0.01f;
}
