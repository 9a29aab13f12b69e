using System.Diagnostics;
using MonsterFive.Engine;
using MonsterFive.Game.Tests;
using MonsterFive.TestKit;
using Raylib_cs;
using Color = MonsterFive.Engine.Color;

namespace MonsterFive.Play.Tests;

/// <summary>Two buttons in the real window, which other windows come before, or which draws slowly.</summary>
public sealed class InterruptedClickTests : IDisposable
{
    private readonly ClientState _state = new();
    private readonly TimeProvider _formerClock = Clock.Provider;
    private readonly RealInput _input;
    private readonly List<string> _clicks = [];

    public InterruptedClickTests()
    {
        Clock.Provider = TimeProvider.System;
        Window.Open("Clicks");
        // Raylib would go on hiding windows after a hidden one.
        Raylib.ClearWindowState(ConfigFlags.HiddenWindow);
        _input = new();
        GameInitialization.OnBeforeSceneLoad();
        Scenes.Add(new UIObject("Page", Place.Fill)
        {
            Components = [new Canvas()],
            Children =
            [
                Widgets.Button("Buy", Place.At(200, 400, 400, 120), () => _clicks.Add("Buy")).Named("Buy"),
                Widgets.Button("Battle", Place.At(1200, 400, 400, 120), () => _clicks.Add("Battle")).Named("Battle"),
            ],
        });
        _input.ReturnFocus();
    }

    /// <summary>The button is let go over the game, before or after that has the focus again.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AClickDuringWhichTheWindowLosesTheFocusDoesNothing(bool isFocusedAtRelease)
    {
        _input.MoveTo(Driver.GetMiddle(_input.Find("Buy")));
        _input.Press();
        _input.TakeFocus();
        if (isFocusedAtRelease)
            _input.ReturnFocus();
        _input.Release();
        _input.MoveTo(Driver.GetMiddle(_input.Find("Battle")));
        Assert.Empty(_clicks);

        _input.ReturnFocus();
        _input.TapQuickly("Battle");
        _input.Tap("Buy");
        Assert.Equal(["Battle", "Buy"], _clicks);
    }

    /// <summary>The game does not hear of a button that is let go while it is minimised.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AfterAClickDuringWhichTheWindowWasMinimisedTheNextOneCounts(bool isShownAtRelease)
    {
        _input.MoveTo(Driver.GetMiddle(_input.Find("Battle")));
        _input.Press();
        _input.Minimise();
        Assert.True(Application.IsPaused);
        if (isShownAtRelease)
            _input.Restore();
        _input.Release();
        if (!isShownAtRelease)
            _input.Restore();
        Assert.Empty(_clicks);

        _input.TapQuickly("Buy");
        Assert.Equal(["Buy"], _clicks);
    }

    [Fact]
    public void AClickInASlowFrameCountsOnlyIfThePointerStays()
    {
        _input.TapInSlowFrame("Buy", new(1000, 0));
        Assert.Empty(_clicks);
        _input.TapInSlowFrame("Buy", new(10, 0));
        Assert.Equal(["Buy"], _clicks);
    }

    [Fact]
    public void ATouchCountsWhereverThePointerWasBefore()
    {
        // On a busy machine a touch may fall into a slow frame, in which the game ignores it.
        for (var waited = Stopwatch.StartNew(); _clicks.Count == 0 && waited.Elapsed < BusyMachine.Timeout;)
        {
            _input.MoveTo(Driver.GetMiddle(_input.Find("Battle")));
            _input.Touch("Buy");
        }
        Assert.Equal(["Buy"], _clicks);
    }

    /// <summary>A preview shows it: previews are drawn into textures, whether or not the window is to be seen.</summary>
    [Fact]
    public void NothingIsDrawnWhileTheWindowIsMinimised()
    {
        using var target = new RenderTarget("Preview", 1, 1);
        var camera = new Camera { Target = target, ClearColor = Color.Black };
        Scenes.Add(new SceneObject { Components = [camera] });
        _input.ReturnFocus();
        _input.Minimise();
        camera.ClearColor = Color.White;
        _input.TakeFocus();
        Assert.Equal(new Color32(0, 0, 0), target.Texture.GetPicture()[0, 0]);

        _input.Restore();
        Assert.Equal(new Color32(255, 255, 255), target.Texture.GetPicture()[0, 0]);
    }

    public void Dispose()
    {
        _input.Dispose();
        Window.Close();
        Clock.Provider = _formerClock;
        _state.Dispose();
    }
}
