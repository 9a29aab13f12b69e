namespace MonsterFive.Game.Tests;

/// <summary>Logs its players out after each test, since the servers live on while anybody is connected.</summary>
public abstract class SocialServerTest(TestServers servers) : GameTest, IClassFixture<TestServers>
{
    private readonly List<SocialPlayer> _players = [];

    protected TestServers Servers => servers;

    protected int Port => servers.Ports.Social;

    public override void Dispose()
    {
        _players.ForEach(player => player.Dispose());
        base.Dispose();
    }

    protected SocialPlayer LogIn()
    {
        _players.Add(new(servers));
        return _players[^1];
    }
}
