namespace MonsterFive.Engine;

/// <summary>An asset cannot be read: its file is damaged, say.</summary>
public sealed class AssetException(string address, Type form, Exception cause)
    : IOException($"{form.Name} \"{address}\" cannot be read: {cause.Message}", cause)
{
    public string Address => address;
}
