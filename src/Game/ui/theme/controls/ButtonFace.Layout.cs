using MonsterFive.Engine;

namespace MonsterFive;

public partial class ButtonFace
{
    private const float DefaultWidth = 300;
    private const float DefaultHeight = 92;

    /// <summary>The size that a button has in this place.</summary>
    internal static Place WithSize(Place place) => place.OrSize(DefaultWidth, DefaultHeight);

    /// <summary>Builds the button with this face, and with its press animation and sound.</summary>
    internal UIObject BuildButton(Place place, out Button button, Action? click)
    {
        button = new Button();
        if (click != null)
            button.Click.Add(click);
        _front = new UIObject("Front", Place.Fill) { Components = [new Box(Style.Normal.Box)] };
        Joint?.SetParent(_front, keepPlace: false);
        Content.Named("Content").SetParent(_front, keepPlace: false);

        // The press shrinks this holder and not the button, or a press near the edge would end outside it.
        var holder = new UIObject("Holder", Place.Fill) { Children = [_front] };
        Component feel = IsTab ? new FXButton { onSelectedAnimation = Motions.TabChosen } : new CustomButton { Target = holder };
        return new("Button", WithSize(place)) { Components = [new HitArea(), button, this, feel], Children = [holder] };
    }

    private UIObject AddSpinner()
    {
        var side = Math.Min(_front.InnerRect.Height - 20, 45);
        var spinner = Widgets.Spinner(Place.Centre(0, Lip / 2, side, side));
        spinner.SetParent(_front, keepPlace: false);
        return spinner;
    }

    private UIObject AddPadlock()
    {
        var padlock = Widgets.Icon("lock", Place.TopRight(-10, -12, 52, 52));
        padlock.SetParent(Object, keepPlace: false);
        return padlock;
    }
}
