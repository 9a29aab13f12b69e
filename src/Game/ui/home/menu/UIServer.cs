using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A developer's button that stops the battle server of this process. A client has none, and nothing happens there.</summary>
public sealed class UIServer : UIComponent
{
    public static void StopServer() => NetServer.Stop();
}
