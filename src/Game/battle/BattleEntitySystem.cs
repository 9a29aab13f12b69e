namespace MonsterFive;

/// <summary>All shapes that this process knows, in the order in which they came.</summary>
public static class BattleEntitySystem
{
    public static List<BattleEntity> entities { get; private set; } = [];

    /// <summary>Forgets all shapes, before every battle.</summary>
    public static void Initilalize() => entities = [];

    public static BattleEntity? Find(int id)
    {
        foreach (var entity in entities)
        {
            if (entity.id == id)
                return entity;
        }
        return null;
    }

    /// <summary>The known shape with the same id, or this one, which is known from now on.</summary>
    public static BattleEntity FindOrAdd(BattleEntity entity)
    {
        if (Find(entity.id) is { } known)
            return known;
        entities.Add(entity);
        return entity;
    }
}
