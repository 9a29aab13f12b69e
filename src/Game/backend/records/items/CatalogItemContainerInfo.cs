/*
 * Describes a catalogue container: its contents and the item that serves as key.
 */
namespace MonsterFive;

public class CatalogItemContainerInfo
{
    public List<string>? ItemContents;
    public string? KeyItemId;
    public List<string>? ResultTableContents;
    public Dictionary<string, uint>? VirtualCurrencyContents;
}
