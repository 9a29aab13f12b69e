/*
 * Groups under one FameMax an interval, the wait times for bots, and the ranges of losses and wins
 * for bot and player.
 */
namespace MonsterFive;

public class FameDef
{
    public int FameMax;
    public int IntervalMin;
    public int IntervalMax;
    public int MinWaitTimeForBots;
    public int MaxWaitTimeForBots;
    public int BotMinLose;
    public int BotMaxLose;
    public int BotMinWin;
    public int BotMaxWin;
    public int PlayerMinLose;
    public int PlayerMaxLose;
    public int PlayerMinWin;
    public int PlayerMaxWin;
}
