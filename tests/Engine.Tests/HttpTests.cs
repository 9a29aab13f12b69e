using System.IO.Compression;
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace MonsterFive.Engine.Tests;

public sealed class HttpTests : SceneTest
{
    private readonly TcpListener _server = new(IPAddress.Loopback, 0);

    public HttpTests() => _server.Start();

    private string Address => $"127.0.0.1:{((IPEndPoint)_server.LocalEndpoint).Port}/route";

    public override void Dispose()
    {
        _server.Dispose();
        base.Dispose();
    }

    [Fact]
    public void PostSendsTheBytesWithTheExactContentTypeAndAnswersInALaterFrame()
    {
        var call = Http.Post(Address, "{\"é\":1}"u8.ToArray(), new Dictionary<string, string> { ["X-Token"] = "abc" });
        var request = Answer("200 OK", "{}");
        Thread.Sleep(50);
        Assert.False(call.IsCompleted);

        var answer = Finish(call);
        Assert.True(answer.IsSuccess);
        Assert.Equal("{}", answer.Text);
        Assert.Equal("yes", answer.Headers["x-seen"]);
        Assert.StartsWith("POST /route ", request);
        Assert.Contains("\r\nContent-Type: application/json\r\n", request);
        Assert.Contains("\r\nX-Token: abc\r\n", request);
        Assert.EndsWith("\r\n\r\n{\"é\":1}", request);
    }

    [Fact]
    public void RefusedCallKeepsItsStatusAndBody()
    {
        var call = Http.Post(Address, []);
        Answer("400 Bad Request", "{\"errorCode\":1001}");
        var answer = Finish(call);
        Assert.False(answer.IsSuccess);
        Assert.Equal((400, "{\"errorCode\":1001}"), (answer.Status, answer.Text));
    }

    [Fact]
    public void ServersOnThisMachineNeedNoProxy()
    {
        var before = HttpClient.DefaultProxy;
        HttpClient.DefaultProxy = new WebProxy("http://127.0.0.1:1");
        try
        {
            var call = Http.Get(Address);
            Answer("200 OK", "here");
            Assert.Equal("here", Finish(call).Text);
        }
        finally
        {
            HttpClient.DefaultProxy = before;
        }
    }

    [Theory]
    [InlineData("127.0.0.1:1")]
    [InlineData("http://")]
    [InlineData("ftp://127.0.0.1/")]
    public void NoAnswerIsAFailureToo(string address)
    {
        var answer = Finish(Http.Get(address));
        Assert.Equal(0, answer.Status);
        Assert.NotEmpty(answer.Error!);
    }

    [Fact]
    public void AnAnswerThatUnpacksToFarMoreThanAnyRealOneIsAFailure()
    {
        using var packed = new MemoryStream();
        using (var gzip = new GZipStream(packed, CompressionLevel.Fastest, leaveOpen: true))
            gzip.Write(new byte[20_000_000]);
        var call = Http.Get(Address);
        Answer("200 OK\r\nContent-Encoding: gzip", packed.ToArray());

        Assert.NotNull(Finish(call).NetworkError);
    }

    private string Answer(string status, string body) => Answer(status, Encoding.UTF8.GetBytes(body));

    private string Answer(string status, byte[] body)
    {
        using var client = _server.AcceptTcpClient();
        var stream = client.GetStream();
        var buffer = new byte[10000];
        var request = "";
        while (!request.Contains("\r\n\r\n") || request.Contains("Content-Length: 8") && !request.EndsWith('}'))
            request += Encoding.UTF8.GetString(buffer, 0, stream.Read(buffer));
        stream.Write(Encoding.UTF8.GetBytes(
            $"HTTP/1.1 {status}\r\nX-Seen: yes\r\nConnection: close\r\nContent-Length: {body.Length}\r\n\r\n"));
        stream.Write(body);
        return request;
    }
}
