using MonsterFive.Engine;

namespace MonsterFive;

public partial class LoadingScreenManager
{
    private const int Order = 7;

    public static UIObject Build() => new("LoadingScreen", Place.Fill)
    {
        Components = [new Canvas { Order = Order }, new HitArea(), new LoadingScreenManager { destroyObject = true }],
        Children = [Widgets.Ground()],
    };
}
