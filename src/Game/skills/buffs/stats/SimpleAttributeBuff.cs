/*
 * Adds a fixed bonus per grant to a configured attribute; StatBuff takes the whole sum back.
 */
namespace MonsterFive;

/// <summary>Raises one attribute, and again each time it is given.</summary>
public sealed class SimpleAttributeBuff : StatBuff
{
    private MonsterDef.Attribute _attribute;
    private int _bonusPerLevel;

    public override void OnCreate()
    {
        // OnRefresh below lifts this to 1 and adds the first bonus.
        BuffLevel = 0;
        // TryParse also accepts any number as text, so IsDefined must reject those without a named
        // attribute.
        if (!Enum.TryParse(Def.GetCustomDataString("attribute"), out _attribute) || !Enum.IsDefined(_attribute))
            _attribute = MonsterDef.Attribute.Normal;
        _bonusPerLevel = Def.GetCustomDataInt("bonusPerLevel");
        OnRefresh();
    }

    public override void OnRefresh()
    {
        BuffLevel++;
        Bonuses.Add(mMonster.ModifiableAttributes[_attribute], _bonusPerLevel);
    }
}
