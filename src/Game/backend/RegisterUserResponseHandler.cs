/*
 * Passes on a success flag and a player record, possibly null.
 */
namespace MonsterFive;

public delegate void RegisterUserResponseHandler(bool success, OnlinePlayerInfo? playerInfo);
