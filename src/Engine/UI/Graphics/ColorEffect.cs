namespace MonsterFive.Engine;

/// <summary>Desaturates the graphics on its object, and tints them.</summary>
public class ColorEffect : UIComponent
{

    /// <summary>0 leaves the picture its colours, 1 makes it grey.</summary>
    public float EffectFactor { get; set => Change(ref field, Math.Clamp(value, 0, 1)); }

    /// <summary>Multiplies the colours. White changes nothing.</summary>
    public Color EffectColor { get; set => Change(ref field, value); } = Color.White;

    /// <summary>How much of the tint counts.</summary>
    public float ColorFactor { get; set => Change(ref field, Math.Clamp(value, 0, 1)); } = 1;

    protected override void OnEnable() => Apply(EffectFactor, Color.Lerp(Color.White, EffectColor, ColorFactor));

    protected override void OnDisable() => Apply(0, Color.White);

    private void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        if (IsActiveAndEnabled)
            OnEnable();
    }

    private void Apply(float greyness, Color tint)
    {
        foreach (var graphic in Object.Graphics)
        {
            graphic.Greyness = greyness;
            graphic.Tint = tint;
            graphic.MarkVertices();
        }
    }
}
