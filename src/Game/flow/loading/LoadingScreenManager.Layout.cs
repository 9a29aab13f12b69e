using MonsterFive.Engine;

namespace MonsterFive;

public partial class LoadingScreenManager
{
    public static UIObject Build() => new("LoadingScreen", Place.Fill)
    {
        Components = [new Canvas { Order = CanvasOrder.Loading }, new HitArea(), new LoadingScreenManager { destroyObject = true }],
        Children = [Widgets.Ground()],
    };
}
