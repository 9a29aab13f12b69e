using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Plays the effects of one side's monster, whichever monster that is at the moment.</summary>
public partial class FXController : MonsterStateMachineBehaviour
{
    /// <summary>All effect sounds of this side play on it.</summary>
    public AudioSource mAudioSource;

    /// <summary>Follows the monster for the rest of the battle. Further calls do nothing.</summary>
    public new void Initialize(MonsterController monster)
    {
        if (Monster == null)
            base.Initialize(monster);
    }

    /// <summary>Makes the objects of all skills that the monster can have learned, and of their buffs.</summary>
    public void PreInstantiateVFX()
    {
    }

    /// <summary>Takes the pool's objects off a view that is about to go.</summary>
    public void ReparentFX(SceneObject oldMonsterView)
    {
    }
}
