using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Covers its scene when the error alert comes up. Every way on from there loads another scene.</summary>
public sealed class NetworkErrorBlackScreen : UIComponent
{
    public static UIObject Build() => new(nameof(NetworkErrorBlackScreen), Place.Fill)
    {
        Components =
        [
            new Canvas { Order = CanvasOrder.Loading },
            new Image { Color = Theme.NightInk, Enabled = false },
            new NetworkErrorBlackScreen(),
        ],
    };

    protected override void OnStart() => Listen(GameEvents.ClientShowsErrorPopup, Cover);

    private void Cover() => Object.Get<Image>()!.Enabled = true;
}
