using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Lets a popup come up when it is shown, and go before it is hidden.</summary>
public sealed class PopupMotion : UIComponent
{
    private ClipPlayer _player;

    /// <summary>Calls back when the popup is out of sight.</summary>
    public void Close(Action closed)
    {
        _player.Play(Motions.PopupClose.Name);
        this.WaitFor(Motions.PopupClose.Length, closed);
    }

    protected override void OnWake()
    {
        if (Object.Get<GroupFader>() == null)
            Object.Add<GroupFader>();
        _player = Object.Add(new ClipPlayer(Motions.PopupOpen, Motions.PopupClose));
    }

    protected override void OnEnable() => _player.Play(Motions.PopupOpen.Name);
}
