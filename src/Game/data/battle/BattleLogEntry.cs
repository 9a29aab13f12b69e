/*
 * Records the outcome, fame and both teams of one battle and turns them into bytes and back.
 * PlayerBattleLog writes such entries one after another without a length, so Deserialize must read
 * just the fields that Serialize wrote, in the same order and widths. ResultDiff is worked out
 * from the teams and is not stored.
 */
using System.Globalization;

namespace MonsterFive;

/// <summary>One battle in a player's log.</summary>
public class BattleLogEntry
{
    private const int TeamSize = MonsterTeamData.MAX_MONSTERS_PER_TEAM;

    public DateTime timeStamp;
    public bool won;
    public string opponentID;
    public string opponentName;
    public int playerFame;
    public int opponentFame;
    public MonsterBattleLogData[] opponentTeam = new MonsterBattleLogData[TeamSize];
    public MonsterBattleLogData[] playerTeam = new MonsterBattleLogData[TeamSize];
    /// <summary>
    /// Below zero means not computed yet; a real difference is 0 or more.
    /// </summary>
    private int _resultDiff = -1;

    /// <summary>By how many fallen monsters the teams differ. Empty slots count as fallen.</summary>
    public int ResultDiff
    {
        get
        {
            // Counted once, on the first read, so both teams must be filled before then.
            if (_resultDiff < 0)
                _resultDiff = Math.Abs(opponentTeam.Count(monster => monster.hp == 0) - playerTeam.Count(monster => monster.hp == 0));
            return _resultDiff;
        }
    }

    public void Serialize(BinaryWriter writer)
    {
        // The invariant culture lets any machine parse the text; fractions of a second are lost.
        writer.Write(timeStamp.ToString(CultureInfo.InvariantCulture));
        writer.Write(won);
        // BinaryWriter throws on a null string, so null is stored as empty and reads back that
        // way.
        writer.Write(opponentID ?? "");
        writer.Write(opponentName ?? "");
        writer.Write(playerFame);
        writer.Write(opponentFame);
        foreach (var monster in opponentTeam)
            monster.Serialize(writer);
        foreach (var monster in playerTeam)
            monster.Serialize(writer);
    }

    public void Deserialize(BinaryReader reader)
    {
        timeStamp = DateTime.Parse(reader.ReadString(), CultureInfo.InvariantCulture);
        won = reader.ReadBoolean();
        opponentID = reader.ReadString();
        opponentName = reader.ReadString();
        playerFame = reader.ReadInt32();
        opponentFame = reader.ReadInt32();
        // Indexing fills the struct inside the array, where a loop variable would be a copy.
        for (var i = 0; i < TeamSize; i++)
            opponentTeam[i].Deserialize(reader);
        for (var i = 0; i < TeamSize; i++)
            playerTeam[i].Deserialize(reader);
    }
}
