using MonsterFive.Engine;
using View = MonsterFive.ContainerActionsFace.View;

namespace MonsterFive;

/// <summary>The popup of a chest or an egg. It offers the one action that fits the state of the slot that opened it.</summary>
public abstract class ContainerActionsPopup : UIWindowBase
{
    private ContainerActionsFace _actions;
    private ContainerState _currentState;

    protected static UserData User => GameManager.Instance.UserData;

    protected ContainerActionsFace Actions => _actions;

    protected abstract TimeSpan TimeLeft { get; }

    protected abstract int UnlockTimeInSeconds { get; }

    /// <summary>The view for a locked container; null if the popup has a button of its own there.</summary>
    protected abstract View? LockedView { get; }

    protected bool CanPayAcceleration => Purse.CanPay(Currencies.Gems, GetAcceleratePrice());

    public virtual void SetState(ContainerState state)
    {
        _currentState = state;
        _actions.Show(state switch
        {
            ContainerState.Locked => LockedView,
            ContainerState.Unlocking => View.Accelerate,
            ContainerState.Unlocked => View.OpenNow,
            _ => null,
        });
        if (state == ContainerState.Unlocking)
            ShowPrice();
        else if (state is ContainerState.None or ContainerState.Empty)
            CloseIfOpen();
    }

    /// <summary>In gems. Also shows the time that is left.</summary>
    public int GetAcceleratePrice()
    {
        var left = TimeLeft;
        _actions.TimeLeft.Show(left);
        return GameDataManager.GetAccelerationPrice(left, UnlockTimeInSeconds);
    }

    /// <inheritdoc cref="ContainerActionsFace.Build"/>
    protected UIObject BuildActions(Caption start, Caption cantUnlockYet, Action unlock, Action accelerate, Action open) =>
        ContainerActionsFace.Build(out _actions, start, cantUnlockYet, unlock, accelerate, open);

    protected override void OnStep()
    {
        if (_currentState != ContainerState.Unlocking || !IsOpen)
            return;
        ShowPrice();
        if (TimeLeft <= TimeSpan.Zero)
            SetState(ContainerState.Unlocked);
    }

    private void ShowPrice()
    {
        _actions.Price.Show(GetAcceleratePrice());
        _actions.CanAccelerate = CanPayAcceleration;
    }
}
