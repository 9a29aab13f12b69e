using System.Diagnostics;
using System.Net;
using LiteNetLib;
using LiteNetLib.Layers;

namespace MonsterFive.Engine.Tests;

public sealed class BattleNetworkTests : SceneTest
{
    private readonly List<NetServerConnection> _clients = [];

    public BattleNetworkTests()
    {
        BusyMachine.LengthenBattleTimeouts();
        NetServer.Start(IPAddress.Loopback, 0);
        NetServer.Connected.Add(_clients.Add);
        NetClient.Port = NetServer.Port;
        Thing.Calls = Calls;
    }

    public override void Dispose()
    {
        NetClient.Stop();
        NetServer.Stop();
        NetServer.Connected.RemoveAll();
        NetServer.Disconnected.RemoveAll();
        NetClient.Connected.RemoveAll();
        NetClient.Disconnected.RemoveAll();
        NetClient.Stopped.RemoveAll();
        base.Dispose();
    }

    [Fact]
    public void IdentifiersOfCallsAreTheirHashes() =>
        Assert.Equal(0x59DE776Bu, RemoteCall.IdOf("Player", CallKind.Cmd, "CmdUseSkill"));

    [Fact]
    public void ObjectsFollowTheServer()
    {
        Connect();
        NetClient.RegisterTemplate(Thing.Form);
        var served = new Thing();
        served.Health.Value = 70;
        NetServer.Spawn(served, 0, _clients, _clients[0]);
        served.Health.Value = 60;
        served.Energy.Value = 2.5f;
        served.SendChanges(served.Energy);
        served.RpcSay("hello", 7);
        served.SendChanges();
        Until(() => Calls.Contains("health=60"));

        // The object starts before anything else reaches it, and its first state runs no hook.
        Assert.Equal("started own start step energy=2.5 hello7 health=60", TakeCalls());
        var mirrored = Assert.IsType<Thing>(NetClient.Find(served.NetId));
        Assert.Equal(60, mirrored.Health.Value);

        mirrored.CmdAsk(3);
        Until(() => served.Asked == 3);
        NetServer.Destroy(served);
        Until(() => mirrored.IsDestroyed);
    }

    [Fact]
    public void ASpawnWaitsForItsTemplateAndHoldsBackWhatFollows()
    {
        Connect();
        var served = new Thing();
        NetServer.Spawn(served, 0, _clients);
        _clients[0].Send(700, writer => writer.WriteInt(5));
        NetClient.RegisterHandler(700, reader => Calls.Add($"message{reader.ReadInt()}"));
        Run(50);
        Assert.Empty(Calls);
        NetClient.RegisterTemplate(Thing.Form);
        Until(() => Calls.Count > 0);
        Assert.Equal("started start step", TakeCalls());
        Step();
        Assert.Equal("message5", TakeCalls());
    }

    [Fact]
    public void CommandsAreTakenFromTheOwnerOnly()
    {
        Connect();
        NetClient.RegisterTemplate(Thing.Form);
        var served = new Thing();
        NetServer.Spawn(served, 0, _clients);
        Until(() => NetClient.Find(served.NetId) != null);
        ((Thing)NetClient.Find(served.NetId)!).CmdAsk(3);
        Run(30);
        Assert.Equal(0, served.Asked);
        Assert.True(_clients[0].IsOpen);
    }

    [Fact]
    public void TheClientLastsUntilItIsStopped()
    {
        NetClient.Disconnected.Add(connection => Calls.Add($"disconnected {connection.LastError}"));
        NetClient.Stopped.Add(() => Calls.Add("stopped"));
        Connect();
        NetClient.RegisterTemplate(Thing.Form);
        NetServer.Spawn(new Thing(), 0, _clients);
        Until(() => NetClient.Find(1) != null || Calls.Contains("started"));
        Calls.Clear();
        _clients[0].Close();
        Until(() => Calls.Contains("disconnected None"));
        Assert.True(NetClient.IsActive);
        Assert.NotNull(Scenes.Find<Thing>());
        NetClient.Stop();
        NetClient.Stop();
        Assert.Null(Scenes.Find<Thing>());
        Assert.Single(Calls, "stopped");
    }

