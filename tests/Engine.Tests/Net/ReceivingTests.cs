/*
 * Feeds packed messages to NetClient over a loopback connection and checks both what the handler
 * reads and what the thread allocates. All packets of a round are received before one Poll hands
 * them out, so they have to wait side by side.
 */
using MonsterFive.TestKit;

namespace MonsterFive.Engine.Tests;

public sealed class ReceivingTests : SceneTest
{
    private const ushort Type = 100;

    [Fact]
    public void MessagesThatWaitTogetherKeepTheirBytesAndAllocateNothingOnceWarm()
    {
        byte[][] packets = [Pack(value: 1, count: 300), Pack(value: 7, count: 2), Pack(value: 0, count: 0)];
        var sum = 0;
        NetLoopback.Connect();
        NetClient.RegisterHandler(Type, message =>
        {
            // Reading until nothing remains would take in a neighbour's bytes, or miss some, if a
            // message's bounds were wrong.
            while (message.Remaining > 0)
                sum += message.ReadByte();
        });
        // These rounds let buffers grow and code compile before the measurement starts.
        Deliver(rounds: 4);

        var before = GC.GetAllocatedBytesForCurrentThread();
        Deliver(rounds: 6);
        var allocated = GC.GetAllocatedBytesForCurrentThread() - before;
        NetClient.Stop();

        // A round adds 300 * 1 + 2 * 7 + 0 = 314, and there are 4 + 6 rounds.
        Assert.Equal(10 * 314, sum);
        Assert.Equal(0, allocated);

        void Deliver(int rounds)
        {
            for (; rounds > 0; rounds--)
            {
                foreach (var packet in packets)
                    NetClient.Receive(packet);
                NetClient.Poll();
            }
        }
    }

    private static byte[] Pack(byte value, int count) => NetMessage.Write(new(), Type, count, (writer, bytes) =>
    {
        for (; bytes > 0; bytes--)
            writer.WriteByte(value);
    }).ToArray();
}
