/*
 * Turns the monster's states and events into animations and sounds. Entering a state calls
 * SetOnlyFlag, and the animator's transitions follow the one flag that is set. PlayAnimation can
 * override this with CustomFlag until OnLateStep or the next state clears it. Blows flash in layer
 * 1, over whatever the state shows. UpdateAnimatorSpeed separately halts the whole animator or
 * fits it to the cast.
 */
using System.Numerics;
using MonsterFive.Engine;
using static MonsterFive.MonsterController.DamageEventData;

namespace MonsterFive;

/// <summary>Animations and sounds, as the monster's states and events ask for them.</summary>
public partial class MonsterView2D
{
    private const string SpawnSound = "Spawn";
    private const string SpawnSoundObject = "SpawnAudio";

    /// <summary>Seconds by which the second of two monsters that spawn together is heard later.</summary>
    private const float SecondSpawnSoundDelay = 0.5f;

    /// <summary>The share of its clip after which an animation played by name gives way to that of the state.</summary>
    private const float CustomAnimationEnd = 0.95f;

    /// <summary>
    /// One of these flags is enough to suppress the flash: an amount of 10 with Heal shows no blow.
    /// </summary>
    private const DamageFlags Harmless = DamageFlags.Heal | DamageFlags.Energy | DamageFlags.DamageAbsortion;

    private bool _animationStopped;

    public void PlayAnimation(string animationName)
    {
        // Must come before the check below, which reads from the first layer whether the name
        // belonged to a state. After "Cheer" that layer still shows, say, "Idle", so the flag
        // stays unset.
        animator.Play(animationName);
        // Gestures and postures have layers of their own, and override no state.
        if (animator.GetState().Name == animationName)
            animator.SetBool(MonsterMotion.CustomFlag, true);
    }

    /// <summary>
    /// Reaches only the states of the first layer; gestures, postures and the damage shake do not
    /// use this parameter.
    /// </summary>
    public void SetAnimationSpeed(float speedMultiplier) => animator.SetFloat(MonsterMotion.SpeedParameter, speedMultiplier);

    public float GetAnimationSpeed() => animator.GetFloat(MonsterMotion.SpeedParameter);

    public void StopAnimation()
    {
        _animationStopped = true;
        UpdateAnimatorSpeed();
    }

    public void ResumeAnimation()
    {
        _animationStopped = false;
        UpdateAnimatorSpeed();
    }

    public void PlaySound(string soundName)
    {
        // A hidden monster is silent, and a sound that it lacks is skipped without an error.
        if (IsHidden || Object.Get<MonsterAudio>()?.audioData?.audioClips.GetValueOrDefault(soundName) is not { } clip)
            return;
        // The first spawn sound plays on an object with a known name. While that object exists,
        // another monster's spawn sound finds it and waits, so the two do not start together.
        if (soundName != SpawnSound)
            AudioManager.Instance.Play(clip);
        else if (Scenes.FindByName(SpawnSoundObject) == null)
            AudioManager.Instance.Play(clip, objectName: SpawnSoundObject);
        else
            this.WaitFor(SecondSpawnSoundDelay, () => AudioManager.Instance.Play(clip));
    }

    protected override void OnLateStep()
    {
        var (state, position) = animator.GetState();
        // An "Idle" played by name is not ended here; its flag lasts until the next SetOnlyFlag.
        if (state != "Idle" && position > CustomAnimationEnd)
            animator.SetBool(MonsterMotion.CustomFlag, false);
        UpdateEyes();
    }

    protected override void SPAWN_OnEnterState() => SetOnlyFlag("Spawn");

    protected override void SPAWN_OnExitState() => BattleView.ReframeCamera();

    protected override void IDLE_OnEnterState()
    {
        SetOnlyFlag("Idle");
        BattleView.ReframeCamera();
    }

    protected override void CAST_OnEnterState() => SetOnlyFlag("Cast");

    protected override void MOVE_OnEnterState()
    {
        SetOnlyFlag("Move");
        PlaySound("StartMoving");
    }

    protected override void ATTACK_OnEnterState() => SetOnlyFlag("Attack");

    protected override void CHANGE_OnEnterState() => SetOnlyFlag("Change");

    protected override void RETREAT_OnEnterState() => SetOnlyFlag("Retreat");

    protected override void DEAD_OnEnterState()
    {
        SetOnlyFlag("Dead");
        // Who falls at its place, and not where it was, appears there.
        if (Vector3.Distance(Monster!.GetEntityPosition(), Monster.PredictedEntityPosition) > MonsterController.PredictedPosMaxError)
            ShowPresence(0);
    }

    private void SetOnlyFlag(string flag)
    {
        foreach (var other in MonsterMotion.StateFlags)
            animator.SetBool(other, other == flag);
        // A new state thus ends an animation played by name at once, even in the middle of its
        // clip.
        animator.SetBool(MonsterMotion.CustomFlag, false);
    }

    private void UpdateAnimatorSpeed()
    {
        // Set before the speed is chosen, so that a helpless monster is barred from gestures even
        // while a blow still plays. If "Damage" is playing, a stop takes hold only when this
        // method is called again. In a cast, a TimeScale of 0.5 gives half speed, and one that is
        // infinite or not a number gives 1.
        animator.SetBool(MonsterMotion.HelplessFlag, _animationStopped || MonsterMotion.IsUnconscious(animator));
        // A blow plays out first, or a stunned monster would stay white from its flash.
        if (_animationStopped && animator.GetState(layer: 1).Name != "Damage")
            animator.Speed = 0;
        else if (Monster is { CurrentStateTag: StateTags.CAST } && float.IsFinite(Monster.TimeScale))
            animator.Speed = Monster.TimeScale;
        else
            animator.Speed = 1;
    }

    private void OnDamageReceived(MonsterController.DamageEventData data)
    {
        if (data.amount > 0 && (data.damageFlags & Harmless) == 0)
        {
            animator.Play("Damage", layer: 1);
            // Only blows from skills break off a gesture; others just shake it.
            if (data.HasFlag(DamageFlags.FromSkill))
                animator.Play(MonsterMotion.NoGesture);
        }
        // Stands outside the test above, so an interruption is heard even if it does no damage.
        if (data.HasFlag(DamageFlags.Interrupted))
            PlaySound("CastInterrupted");
    }

    private void OnJumpStarted() => PlayJumpSound("JumpStart");

    private void OnJumpEnded() => PlayJumpSound("JumpEnd");

    private void PlayJumpSound(string soundName)
    {
        if (Monster?.CurrentSkill?.SkillDef is { producesJumpSounds: true })
            PlaySound(soundName);
    }

    private void OnAnimationEvent(IMonsterView? view, string name)
    {
        // Events of other views are ignored. The sound is what follows the last underscore:
        // "PlaySound_Cry" plays "Cry", but "PlaySound_Big_Cry" would also play "Cry", so sound
        // names must not contain one.
        if (view == this && name.Contains(MonsterMotion.SoundMarker))
            PlaySound(name[(name.LastIndexOf('_') + 1)..]);
    }
}
