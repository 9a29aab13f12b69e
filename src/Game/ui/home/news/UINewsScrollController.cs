/*
 * Passes the received news to the base controller as its cells' data.
 */
namespace MonsterFive;

public sealed class UINewsScrollController : BaseController<TitleNewsItem>
{
    public void OnNewsRetrieved(List<TitleNewsItem> news) => CellData = news;
}
