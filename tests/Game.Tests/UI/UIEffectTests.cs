/*
 * Checks the small effects of the interface, such as shrinking buttons, fades, clips, grey cards
 * and curves, along with a few rules of the builders and the driver. A test puts its elements on a
 * page with Show, which also runs one step, then changes a property and moves time on with
 * Player.Wait or Step. Many checks fall in the middle of a motion, so the waits are tied to the
 * lengths of the effects. Opacity is read through GetOpacity, which multiplies the faders of all
 * parents.
 */
using System.Numerics;
using MonsterFive.Engine;
using MonsterFive.TestKit;

namespace MonsterFive.Game.Tests;

public class UIEffectTests : UITest
{
    [Theory]
    [InlineData("", true, true)]
    [InlineData("not interactable", false, false)]
    [InlineData("no animation", false, false)]
    [InlineData("no sound", true, false)]
    [InlineData("component off", false, true)]
    [InlineData("switched off while held", true, false)]
    public void AButtonShrinksWhileHeldSoundsAtTheReleaseAndAlwaysComesBack(string setting, bool shrinks, bool sounds)
    {
        Show(Widgets.Button(Caption.None, Place.Centre(300, 100), out var button));
        var feel = button.Object.Get<CustomButton>()!;
        button.Interactable = setting != "not interactable";
        feel.enableAnimation = setting != "no animation";
        feel.enableSound = setting != "no sound";
        feel.Enabled = setting != "component off";
        // The button is centred, so the middle of the screen hits it.
        Player.Press(Screen.Size / 2);
        Player.Wait(0.3);
        Assert.Equal(shrinks, feel.Target.LocalScale.X < 0.98f);

        // The operator can only switch off, so the case that starts not interactable stays so. In
        // the held case the button has already shrunk, but the release must be silent.
        button.Interactable &= setting != "switched off while held";
        Player.Release();
        Assert.Equal(sounds, IsSounding);
        // Switched on again so that the case with the component off must also end at full size.
        feel.Enabled = true;
        Player.Wait(0.3);
        Assert.Equal(Vector3.One, feel.Target.LocalScale);
    }

    [Fact]
    public void WhatIsNeededAgainWhileItFadesOutComesBackFromWhatStillShowsAndStays()
    {
        var picture = new Image();
        var child = new UIObject("Picture", Place.At(10, 10, 50, 50)).With(picture);
        // The fader sits on the parent, so the picture's own colour does not change and its
        // opacity has to be worked out along the parents.
        var item = new UIObject("Item", Place.At(300, 200, 400, 300)) { Components = [new SwitchFader(0)], Children = [child] };
        Show(item);
        var position = child.Position;

        item.Active = false;
        Player.Wait(0.1);
        // Active is already false, yet the picture must still be partly visible and in its old
        // place.
        var remaining = GetOpacity(picture);
        Assert.InRange(remaining, 0.1, 0.9);
        Assert.Equal(position, child.Position);

        item.Active = true;
        Step();
        // The lower bound is what was left of the fade, so starting again from zero would fail.
        // The upper bound rules out a jump to full opacity.
        Assert.InRange(GetOpacity(picture), remaining, 0.99);
        Player.Wait(0.3);
        Assert.Equal((1, position), (GetOpacity(picture), child.Position));
        Assert.NotNull(Driver.Find("Item/Picture"));

        // The fade is cut off right after it starts. The child's place in the tree must not depend
        // on the fade reaching its end.
        item.Active = false;
        // A new menu does so.
        Tweens.CancelAll();
        Player.Wait(0.3);
        Assert.Same(item, child.Parent);
    }

    [Fact]
    public void AButtonThatHasShownALongWaitFadesOutAsItIs()
    {
        var cancel = Widgets.Button(Caption.Plain("Cancel"), Place.Centre(300, 92), out var button);
        var item = new UIObject("Item", Place.Fill) { Components = [new SwitchFader(0)], Children = [cancel] };
        Show(item);
        button.Face.IsBusy = true;
        Player.Wait(0.2);
        // The wait ends and the item goes in the same frame. The caption must not flash up during
        // the fade, so it stays hidden until the item is next activated.
        button.Face.IsBusy = false;
        item.Active = false;
        Player.Wait(0.1);
        Assert.False(button.Face.Content.Active);
        Player.Wait(0.2);
        item.Active = true;
        Step();
        Assert.True(button.Face.Content.Active);
    }

    [Fact]
    public void TheLayoutsTapStaysTheFirstEntryOfItsTrigger()
    {
        var trigger = new EventTrigger();
        // The click entry exists before the trigger is attached together with a CustomButton, and
        // it must still have index 0 afterwards.
        trigger.Add(PointerEventKind.Click, _ => { });
        Show(SkillFace.Build(Place.Centre(156, 174), out _).With(new CustomButton(), trigger));
        Assert.Equal(PointerEventKind.Click, trigger.Entries[0].Kind);
    }

