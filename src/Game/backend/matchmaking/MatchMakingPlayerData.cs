/*
 * Holds an opponent's identity, trainer skin, fame range and progress as a struct, so assigning it
 * copies the fields.
 */
namespace MonsterFive;

/// <summary>An opponent.</summary>
public struct MatchMakingPlayerData
{
    public string UserName;
    public string PlayerId;
    public int TrainerSkinId;
    public FameInterval fameInterval;
    public int ArenaLevel;
    public int TutorialProgress;
    public bool AbleToIgnoreBots;
    public bool IgnoreBots;
    public bool IsBot;
}
