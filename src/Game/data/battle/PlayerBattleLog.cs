/*
 * Keeps a player's battles in a list and packs them into Base64 text over compressed bytes.
 * AddEntry holds the list to its limit by dropping from the front. Serialize writes no entry
 * count, so Deserialize reads until the bytes run out.
 */
using System.IO.Compression;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The last battles of a player, oldest first.</summary>
public class PlayerBattleLog
{
    public const int MAX_ENTRIES = 30;

    public List<BattleLogEntry> entries = [];

    public void AddEntry(BattleLogEntry newEntry)
    {
        // With 30 entries stored, the oldest leaves before the new one is added.
        if (entries.Count >= MAX_ENTRIES)
            entries.RemoveAt(0);
        entries.Add(newEntry);
    }

    public List<BattleLogEntry> GetEntriesForPlayer(string playerId) => entries.FindAll(entry => entry.opponentID == playerId);

    /// <summary>All entries as one text.</summary>
    public string Serialize()
    {
        using var bytes = new MemoryStream();
        using var writer = new BinaryWriter(bytes);
        foreach (var entry in entries)
            entry.Serialize(writer);
        return Convert.ToBase64String(Compression.Zip(bytes.ToArray()));
    }

    /// <summary>Adds the entries of a stored log. It ends at the first one that cannot be read.</summary>
    public void Deserialize(string data)
    {
        using var gzip = new GZipStream(new MemoryStream(Convert.FromBase64String(data)), CompressionMode.Decompress);
        using var bytes = new MemoryStream();
        // Unpacked into memory first, because a GZipStream offers no length or position for the
        // loop below to compare.
        gzip.CopyTo(bytes);
        bytes.Position = 0;
        using var reader = new BinaryReader(bytes);
        try
        {
            while (bytes.Position < bytes.Length)
            {
                var entry = new BattleLogEntry();
                entry.Deserialize(reader);
                // Added only once fully read, so a broken entry stays out while those before it
                // remain.
                entries.Add(entry);
            }
        }
        catch (Exception exception) when (exception is IOException or FormatException)
        {
            Log.Error("Error deserializing battle log: " + exception.Message);
        }
    }
}
