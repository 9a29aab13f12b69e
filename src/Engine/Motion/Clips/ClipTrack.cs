namespace MonsterFive.Engine;

/// <summary>One property of one object over a clip's time. Before its first and after its last key it holds their value.</summary>
internal sealed class ClipTrack(string path, AnimatedProperty property, ClipKey[] keys, bool isOptional)
{
    private bool _isReported;

    public ClipValue At(float time)
    {
        if (time <= keys[0].Time)
            return keys[0].Value;
        for (var i = 1; i < keys.Length; i++)
        {
            ref readonly var to = ref keys[i];
            if (time >= to.Time)
                continue;
            ref readonly var from = ref keys[i - 1];
            return ClipValue.Lerp(from.Value, to.Value, to.Ease.Apply((time - from.Time) / (to.Time - from.Time)));
        }
        return keys[^1].Value;
    }

    /// <summary>What it moves below an object. If there is no such thing it returns null, and logs that unless it is optional.</summary>
    public AnimatedValue? Find(SceneObject root, string clip)
    {
        var item = path.Length == 0 ? root : root.Find(path);
        if (item != null && property.Has(item))
            return AnimatedValue.Of(item, property);
        if (!_isReported && !isOptional)
            Log.Warning("Clip {0} finds nothing to move at \"{1}\" below {2}", clip, path, root.Name);
        _isReported = true;
        return null;
    }
}
