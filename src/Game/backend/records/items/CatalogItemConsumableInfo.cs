/*
 * Holds the limits on using a catalogue item, each null if not given.
 */
namespace MonsterFive;

public class CatalogItemConsumableInfo
{
    public uint? UsageCount;
    public uint? UsagePeriod;
    public string? UsagePeriodGroup;
}
