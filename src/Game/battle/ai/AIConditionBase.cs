using Newtonsoft.Json.Linq;

namespace MonsterFive;

/// <summary>A condition under which a bot uses a skill. The base is never true.</summary>
public class AIConditionBase
{
    /// <summary>The condition is met when <see cref="Check"/> is false. The caller has to invert the answer.</summary>
    public bool Negate { get; private set; }

    /// <summary>The bot's own monster.</summary>
    protected MonsterController Caster { get; private set; } = null!;

    protected MonsterController Opponent { get; private set; } = null!;

    protected Battle? Battle { get; private set; }

    /// <summary>What the bot's data compares with: a number, also as a text, or a buff's name.</summary>
    protected JToken? Value { get; private set; }

    protected float Number => Value == null ? 0 : DefParams.ToFloat(Value);

    public void Initialize(MonsterController owner, MonsterController opponent, Battle? battle, JToken? value, bool negate)
    {
        Caster = owner;
        Opponent = opponent;
        Battle = battle;
        Value = value;
        Negate = negate;
    }

    public virtual bool Check() => false;

    protected bool HasBuff(MonsterController monster) =>
        Value is { Type: JTokenType.String } name && monster.HasBuff(BuffDef.GenerateIdFromName(DefParams.ToText(name)));
}
