namespace MonsterFive.Engine;

/// <summary>A channel of the mixer. What is heard through it is also lowered by the channel above.</summary>
public sealed class AudioGroup
{
    public const float Silence = -80;

    private readonly AudioGroup? _parent;
    private volatile float _factor = 1;

    internal AudioGroup(AudioGroup? parent = null) => _parent = parent;

    internal float Decibels
    {
        get;
        set
        {
            field = value;
            _factor = value <= Silence ? 0 : MathF.Pow(10, value / 20);
        }
    }

    internal float Factor => _factor * (_parent?.Factor ?? 1);
}
