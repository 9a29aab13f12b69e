using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>
/// A slot of the home screen's chest row, and its state machine. If several states are requested in one frame, the last one is entered.
/// </summary>
public abstract class ContainerSlot<TState> : UIComponent where TState : struct, Enum
{
    public TState currentState;
    public TState nextState;

    public TState CurrentState { get => currentState; set => nextState = value; }

    public Button Button => Face.Button;

    protected static UserData User => GameManager.Instance.UserData;

    protected ChestSlotFace Face { get; private set; }

    public void SetState(TState newState) => nextState = newState;

    public abstract void OnClick();

    /// <summary>Builds the slot's object, with this component on it.</summary>
    /// <inheritdoc cref="ChestSlotFace.Build"/>
    protected UIObject BuildSlot(Place place, Caption emptyCaption, Caption? startCaption = null)
    {
        var item = ChestSlotFace.Build(place, out var face, OnClick, emptyCaption, startCaption);
        Face = face;
        Face.State = ChestState.Empty;
        Button.Interactable = false;
        return item.With(this);
    }

    protected sealed override void OnStep()
    {
        if (!EqualityComparer<TState>.Default.Equals(nextState, currentState))
        {
            OnExitState();
            currentState = nextState;
            OnEnterState();
        }
        UpdateState();
    }

    protected abstract void OnEnterState();

    /// <summary>Every frame, also in the one in which the state was entered.</summary>
    protected abstract void UpdateState();

    protected virtual void OnExitState() { }
}
