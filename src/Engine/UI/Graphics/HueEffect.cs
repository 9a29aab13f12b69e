namespace MonsterFive.Engine;

/// <summary>Shifts the hue of the graphics on its object. A material of their own wins over it.</summary>
public class HueEffect : UIComponent
{
    /// <summary>In whole turns: a third makes red green, 0 and 1 change nothing.</summary>
    public float Hue
    {
        get;
        set
        {
            field = value;
            if (IsActiveAndEnabled)
                Apply(value);
        }
    }

    protected override void OnEnable() => Apply(Hue);

    protected override void OnDisable() => Apply(0);

    private void Apply(float hue)
    {
        foreach (var graphic in Object.Graphics)
            graphic.HueShift = hue;
    }
}
