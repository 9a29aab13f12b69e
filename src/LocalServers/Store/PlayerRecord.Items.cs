/*
 * Stores a player's items as rows of the items table and turns them back into the game's item
 * objects. Reads pass through ReadItem and then Describe, which adds the fields that the table
 * does not hold; Grant does the same for a new item after inserting it. Changes to a returned
 * object reach the table only through SaveCustomData, and only its custom data.
 */
using System.Security.Cryptography;
using Microsoft.Data.Sqlite;
using MonsterFive.Engine;

namespace MonsterFive.LocalServers;

/// <summary>What the player owns, oldest first.</summary>
public sealed partial class PlayerRecord
{
    public List<ItemInstanceData> GetItems() =>
        transaction.Select($"SELECT id, item_id, class, purchased, custom_data FROM items WHERE player = {id} ORDER BY rowid", ReadItem);

    public List<ItemInstanceData> GetItems(string itemClass) => GetItems().FindAll(item => item.ItemClass == itemClass);

    /// <summary>An item of this player; none if it is unknown or somebody else's.</summary>
    public ItemInstanceData? FindItem(string instanceId) => transaction.Select(
        $"SELECT id, item_id, class, purchased, custom_data FROM items WHERE id = {instanceId} AND player = {id}",
        ReadItem).FirstOrDefault();

    public bool Owns(string itemId) =>
        transaction.Value<bool>($"SELECT EXISTS (SELECT 1 FROM items WHERE player = {id} AND item_id = {itemId})");

    /// <summary>Gives a new item of the catalogue.</summary>
    public ItemInstanceData Grant(string itemId, Dictionary<string, string>? customData = null)
    {
        // An item id missing from the catalogue throws here, before anything is inserted.
        var item = new ItemInstanceData
        {
            ItemInstanceId = Convert.ToHexString(RandomNumberGenerator.GetBytes(8)),
            ItemId = itemId,
            ItemClass = Catalogue.Find(itemId)!.ItemClass,
            PurchaseDate = Clock.UtcNow,
            CustomData = customData,
        };
        // The INSERT names no columns, so the values must stay in the table's column order.
        transaction.Execute($"""
            INSERT INTO items VALUES ({item.ItemInstanceId}, {id}, {itemId}, {item.ItemClass}, {item.PurchaseDate}, {WriteCustomData(item)})
            """);
        return Describe(item);
    }

    /// <summary>
    /// The player condition makes this change nothing for an item that is not in this player's
    /// possession.
    /// </summary>
    public void SaveCustomData(ItemInstanceData item) =>
        transaction.Execute($"UPDATE items SET custom_data = {WriteCustomData(item)} WHERE id = {item.ItemInstanceId} AND player = {id}");

    public void Remove(ItemInstanceData item) =>
        transaction.Execute($"DELETE FROM items WHERE id = {item.ItemInstanceId} AND player = {id}");

    /// <summary>
    /// Null stays null in the table and is read back as null, while an empty dictionary is stored
    /// as JSON.
    /// </summary>
    private static string? WriteCustomData(ItemInstanceData item) => item.CustomData == null ? null : Json.Write(item.CustomData);

    private static ItemInstanceData ReadItem(SqliteDataReader row) => Describe(new()
    {
        ItemInstanceId = row.GetString(0),
        ItemId = row.GetString(1),
        ItemClass = row.GetString(2),
        PurchaseDate = StoreTransaction.ReadDate(row, 3),
        CustomData = row.IsDBNull(4) ? null : Json.Read<Dictionary<string, string>>(row.GetString(4)),
    });

    private static ItemInstanceData Describe(ItemInstanceData item)
    {
        // An owned item that has left the catalogue still loads, with an empty name.
        item.DisplayName = Catalogue.Find(item.ItemId)?.DisplayName ?? "";
        item.CatalogVersion = GameConfig.CATALOG_VERSION;
        return item;
    }
}
