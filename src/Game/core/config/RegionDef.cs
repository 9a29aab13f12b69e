namespace MonsterFive;

/// <summary>A server region and the UDP endpoint that echoes latency probes there.</summary>
public class RegionDef
{
    public string RegionCode = null!;
    public string Host = null!;
    public int Port;
}
