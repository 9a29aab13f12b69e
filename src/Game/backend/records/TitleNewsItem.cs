/*
 * Holds one news item with its text, title, id and time.
 */
namespace MonsterFive;

public class TitleNewsItem
{
    public string Body;
    public string NewsId;
    public DateTime Timestamp;
    public string Title;
}