    [Fact]
    public void AHostThatIsNoneIsReported()
    {
        var former = NetClient.Address;
        NetClient.Address = new string('x', 300);
        NetClient.Disconnected.Add(connection => Calls.Add(connection.LastError.ToString()));
        NetClient.Start();
        NetClient.Address = former;
        Until(() => Calls.Count > 0);
        Assert.Equal("UnknownHost", TakeCalls());
    }

    [Fact]
    public void AllAddressesOfTheServerAreTried()
    {
        var (address, lookUp) = (NetClient.Address, HostNames.LookUp);
        HostNames.LookUp = _ => [IPAddress.IPv6Loopback, IPAddress.Parse("127.0.0.2"), IPAddress.Loopback];
        NetClient.Address = "several";
        NetClient.ConnectTimeout = 6000;
        Connect();
        (NetClient.Address, HostNames.LookUp) = (address, lookUp);

        NetClient.Disconnected.Add(connection => Calls.Add($"disconnected {connection.LastError}"));
        _clients[0].Close();
        Until(() => Calls.Count > 0);
        Assert.Equal("disconnected None", TakeCalls());
    }

    [Fact]
    public void AServerThatIsNotThereIsReported()
    {
        NetClient.Port = BusyMachine.FindFreePort();
        NetClient.ConnectTimeout = 300;
        NetClient.Disconnected.Add(connection => Calls.Add(connection.LastError.ToString()));
        NetClient.Start();
        Until(() => Calls.Count > 0);
        Assert.NotEqual("None", Calls[0]);
    }

    [Theory]
    [InlineData("truncated", new byte[] { 4, 0, 5, 0, 1 })]
    [InlineData("length beyond the packet", new byte[] { 9, 0, 5, 0, 1, 1 })]
    [InlineData("no header", new byte[] { 1 })]
    [InlineData("unknown type", new byte[] { 0, 0, 99, 0 })]
    [InlineData("unknown command", new byte[] { 2, 0, 5, 0, 1, 1 })]
    [InlineData("too big", null)]
    public void AHostileClientLosesOnlyItsConnection(string what, byte[]? packet)
    {
        packet ??= Oversized();
        var listener = new EventBasedNetListener();
        var hostile = new NetManager(listener) { DisconnectTimeout = NetClient.DisconnectTimeout };
        hostile.Start();
        var peer = hostile.Connect("127.0.0.1", NetServer.Port, NetClient.ConnectionKey);
        Until(() => _clients.Count == 1 && peer.ConnectionState == ConnectionState.Connected);
        Connect();

        peer.Send(packet, DeliveryMethod.ReliableOrdered);
        Until(() => !_clients[0].IsOpen);
        hostile.Stop();
        Assert.True(Logged.Count == 1, $"{what}: {string.Join("; ", Logged)}");
        Assert.True(_clients[1].IsOpen);

        static byte[] Oversized()
        {
            var writer = new PacketWriter();
            var start = writer.BeginMessage(5);
            writer.WriteBytes(new byte[2000]);
            writer.EndMessage(start);
            return writer.ToArray();
        }
    }

    /// <summary>The library makes room for all parts of a message when the first one comes.</summary>
    [Fact]
    public void ATinyDatagramThatAnnouncesAHugeMessageTakesNoMemory()
    {
        var hostile = new NetManager(new EventBasedNetListener(), new PartForger())
        {
            DisconnectTimeout = NetClient.DisconnectTimeout,
            UpdateTime = 1,
        };
        hostile.Start();
        var peer = hostile.Connect("127.0.0.1", NetServer.Port, NetClient.ConnectionKey);
        Until(() => _clients.Count == 1 && peer.ConnectionState == ConnectionState.Connected);
        var before = GC.GetTotalMemory(forceFullCollection: true);

        for (var message = 0; message < 100; message++)
        {
            peer.Send(new byte[8], DeliveryMethod.ReliableOrdered);
            Run(2);
        }

        Assert.InRange(GC.GetTotalMemory(forceFullCollection: true) - before, long.MinValue, 10_000_000);
        hostile.Stop();
    }

