/*
 * Checks the tutorial's shade against a highlighted button, a second button and a popup window.
 * The constructor builds the scene, highlights the first button and waits, so both tests begin
 * with a dark shade. One test then lets the shade go while a window opens; the other asks for it
 * again in the middle of its fade.
 */
using MonsterFive.Engine;
using MonsterFive.TestKit;

namespace MonsterFive.Game.Tests;

/// <summary>How the shade and what lies above it leave.</summary>
public sealed class GreyScreenTests : UITest
{
    private readonly UIObject _button = Area("Button", Place.At(0, 0, 200, 200));
    private readonly UIWindowBase _window = new();
    private readonly TutorialUtils _utils;
    private readonly Image _shade;

    public GreyScreenTests()
    {
        Show(_button, Area("Other", Place.At(400, 0, 200, 200)));
        Show(Widgets.Popup(_window, Caption.None, 400, 300, []));
        _utils = Show(TutorialUtils.Build(NarratorFace.Side.Left)).GetInChildren<TutorialUtils>()!;
        _shade = _utils.greyScreen.GetInChildren<Image>(includeInactive: true)!;
        _utils.HighLightElement(_button);
        _utils.ShowPointerOver(_button);
        Player.Wait(0.5);
    }

    /// <summary>The lowest first.</summary>
    private IEnumerable<SceneObject> Layers => Canvases.GetLayers().Select(canvas => canvas.Object);

    [Fact]
    public void TheShadeFadesOutBelowTheWindowThatOpensAndStandsInNobodysWay()
    {
        _utils.DisableHighLight(_button);
        _utils.HidePointer();
        _window.Open();
        // The shade is still visible here, but the driver must no longer find it.
        Assert.Null(Driver.Find("GreyScreen") ?? Driver.Find("HandPointer"));

        Player.Wait(0.08);
        Assert.InRange(GetOpacity(_shade), 0.3, 0.95);
        // The lowest comes first: the shade's canvas, the button that was highlighted, then the
        // window.
        SceneObject[] expected = [_shade.Object.GetInParents<Canvas>()!.Object, _button, _window.Object];
        Assert.Equal(expected, Layers.Where(expected.Contains));
        _window.Close();
        Player.Wait(0.2);
        Assert.Equal(0, GetOpacity(_shade));
        Assert.Null(_button.Get<Canvas>());
    }

    [Fact]
    public void AShadeThatIsNeededAgainStaysAsDarkAsItIs()
    {
        _utils.DisableHighLight(_button);
        Player.Wait(0.03);
        // Null asks for the shade without an element to lift above it, so the button must lose its
        // canvas.
        _utils.HighLightElement(null);
        Assert.Null(_button.Get<Canvas>());

        // Checked before each step, so a dip in a single frame is noticed.
        for (var frame = 0; frame < 30; frame++)
        {
            Assert.InRange(GetOpacity(_shade), 0.9, 1);
            Step();
        }
        Assert.False(Driver.IsInReach(Driver.Find("Other")!));
    }
}
