/*
 * Binds a reusable icon to one buff of one monster and shows its picture, caption, level and
 * remaining time. Initialize subscribes to the monster's buff events and draws everything once;
 * after that each step updates the time, and a restart or level change updates the level. When the
 * buff ends, the icon unsubscribes and deactivates its object.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Shows one buff until it ends, and then goes back to its pool.</summary>
public sealed class UIBuffIcon : UIComponent
{
    public const float Side = 64;

    private BuffFace _face;
    private ClipPlayer _animation;
    private MonsterController? _monster;
    private BuffControllerBase? _buff;

    public static UIObject Build()
    {
        var icon = new UIBuffIcon { _animation = new(BattleMotions.Pop) };
        return BuffFace.Build(Place.At(0, 0, Side, Side), out icon._face).With(icon._animation, icon);
    }

    public void Initialize(MonsterController monster, BuffControllerBase buff)
    {
        // A reused icon may still be subscribed to an earlier monster, so this must run before
        // _monster is overwritten.
        StopListening();
        _monster = monster;
        _buff = buff;
        monster.BuffEndedEvent += OnBuffEnded;
        monster.BuffRestartedEvent += OnBuffRestarted;
        monster.BuffLevelCustomUpdatedEvent += OnBuffRestarted;
        _face.Icon = GameDataManager.SkillIcons.ElementAtOrDefault(buff.Def.icon);
        _face.Caption.Text = string.IsNullOrEmpty(buff.Def.iconText) ? "" : LocalizationManager.GetLocalizedValue(buff.Def.iconText);
        OnBuffRestarted(buff);
        OnStep();
    }

    public void OnBuffEnded(BuffControllerBase buff)
    {
        // The monster raises these events for its other buffs too.
        if (buff != _buff)
            return;
        StopListening();
        Object.Active = false;
    }

    public void OnBuffRestarted(BuffControllerBase buff)
    {
        if (buff != _buff)
            return;
        _face.Level.Text = buff.BuffLevel > 0 ? MonsterLevels.GetShortLabel(buff.BuffLevel) : "";
        _animation.Play();
    }

    protected override void OnStep()
    {
        if (_buff == null)
            return;
        // With 3 of 12 left the share is 0.25; a total of zero gives NaN or infinity, which is
        // shown as full.
        var share = _buff.LifeTimeRemaining / _buff.TotalLifetime;

        // A buff without a lifetime does not run out.
        _face.TimeLeft = float.IsFinite(share) ? Math.Clamp(share, 0, 1) : 1;
    }

    protected override void OnDestroy() => StopListening();

    private void StopListening()
    {
        _monster?.BuffEndedEvent -= OnBuffEnded;
        _monster?.BuffRestartedEvent -= OnBuffRestarted;
        _monster?.BuffLevelCustomUpdatedEvent -= OnBuffRestarted;
    }
}
