/*
 * Wraps the item definitions that answer a request for the catalogue.
 */
namespace MonsterFive;

public class GetItemDefinitionsResponse
{
    public List<ItemDefinition> Items;
}
