using System.Collections.Concurrent;
using MonsterFive.Engine;

namespace MonsterFive.Play.Tests;

public sealed class WindowTests(HiddenWindow window) : IClassFixture<HiddenWindow>
{
    [Fact]
    public void AMachineWithoutOpenGlIsToldSo()
    {
        const string driverOption = "MESA_GL_VERSION_OVERRIDE";
        using var folder = new TemporaryFolder();
        var lines = new ConcurrentQueue<string>();
        Environment.SetEnvironmentVariable(driverOption, "2.1");
        using var game = new ChildProgram("MonsterFive.dll", ["--data", folder.Path, "--backend", "http://127.0.0.1:1"], lines.Enqueue);
        Environment.SetEnvironmentVariable(driverOption, null);

        Assert.True(game.WaitForExit(BusyMachine.Timeout));
        Assert.Contains("OpenGL 3.3", Assert.Single(lines));
    }

    [Fact]
    public void AWindowOfAlmostTheScreensShapeHasNoDarkEdge()
    {
        Picture? shown = null;
        window.Run(() =>
        {
            var resolution = Display.Resolution;
            Reopen((1366, 768));
            var page = new UIObject("Page", Place.Fill) { Components = [new Canvas(), new Image { Color = Color.Hex("FF0000") }] };
            Scenes.Add(page);
            Frame.Step(0.02);
            shown = Window.Capture();
            page.Destroy();
            Reopen(resolution);
        });

        Assert.Equal(new Color32(255, 0, 0), shown![0, 0]);
        Assert.Equal(new Color32(255, 0, 0), shown[1365, 767]);
    }

    [Fact]
    public void AFrameShowsTheInterface()
    {
        Picture? shown = null;
        window.Run(() =>
        {
            var page = new UIObject("Page", Place.Fill)
            {
                Components = [new Canvas()],
                Children = [new UIObject("Square", Place.At(0, 0, 960, 540)) { Components = [new Image { Color = Color.Hex("FF0000") }] }],
            };
            Scenes.Add(page);
            Frame.Step(0.02);
            shown = Window.Capture();
            page.Destroy();
        });

        var right = shown!.Width - 1;
        var top = shown.Height - 1;
        Assert.Equal(new Color32(255, 0, 0), shown[0, top]);
        Assert.NotEqual(new Color32(255, 0, 0), shown[right, top]);
        Assert.NotEqual(new Color32(255, 0, 0), shown[0, 0]);
    }

    private static void Reopen((int Width, int Height) resolution)
    {
        Window.Close();
        Display.Resolution = resolution;
        Window.Open("Test", isHidden: true);
    }
}
