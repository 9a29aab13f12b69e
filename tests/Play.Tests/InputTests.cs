using System.Numerics;
using MonsterFive.Engine;
using MonsterFive.Gallery;
using Raylib_cs;

namespace MonsterFive.Play.Tests;

/// <summary>Real mouse and keys, from the display through the window to the gallery's menu and one of its pages.</summary>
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
            Scenes.Keep(Scenes.Add(AlertPanel.Build()));
            hand.Watch(Browser.Open());
            hand.Tap("Popups");
            hand.Tap("Question");
            // Answers lead back to the menu.
            hand.Tap("No");
            hand.Tap("Menu/Alert");
            hand.Tap("Alert/Front");
            hand.Tap("Widgets");
            hand.Tap("Controls");

            hand.Tap("Your name");
            hand.Type("abc");
            Assert.Equal("abc", hand.Find("Your name").Get<InputField>()!.Text);
            hand.TypeWithControl('a');
            hand.Type("d");
            Assert.Equal("d", hand.Find("Your name").Get<InputField>()!.Text);

            var slider = hand.Find("Slider/Slider");
            hand.MoveTo(Hand.MiddleOf(slider));
            hand.Press();
            hand.MoveTo(Hand.MiddleOf(slider) + new Vector2(slider.Width / 4, 0));
            hand.Release();
            Assert.InRange(slider.Get<Slider>()!.Value, 0.73f, 0.77f);

            var list = hand.Find("List/View");
            var content = list.Get<ScrollView>()!.Content!;
            hand.MoveTo(Hand.MiddleOf(list));
            hand.Press();
            hand.MoveTo(Hand.MiddleOf(list) + new Vector2(0, 40));
            hand.MoveTo(Hand.MiddleOf(list) + new Vector2(0, 200));
            hand.Release();
            Assert.InRange(content.AnchoredPosition.Y, 150, 1200);
            list.Get<ScrollView>()!.VerticalNormalizedPosition = 1;
            hand.MoveTo(Hand.MiddleOf(list));
            hand.TurnWheelDown();
            hand.MoveTo(Hand.MiddleOf(list));
            Assert.InRange(content.AnchoredPosition.Y, 60, 121);
        }
        finally
        {
            Window.Close();
            Clock.Provider = former;
        }
    }
}
