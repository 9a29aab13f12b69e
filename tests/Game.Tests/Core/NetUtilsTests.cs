namespace MonsterFive.Game.Tests;

public class NetUtilsTests
{
    [Theory]
    [InlineData("10.0.0.7:7777", "10.0.0.7", 7777)]
    [InlineData("10.0.0.7", null, 0)]
    [InlineData("10.0.0.7:", null, 0)]
    [InlineData("a:1:2", null, 0)]
    [InlineData("a:-5", "a", -5)]
    public void HostAndPortAreToldApart(string text, string? host, int port)
    {
        Assert.Equal(host != null, NetUtils.ParseHostAndPort(text, out var foundHost, out var foundPort));
        Assert.Equal((host, port), (foundHost, foundPort));
    }
}
