/*
 * Numbers the tags by order, so an EggDef without one reads as COMMON.
 */
namespace MonsterFive;

public enum EggTag
{
    COMMON,
    UNCOMMON,
    RARE,
    EPIC,
}
