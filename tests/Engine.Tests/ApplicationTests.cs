/*
 * Checks which addresses the application hands to its opener, and how quitting waits for
 * asynchronous handlers. Both tests change static state of Application, so each puts it back in a
 * finally block, even after a failed assertion.
 */
namespace MonsterFive.Engine.Tests;

public class ApplicationTests
{
    [Theory]
    [InlineData("https://example.org/a?b=c", true)]
    [InlineData("http://example.org", true)]
    [InlineData("file:///etc/passwd", false)]
    [InlineData("example.org", false)]
    [InlineData("/usr/bin/true", false)]
    [InlineData("javascript:alert(1)", false)]
    public void OnlyWebAddressesAreOpened(string address, bool opened)
    {
        var before = Application.AddressOpener;
        using var log = new LogRecorder();
        try
        {
            var uris = new List<Uri>();
            Application.AddressOpener = uris.Add;
            Application.OpenAddress(address);
            // A refused address leaves one line in the log and never reaches the opener.
            Assert.Equal(opened ? 1 : 0, uris.Count);
            Assert.Equal(opened ? 0 : 1, log.Lines.Count);
        }
        finally
        {
            Application.AddressOpener = before;
        }
    }

    [Fact]
    public void QuitWaitsForItsHandlersAndOutlivesTheirErrors()
    {
        var upload = new TaskCompletionSource();
        Func<Task?> failing = () => throw new InvalidOperationException("lost");
        Func<Task?> uploading = () => upload.Task;
        using var log = new LogRecorder();
        Application.Quitting += failing;
        Application.Quitting += uploading;
        try
        {
            Application.Quit();
            // The second call must not run the handlers again: the failing one is logged just once
            // below.
            Application.Quit();
            Assert.False(Application.HasQuit);
            upload.SetResult();
            // Quitting may finish on another thread after the upload ends, so this polls up to a
            // time limit.
            Assert.True(SpinWait.SpinUntil(() => Application.HasQuit, BusyMachine.Timeout));
            Assert.Equal(["Exception: lost"], log.Lines);
        }
        finally
        {
            Application.Quitting -= failing;
            Application.Quitting -= uploading;
            Application.ResetQuit();
        }
    }
}
