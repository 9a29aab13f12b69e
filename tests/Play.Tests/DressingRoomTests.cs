/*
 * Presses the dressing room's keys and buttons and counts how many pixels of the trainer each one
 * alters. The state carries over from step to step: every photograph becomes the one the next is
 * compared with. Changes of looks must exceed VisibleChange, whereas baking and undoing the bake
 * must stay within it. The whole test runs on the hidden window.
 */
using MonsterFive.Engine;
using MonsterFive.TestKit;
using MonsterFive.Workshop;

namespace MonsterFive.Play.Tests;

/// <summary>The gallery's dressing room, checked by the pixels of its trainer, whose animation is paused.</summary>
public sealed class DressingRoomTests(HiddenWindow window) : IClassFixture<HiddenWindow>
{
    private const double FrameTime = 1 / 30.0;

    /// <summary>Other eyebrows, the smallest change, alter more pixels than this; a bake must alter fewer.</summary>
    private const int VisibleChange = 500;

    /// <summary>
    /// The order counts, as each button acts on what the former ones left: the second "Face paint"
    /// undoes the first, and a garment is put on before it is taken off.
    /// </summary>
    private static readonly string[] Changes =
    [
        "Trainer 2", "Trainer 3", "Trainer 4", "Face paint", "Face paint", "Trainer 1", "Equip Shirt2", "Unequip Shirt2", "Equip Shirt1",
        "Unequip Shirt1", "Equip Uniform", "Unequip Uniform", "Equip Trousers",
        "Unequip Trousers", "Eyes2", "Eyes1", "Eyebrows2", "Eyebrows1",
        "Worried", "Happy", "Calm", "Mouth2", "Age", "Turn",
    ];

    [Fact]
    public void EveryButtonAndKeyChangesTheTrainerButABakeDoesNot() => window.Run(() =>
    {
        var former = Clock.Provider;
        using var folder = new ScratchFolder();
        TrainerAssets.Register();
        Shots.Open();
        using var log = new LogRecorder();
        using var driver = new Driver(() => Frame.StepUndrawn(FrameTime));
        Scenes.Load("trainer-dressing-room");
        driver.Wait(0.5);
        var avatar = Scenes.Find<TrainerView3D>()!;
        avatar.animator.Speed = 0;
        avatar.FaceAnimator.Speed = 0;
        // The second body differs from the first only below the clothes.
        driver.PressKey(Key.B);
        var shown = Photograph();

        foreach (var key in new[] { Key.B, Key.H, Key.F })
            Assert.True(CountChangedPixels(() => driver.PressKey(key)) > VisibleChange, $"{key} changes nothing");
        foreach (var button in Changes)
            Assert.True(CountChangedPixels(() => driver.Tap(button)) > VisibleChange, $"{button} changes nothing");
        driver.Tap("Trainer 1");
        // Called for its side effect: it photographs the painted first trainer, so that the bake
        // is compared with this look and not with the last one of the loop.
        CountChangedPixels(() => driver.Tap("Face paint"));
        Assert.InRange(CountChangedPixels(() => driver.Tap("Bake")), 0, VisibleChange);
        // An unchanged picture could also mean that the button did nothing; the baked object
        // proves that it worked.
        Assert.NotNull(avatar.optimizedMeshGO);
        Assert.InRange(CountChangedPixels(() => driver.Tap("Undo the bake")), 0, VisibleChange);
        Assert.Null(avatar.optimizedMeshGO);
        driver.Tap("Idle or wave");
        Assert.Equal("Wave", avatar.animator.GetState().Name);
        Assert.Empty(log.Complaints);
        Clock.Provider = former;

        int CountChangedPixels(Action change)
        {
            var before = shown;
            change();
            driver.Wait(0.3);
            shown = Photograph();
            return CountDifferences(before, shown);
        }
    });

    private static Picture Photograph()
    {
        // The driver's own frames are not drawn, so one drawn frame is needed to bring the texture
        // up to date.
        Frame.Step(FrameTime);
        return Scenes.Find<TrainerViewRenderController>()!.Texture.GetPicture();
    }

    private static int CountDifferences(Picture a, Picture b)
    {
        const int tolerance = 24;
        var count = 0;
        // Compares the green byte of each four-byte pixel. A difference of 24 is ignored, 25
        // counts.
        for (var green = 1; green < a.Pixels.Length; green += 4)
        {
            if (Math.Abs(a.Pixels[green] - b.Pixels[green]) > tolerance)
                count++;
        }
        return count;
    }
}
