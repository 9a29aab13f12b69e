/*
 * Holds the content of a notification, which LocalNotifications pairs with an id and a due date.
 */
namespace MonsterFive.Engine;

public sealed record LocalNotification(string Title, string Body, string Category = "", string SmallIcon = "");
