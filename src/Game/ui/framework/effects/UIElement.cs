using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Base of cards that can be greyed out: by the colour effects and grey tints at and below their object.</summary>
public class UIElement : UIComponent
{
    private List<ShineEffect> _stoppedShines = [];
    private bool _blackAndWhite;

    public void EnableBlackAndWhite()
    {
        if (_blackAndWhite)
            return;
        _stoppedShines = Object.GetAllInChildren<ShineEffect>().FindAll(shine => shine.Enabled);
        SetBlackAndWhite(true);
    }

    public void DisableBlackAndWhite()
    {
        if (_blackAndWhite)
            SetBlackAndWhite(false);
    }

    private void SetBlackAndWhite(bool isGrey)
    {
        foreach (var shine in _stoppedShines)
            shine.Enabled = !isGrey;
        foreach (var effect in Object.GetAllInChildren<ColorEffect>())
            effect.EffectFactor = isGrey ? 1 : 0;
        foreach (var tint in Object.GetAllInChildren<UIGreyScale_Tint>())
            tint.effectFactor = isGrey ? 1 : 0;
        _blackAndWhite = isGrey;
    }
}
