namespace MonsterFive.Engine;

/// <summary>Objects that are to be destroyed at a later game time.</summary>
internal static class DelayedDestruction
{
    private static readonly List<(SceneObject Object, double Time)> Waiting = [];

    public static void Add(SceneObject item, float seconds) => Waiting.Add((item, Clock.GameTime + seconds));

    public static void Step()
    {
        for (var i = 0; i < Waiting.Count; i++)
        {
            var (item, time) = Waiting[i];
            if (time > Clock.GameTime && !item.IsDestroyed)
                continue;
            Waiting.RemoveAt(i--);
            item.Destroy();
        }
    }
}
