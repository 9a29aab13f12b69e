/*
 * Gives chest items a type of their own while adding no members to ItemInstanceData.
 */
namespace MonsterFive;

public class ChestInstanceData : ItemInstanceData;
