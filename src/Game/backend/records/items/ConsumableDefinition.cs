/*
 * Holds the usage limits of an item definition, each null if not given.
 */
namespace MonsterFive;

public class ConsumableDefinition
{
    public uint? UsageCount;
    public uint? UsagePeriod;
}
