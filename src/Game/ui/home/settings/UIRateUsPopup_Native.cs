using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A desktop has no rating dialog, so a configuration that asks for it gets the game's own popup.</summary>
public sealed class UIRateUsPopup_Native(UIRateUsPopup popup) : UIComponent
{
    public void OnTryShowingRateUsPopup() => popup.OpenIfDue("Native");

    protected override void OnWake() => Listen(GameEvents.TryShowingRateUsPopup, OnTryShowingRateUsPopup);

    protected override void OnStart() => OnTryShowingRateUsPopup();
}
