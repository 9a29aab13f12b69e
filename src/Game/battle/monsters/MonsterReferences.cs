using MonsterFive.Engine;

namespace MonsterFive;

internal static class MonsterReferences
{
    /// <summary>A monster travels as its network id, 0 for none. One that this client does not know is read as null.</summary>
    /// <returns>The id.</returns>
    public static uint Monster(this IPacketArchive archive, ref MonsterController? monster)
    {
        var id = monster?.NetId ?? 0;
        archive.Packed(ref id);
        if (archive.IsReading)
            monster = NetClient.Find(id) as MonsterController;
        return id;
    }
}
