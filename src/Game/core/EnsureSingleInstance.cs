using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The newest object of its tag and name destroys the older ones.</summary>
public class EnsureSingleInstance : Component
{
    protected override void OnWake()
    {
        foreach (var other in Scenes.FindWithTag(Object.Tag))
        {
            if (other != Object && other.Name == Object.Name)
                other.Destroy();
        }
    }
}
