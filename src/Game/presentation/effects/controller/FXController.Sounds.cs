using MonsterFive.Engine;
using static MonsterFive.MonsterController.DamageEventData;

namespace MonsterFive;

/// <summary>The sounds of effects, and what interruptions and dodges do.</summary>
public partial class FXController
{
    /// <summary>They keep each clip loaded from its first use to the end of the battle.</summary>
    private readonly List<AssetHandle> _audioClipHandles = [];

    /// <summary>Counts up, so that a state's sound that arrives after its state has ended stays silent.</summary>
    private int _stateSoundNumber;

    /// <summary>Plays a sound once it is loaded, on top of whatever is playing.</summary>
    public void PlayOneShotSFX_Async(AudioClipReference audioClipRef)
    {
        if (audioClipRef.IsSet)
            Load(audioClipRef, nameof(PlayOneShotSFX_Async), PlayOneShotSFX).Forget();
    }

    /// <summary>Plays the sound of a state once it is loaded, in place of the one before.</summary>
    public void PlaySFX_Async(AudioClipReference audioClipRef, bool loop)
    {
        if (!audioClipRef.IsSet)
            return;
        var number = ++_stateSoundNumber;
        Load(audioClipRef, nameof(PlaySFX_Async), PlayAsMainClip).Forget();

        void PlayAsMainClip(AudioClip clip)
        {
            if (number != _stateSoundNumber)
                return;
            mAudioSource.Loop = loop;
            mAudioSource.Clip = clip;
            mAudioSource.Play();
        }
    }

    public void PlayOneShotSFX(AudioClip audioClip) => mAudioSource.PlayOnce(audioClip);

    private async Task Load(AudioClipReference reference, string operation, Action<AudioClip> play)
    {
        var handle = reference.Load<AudioClip>();
        if (!handle.IsValid)
        {
            Log.Error("{0}: {1}", operation, handle.Status);
            return;
        }
        _audioClipHandles.Add(handle);
        if (await handle is { } clip && !IsDestroyed)
            play(clip);
    }

    private void StopSounds()
    {
        _stateSoundNumber++;
        mAudioSource.Stop();
    }

    private void ReleaseSounds()
    {
        foreach (var handle in _audioClipHandles)
            handle.Release();
        _audioClipHandles.Clear();
    }

    private void OnDamageReceived(MonsterController.DamageEventData data)
    {
        if (data.HasFlag(DamageFlags.Interrupted))
            Stop(_activeSkillFX, effect => !effect.ShouldBeDestroyed);
        if (data.HasFlag(DamageFlags.Dodged) && FindDodgeSound(data) is { } sound)
            PlayOneShotSFX_Async(sound);
        ShowHurt(data);
    }

    private AudioClipReference? FindDodgeSound(MonsterController.DamageEventData data)
    {
        var tables = GameDataManager.Instance;
        if (data.HasFlag(DamageFlags.FromSkill) && tables.SkillDefs.TryGetValue(data.skillOrBuffId, out var skill))
            return FindSkillRecord(skill.fxName)?.failedExecutionSfxRef;
        if (data.HasFlag(DamageFlags.FromBuff) && tables.BuffDefs.TryGetValue(data.skillOrBuffId, out var buff))
            return FindBuffRecord(buff.fxName)?.failedExecutionSfxRef;
        return null;
    }
}
