using System.Numerics;
using MonsterFive.Engine;
using Raylib_cs;
using Font = MonsterFive.Engine.Font;
using Image = MonsterFive.Engine.Image;

namespace MonsterFive.Play.Tests;

/// <summary>Real mouse and keys, from the display through the window to the controls.</summary>
public sealed class InputTests
{
    [Fact]
    public void APersonCanTapTypeDragAndScroll()
    {
        var former = Clock.Provider;
        Clock.Provider = TimeProvider.System;
        Window.Open("Input");
        // Raylib would go on hiding windows after a hidden one.
        Raylib.ClearWindowState(ConfigFlags.HiddenWindow);
        using var hand = new Hand();
        try
        {
            var clicks = 0;
            var button = new Button();
            button.Click.Add(() => clicks++);
            var field = new InputField { Label = new RichText { Font = Assets.Get<Font>("Fonts/Baloo2")! } };
            var content = new UIObject("Content", Place.At(0, 0, 600, 2000) with { Pivot = new(0, 1) });
            var scroll = new ScrollView { Content = content };
            var page = new UIObject("Page", Place.Fill)
            {
                Components = [new Canvas()],
                Children =
                [
                    new UIObject("Button", Place.At(100, 100, 300, 100)) { Components = [new Image(), button] },
                    new UIObject("Field", Place.At(100, 300, 300, 100))
                    {
                        Components = [new Image(), field],
                        Children = [new UIObject("Text", Place.Fill) { Components = [field.Label] }],
                    },
                    new UIObject("List", Place.At(1000, 100, 600, 800))
                    {
                        Components = [new Image(), scroll],
                        Children = [content],
                    },
                ],
            };
            Scenes.Add(page);

            hand.Tap(new(250, 930));
            Assert.Equal(1, clicks);
            hand.Tap(new(250, 730));
            hand.Type("abc");
            Assert.Equal("abc", field.Text);

            hand.MoveTo(new(1300, 300));
            hand.Press();
            hand.MoveTo(new(1300, 400));
            hand.MoveTo(new(1300, 600));
            hand.Release();
            Assert.InRange(content.AnchoredPosition.Y, 150, 1200);
            scroll.VerticalNormalizedPosition = 1;
            hand.TurnWheelDown();
            hand.MoveTo(new(1300, 500));
            Assert.InRange(content.AnchoredPosition.Y, 60, 121);
            page.Destroy();
        }
        finally
        {
            Window.Close();
            Clock.Provider = former;
        }
    }
}
