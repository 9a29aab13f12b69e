namespace MonsterFive;

/// <summary>Plays a clip and a sound when told that its object was selected or deselected.</summary>
public sealed class FXSelectable : FXSelection
{
    public const string Sound = "SelectUnselect";

    public void OnSelected()
    {
        PlaySelected();
        AudioManager.Instance.PlayOneShot(Sound);
    }

    public void OnDeSelected()
    {
        PlayDeselected();
        AudioManager.Instance.PlayOneShot(Sound);
    }
}
