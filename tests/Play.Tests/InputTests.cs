using System.Numerics;
using MonsterFive.Engine;
using MonsterFive.Game.Tests;
using MonsterFive.TestKit;
using MonsterFive.Workshop;
using Raylib_cs;

namespace MonsterFive.Play.Tests;

/// <summary>Real mouse and keys, from the display through the window to the gallery's menu and one of its pages.</summary>
public sealed class InputTests
{
    [Fact]
    public void APersonCanTapTypeDragAndScroll()
    {
        using var state = new ClientState();
        var former = Clock.Provider;
        var resolution = Display.Resolution;
        Clock.Provider = TimeProvider.System;
        Window.Open("Input");
        // Raylib would go on hiding windows after a hidden one.
        Raylib.ClearWindowState(ConfigFlags.HiddenWindow);
        using var input = new RealInput();
        try
        {
            GameInitialization.OnBeforeSceneLoad();
            input.Watch(Browser.Open());
            ChooseGroup(input, "Popups");
            input.TapQuickly("Question");
            // Answers lead back to the menu.
            input.Tap("LeftButton");
            input.Tap("Menu/Alert");
            input.Tap("Alert/Popup/Button");
            // From here on there are dark bars beside the picture.
            Raylib.SetWindowSize(1600, 720);
            ChooseGroup(input, "Widgets");
            input.Tap("Controls");

            input.Tap("Your name");
            input.Type("abc");
            Assert.Equal("abc", input.Find("Your name").Get<InputField>()!.Text);
            input.TypeWithControl('a');
            // Nothing has been copied yet.
            input.TypeWithControl('v');
            input.Type("d");
            Assert.Equal("d", input.Find("Your name").Get<InputField>()!.Text);

            var slider = input.Find("Field/Slider");
            input.MoveTo(Driver.GetMiddle(slider));
            input.Press();
            input.MoveTo(Driver.GetMiddle(slider) + new Vector2(slider.Width / 4, 0));
            input.Release();
            Assert.InRange(slider.Get<Slider>()!.Value, 0.73f, 0.77f);

            var list = input.Find("List/Field/View");
            var content = list.Get<ScrollView>()!.Content!;
            input.MoveTo(Driver.GetMiddle(list));
            input.Press();
            input.MoveTo(Driver.GetMiddle(list) + new Vector2(0, 40));
            input.MoveTo(Driver.GetMiddle(list) + new Vector2(0, 200));
            input.Release();
            Assert.InRange(content.AnchoredPosition.Y, 150, 1200);
            list.Get<ScrollView>()!.VerticalNormalizedPosition = 1;
            input.MoveTo(Driver.GetMiddle(list));
            input.TurnWheelDown();
            input.MoveTo(Driver.GetMiddle(list));
            Assert.InRange(content.AnchoredPosition.Y, 60, 121);
        }
        finally
        {
            Window.Close();
            Display.Resolution = resolution;
            Clock.Provider = former;
        }
    }

    /// <summary>The list of groups is longer than the screen.</summary>
    private static void ChooseGroup(RealInput input, string name)
    {
        var group = input.Find(name);
        var share = group.SiblingIndex / (group.Parent!.Children.Count - 1f);
        group.GetInParents<ScrollView>()!.VerticalNormalizedPosition = 1 - share;
        input.Tap(name);
    }
}
