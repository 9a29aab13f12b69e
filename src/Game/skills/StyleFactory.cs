using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Makes battle styles.</summary>
public static class StyleFactory
{
    private const string Unknown = "Unsupported Stance Type: ";

    private static readonly ClassRegister<StyleController> Classes = new(Unknown);

    /// <summary>The style with this id; -1 is a monster without one. Null, with a log line, for an unknown id.</summary>
    public static StyleController? Create(int typeId)
    {
        if (typeId == -1)
            return new StyleController();
        foreach (var style in GameDataManager.Instance.BattleStyleDefs)
        {
            if (style.id == typeId)
                return Create(style.name);
        }
        Log.Error(Unknown + typeId);
        return null;
    }

    public static StyleController? Create(string? id) => Classes.Create(id);

    /// <summary>Adds an alias by which tables can name a class. It must be free.</summary>
    public static void Register<T>(string id) where T : StyleController => Classes.Register<T>(id);
}
