using System.Buffers.Binary;
using System.Diagnostics;
using System.Net.Sockets;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Measures the round trip to one region with a few datagrams. Whatever comes back counts as the answer.</summary>
public class EchoClient(string address, int port, string regionCode) : UdpConnection(address, port)
{
    /// <summary>Seconds to wait for the connection, and for each answer.</summary>
    public static float TIMEOUT = 2;

    private const uint Magic = 0xDEADBEEF;
    private const int ReconnectDelay = 100;

    private readonly TaskCompletionSource _connected = new(TaskCreationOptions.RunContinuationsAsynchronously);
    private readonly CancellationTokenSource _stop = new();
    private volatile TaskCompletionSource<long>? _answer;

    /// <summary>An error has been logged. The next attempts usually fail in the same way.</summary>
    private bool _hasReportedError;

    public string RegionCode => regionCode;

    /// <summary>Milliseconds; -1 without an answer.</summary>
    public int MeasuredLatency { get; private set; } = -1;

    public async Task MeasureLatency(int messageCount)
    {
        try
        {
            Connect();
            await _connected.Task.WaitAsync(TimeSpan.FromSeconds(TIMEOUT), _stop.Token);
            var samples = new List<int>();
            for (var number = 1; number <= messageCount; number++)
            {
                if (await Probe(number) is { } sample)
                    samples.Add(sample);
            }
            MeasuredLatency = Average(samples);
        }
        catch (OperationCanceledException)
        {
            // It was stopped, since another address of the region has answered.
        }
        catch (Exception exception)
        {
            Log.Error(
                $"<color=orange>[EchoClient] - Region {RegionCode}. Exception triggered. Message: {exception.Message}, "
                + $"stackTrace: {exception.StackTrace}</color>");
        }
        DisconnectAndStop();
    }

    public void DisconnectAndStop()
    {
        _stop.Cancel();
        Close();
    }

    /// <summary>The mean without the largest of several samples; -1 for none.</summary>
    internal static int Average(List<int> samples)
    {
        if (samples.Count == 0)
            return -1;
        var counted = samples.Order().Take(Math.Max(1, samples.Count - 1));
        return (int)MathF.Round((float)counted.Average());
    }

    protected override void OnConnected() => _connected.TrySetResult();

    protected override void OnReceived(byte[] buffer, int offset, int size) => _answer?.TrySetResult(Stopwatch.GetTimestamp());

    protected override void OnError(SocketError error)
    {
        if (!_hasReportedError)
            Log.Error("[EchoClient] - Echo UDP client caught an error with code {0}", error);
        _hasReportedError = true;
    }

    protected override void OnDisconnected()
    {
        if (_stop.IsCancellationRequested)
            return;
        Thread.Sleep(ReconnectDelay);
        if (!_stop.IsCancellationRequested)
            Connect();
        if (_stop.IsCancellationRequested)
            Close();
    }

    /// <summary>Milliseconds until the answer; null if there was none in time.</summary>
    private async Task<int?> Probe(int number)
    {
        var datagram = new byte[8];
        BinaryPrimitives.WriteUInt32LittleEndian(datagram, Magic);
        BinaryPrimitives.WriteInt32LittleEndian(datagram.AsSpan(4), number);

        var answer = new TaskCompletionSource<long>(TaskCreationOptions.RunContinuationsAsynchronously);
        _answer = answer;
        var start = Stopwatch.GetTimestamp();
        Send(datagram);
        try
        {
            var end = await answer.Task.WaitAsync(TimeSpan.FromSeconds(TIMEOUT), _stop.Token);
            return (int)MathF.Round((float)Stopwatch.GetElapsedTime(start, end).TotalMilliseconds);
        }
        catch (TimeoutException)
        {
            Log.Error("[EchoClient] - TIMEOUT for ping {0} on region {1}", number, RegionCode);
            return null;
        }
    }
}
