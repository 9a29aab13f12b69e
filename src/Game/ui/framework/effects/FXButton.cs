using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Plays a clip and the sound of a sliding menu when the button on its object is clicked. Tabs have one.</summary>
public sealed class FXButton : FXSelection
{
    protected override void OnWake()
    {
        base.OnWake();
        Object.Get<Button>()!.Click.Add(OnClick);
    }

    private void OnClick()
    {
        PlaySelected();
        AudioManager.Instance.Play("SlideMenu", Object.Position);
    }
}