    [Theory]
    [InlineData(true, 2)]
    [InlineData(false, 0.5f)]
    public void ASelectablePlaysTheClipOfItsNewStateAndSounds(bool isSelected, float scale)
    {
        var selectable = new FXSelectable { onSelectedAnimation = ScaleTo(2), onDeselectedAnimation = ScaleTo(0.5) };
        Show(new UIObject("Item", Place.Centre(100, 100)).With(selectable));
        // OnDeSelected runs here without an earlier selection, and its clip and sound must play
        // all the same. The clip lasts 0.1 seconds, so the later wait sees its end value.
        if (isSelected)
            selectable.OnSelected();
        else
            selectable.OnDeSelected();
        Assert.True(IsSounding);
        Player.Wait(0.3);
        Assert.Equal(scale, selectable.Object.LocalScale.X);

        static Clip ScaleTo(double end) => new("Scale", 0.1) { Parts = [new() { Scale = [(0, 1, 1), (0.1, end, end)] }] };
    }

    [Fact]
    public void AScalableImageGrowsWithItsPixelScaleAndCountsItsThresholdFromOpaque()
    {
        var sprite = Assets.Get<Sprite>("Art/Icons/battle")!;
        var image = new ScalableImage { Sprite = sprite, PixelScale = 2, eventAlphaThreshold = 0.25f };
        Show(new UIObject("Item", Place.Fill).With(image));
        image.SetNativeSize();
        Assert.Equal(sprite.Size / image.pixelsPerUnit, image.Object.Size);
        // The threshold is counted down from opaque: 1 - 0.25 = 0.75.
        Assert.Equal(0.75f, image.AlphaHitTestMinimumThreshold);
    }

    [Fact]
    public void AGreyCardGetsItsColoursAndShineBack()
    {
        var red = new Color(1, 0, 0, 0.5f);
        var image = new Image { Color = red };
        var tint = new UIGreyScale_Tint();
        var shine = new ShineEffect();
        var card = Show(new UIObject().With(image, tint, shine)).Add<UIElement>();
        card.EnableBlackAndWhite();
        // The second call must not take the grey for the colour to restore, and a single disabling
        // must undo both calls.
        card.EnableBlackAndWhite();
        // The grey is the mean of the channels: (1 + 0 + 0) / 3 gives 55 in hex. The alpha of 0.5
        // is kept as 80.
        Assert.Equal(("#55555580", false), (image.Color.ToHex(), shine.Enabled));
        card.DisableBlackAndWhite();
        Assert.Equal((red, true), (image.Color, shine.Enabled));
        tint.effectFactor = 0.5f;
        // Half the effect lies midway between 1 and 1/3, which is 0.667.
        Assert.Equal(0.667, image.Color.R, 0.001);
    }

    [Fact]
    public void CurvesAddToTheRestPoseWhichComesBackAtDeactivation()
    {
        // The curve climbs from 0 to 100 in one second, and its values are added to the rest pose.
        // The hop is expected near the value 50, so 40 + 50 = 90 and 1 + 50 = 51. The slide has
        // stayed at its end, 30 + 100 = 130.
        var rise = Curve.Linear((0, 0), (1, 100));
        var hopping = new UIObject("Hop", Place.Centre(30, 40, 10, 10)).With(new TweenTransformWithCurves { yPos = rise, xScale = rise });
        var sliding = new UIObject("Slide", Place.Centre(30, 40, 10, 10)).With(new TweenXPos { xPos = rise });
        var page = Show(hopping, sliding);
        Player.Wait(3);
        Assert.Equal(90, hopping.LocalPosition.Y, 2f);
        Assert.Equal(51, hopping.LocalScale.X, 2f);
        Assert.Equal(130, sliding.LocalPosition.X);
        // Only the page is switched off, so the items must find their rest pose through their
        // parent's deactivation.
        page.Active = false;
        Step();
        Assert.All([hopping, sliding], item => Assert.Equal((new Vector3(30, 40, 0), Vector3.One), (item.LocalPosition, item.LocalScale)));
    }

    [Fact]
    public void AWidgetOfSeveralPartsRefusesAPlaceWithoutASize() =>
        Assert.All([Place.Fill, Place.At(10, 10), Place.Inset(-9, -9, -9, -9)],
            place => Assert.Throws<InvalidOperationException>(() => SkillFace.Build(place, out _)));

    [Fact]
    public void TheDriverRefusesANameThatFitsTwoInReach()
    {
        Show(
            Area("Twin", Place.At(0, 0, 100, 100)),
            Area("Twin", Place.At(500, 0, 100, 100)),
            Area("Cover", Place.At(0, 0, 200, 200)).Inactive());
        // The inactive cover hides nothing yet, so both twins can be reached and the name is
        // ambiguous.
        Assert.Throws<InvalidOperationException>(() => Player.Tap("Twin"));
        Scenes.FindByName("Page")!.Find("Cover")!.Active = true;
        // The cover now lies over the first twin, which leaves the second, with its centre at 500
        // + 50. Driver.Find does not ask what is covered and still refuses.
        Assert.Equal(550, Player.WaitFor("Twin").Position.X);
        Assert.Throws<InvalidOperationException>(() => Driver.Find("Twin"));
    }
}
