/*
 * Drives two developer tools in the running client: console commands that switch the performance
 * overlay, and the network panel's buttons that start and stop a local host.
 */
using MonsterFive.Engine;
using MonsterFive.TestKit;

namespace MonsterFive.Game.Tests;

public class DeveloperWidgetTests : ClientTest
{
    [Fact]
    public void TheConsoleSwitchesThePerformanceOverlayOnAndOff()
    {
        var overlay = Scenes.Add(DebugLogCanvas.Build());
        var canvas = overlay.FindInChildren(nameof(UIPerformanceStats))!.Get<Canvas>()!;
        Driver.Wait(0.1f);
        Assert.False(canvas.Enabled);

        // The command may need some frames to reach the canvas, so the test runs until it does and
        // does not assert at once.
        overlay.Get<DebugLogCanvas>()!.Submit("showperf 1");
        RunUntil(() => canvas.Enabled);
        overlay.Get<DebugLogCanvas>()!.Submit("showperf 0");
        RunUntil(() => !canvas.Enabled);
    }

    [Fact]
    public void TheNetworkPanelStartsAndStopsALocalHost()
    {
        Scenes.Add(UINetManager.Build());
        Driver.Tap("Home/Host");
        RunUntil(() => NetClient.IsConnected);

        Driver.Tap("InGame/Stop");
        RunUntil(() => Driver.Find("Home/Host") != null);
        Assert.False(NetServer.IsActive);
        Assert.False(NetClient.IsActive);
    }
}