    [Fact]
    public void RandomMessagesFromTheServerNeverStopTheClient()
    {
        Connect();
        NetClient.RegisterTemplate(Thing.Form);
        var random = new Random(5);
        ushort[] types = [2, 5, 11, 12, 13, 700];
        for (var i = 0; i < 300; i++)
        {
            var content = new byte[random.Next(12)];
            random.NextBytes(content);
            // Template numbers that the client lacks would hold everything back, which is not the point here.
            if (content.Length > 1)
            {
                content[0] = (byte)(content[0] % 200);
                content[1] = 0;
            }
            _clients[0].Send(types[random.Next(types.Length)], writer =>
            {
                foreach (var value in content)
                    writer.WriteByte(value);
            });
        }
        var served = new Thing();
        NetServer.Spawn(served, 0, _clients);
        served.RpcSay("alive", 1);
        Until(() => Calls.Contains("alive1"));
        Assert.True(NetClient.IsConnected);
    }

    private void Connect()
    {
        var before = _clients.Count;
        NetClient.Start();
        Until(() => NetClient.IsConnected && _clients.Count > before);
    }

    private static void Until(Func<bool> condition)
    {
        for (var waited = Stopwatch.StartNew(); !condition();)
        {
            Assert.True(waited.Elapsed < BusyMachine.Timeout, "nothing came");
            Run(1);
        }
    }

    private static void Run(int milliseconds)
    {
        for (; milliseconds > 0; milliseconds--)
        {
            NetServer.Poll();
            NetServer.Flush();
            Step();
            Thread.Sleep(1);
        }
    }

    /// <summary>Turns each message into the first of 65,535 parts.</summary>
    private sealed class PartForger() : PacketLayerBase(0)
    {
        private const int ChannelHeaderBytes = 4;
        private const byte Reliable = 1;
        private const byte ReliableMerged = 2;
        private const byte PartFlag = 0x80;

        private byte _message;

        public override void ProcessInboundPacket(ref IPEndPoint endPoint, ref byte[] data, ref int length)
        {
        }

        public override void ProcessOutBoundPacket(ref IPEndPoint endPoint, ref byte[] data, ref int offset, ref int length)
        {
            if (data[offset] is not (Reliable or ReliableMerged))
                return;
            data[offset] = Reliable | PartFlag;
            byte[] numbers = [_message++, 0, 0, 0, 0xFF, 0xFF];
            numbers.CopyTo(data, offset + ChannelHeaderBytes);
        }
    }

    private sealed class Thing : NetworkComponent
    {
        public static readonly Template Form = new(() => new SceneObject("thing") { Components = [new Thing()] });

        private static readonly ToAll<Thing, (string Text, int Number)> Said =
            new(nameof(RpcSay), Wire.Of(Wire.Text, Wire.Packed), (_, said) => Calls!.Add($"{said.Text}{said.Number}"));

        private static readonly ToServer<Thing, int> NumberSent =
            new(nameof(CmdAsk), Wire.Packed, (thing, number) => thing.Asked = number);

        private bool _stepped;

        public Thing()
        {
            Health = new(this, Wire.Packed, 100, value =>
            {
                Health!.Value = value;
                Calls.Add($"health={value}");
            });
            Energy = new(this, Wire.Float, 0, value => Calls.Add($"energy={value}"));
        }

        public static List<string> Calls { get; set; } = [];

        public SyncField<int> Health { get; }

        public SyncField<float> Energy { get; }

        public int Asked { get; private set; }

        public void RpcSay(string text, int number) => Said.Send(this, (text, number));

        public void CmdAsk(int number) => NumberSent.Send(this, number);

        protected internal override void OnClientStarted() => Calls.Add("started");

        protected internal override void OnLocalPlayerStarted() => Calls.Add("own");

        protected override void OnStart() => Calls.Add("start");

        protected override void OnStep()
        {
            if (!_stepped)
                Calls.Add("step");
            _stepped = true;
        }
    }
}
