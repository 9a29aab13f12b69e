namespace MonsterFive;

/// <summary>All effect records. Each family of skills has a file beside this one.</summary>
public static class EffectLibrary
{
    public static void Register()
    {
        BasicSkillEffects.Register();
        MoveEffects.Register();
        TechniqueEffects.Register();
        CopyEffects.Register();
        BasicBuffEffects.Register();
        StatusSkillEffects.Register();
        StatusBuffEffects.Register();
        OrbEffects.Register();
    }
}
