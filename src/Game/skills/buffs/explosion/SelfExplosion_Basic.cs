using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>What <see cref="SelfDestruct"/> leaves: one level of every attribute for each step.</summary>
public class SelfExplosion_Basic : StatBuff
{
    private int Steps => CreationParam + 1;

    public override void OnCreate() => Bonuses.AddToAllAttributes(mMonster, Steps);

    /// <summary>A value of a colour's row, for all steps together; 0 when the row is missing.</summary>
    protected float GetColorBonus(string colorBuffName, string key)
    {
        if (FindDef(colorBuffName) is { } color)
            return color.GetCustomDataFloat(key) * Steps;
        Log.Error("[SelfExplosion] there is no buff named {0}", colorBuffName);
        return 0;
    }
}
