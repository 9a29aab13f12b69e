using System.Reflection;

namespace MonsterFive.LocalServers;

/// <summary>Finds the script for a skill or buff: the one for its controller's class, else for the nearest base of that.</summary>
internal static class ScriptFactory
{
    private static readonly Dictionary<Type, Type> ByController = [];

    static ScriptFactory() => Register(typeof(ScriptFactory).Assembly);

    /// <summary>Adds the scripts of an assembly. Two for one controller class are an error.</summary>
    public static void Register(Assembly assembly)
    {
        foreach (var type in assembly.GetTypes())
        {
            if (!type.IsAbstract && GetControllerType(type) is { } controller)
                ByController.Add(controller, type);
        }
    }

    /// <summary>A new script for one use of the skill in a slot.</summary>
    public static SkillScript Create(Fighter caster, SkillControllerBase skill)
    {
        var script = Create(caster, skill, skill);
        return script.Substitute is { SkillDef: not null } substitute ? Create(caster, substitute, skill) : script;
    }

    public static BuffScript Create(Fighter bearer, BuffControllerBase buff)
    {
        var script = Create<BuffScript>(bearer, buff.GetType());
        script.Buff = buff;
        return script;
    }

    private static SkillScript Create(Fighter caster, SkillControllerBase skill, SkillControllerBase slotSkill)
    {
        var script = Create<SkillScript>(caster, skill.GetType());
        script.Skill = skill;
        script.SlotSkill = slotSkill;
        return script;
    }

    private static T Create<T>(Fighter fighter, Type controller) where T : BattleScript, new()
    {
        var found = WithBases(controller).Select(ByController.GetValueOrDefault).FirstOrDefault(type => type != null);
        var script = found == null ? new T() : (T)Activator.CreateInstance(found)!;
        script.Fighter = fighter;
        return script;
    }

    /// <summary>The type argument of the nearest generic base; null for a class that is no script.</summary>
    private static Type? GetControllerType(Type script)
    {
        if (!script.IsSubclassOf(typeof(BattleScript)))
            return null;
        return WithBases(script).FirstOrDefault(type => type.IsGenericType)?.GetGenericArguments()[0];
    }

    private static IEnumerable<Type> WithBases(Type type)
    {
        for (var next = type; next != null; next = next.BaseType)
            yield return next;
    }
}
