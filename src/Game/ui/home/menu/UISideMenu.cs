using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A small menu that closes at a tap beside it.</summary>
public sealed class UISideMenu : UIComponent
{
    /// <summary>Seconds after it was shown in which a release still belongs to the tap that opened it.</summary>
    private const double OpeningTime = 0.05;

    private double _showTime;

    public void Toggle()
    {
        Object.Toggle();
        if (Object.Active)
            _showTime = Clock.GameTime;
    }

    protected override void OnStep()
    {
        var isOpening = Clock.GameTime - _showTime <= OpeningTime;
        if (Pointer.WasReleased && !isOpening && !Object.Contains(Pointer.Position))
            Object.Active = false;
    }
}
