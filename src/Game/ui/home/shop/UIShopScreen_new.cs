/*
 * Builds the shop's page from the received goods and keeps tabs and scrolling in step. A shop
 * arrives through OnShopRetrieved; Initialize empties the page, lets ProcessElement create the
 * views of a division recursively, and has Append place it before its tab is added. _buildNumber
 * guards this asynchronous work: ClearContents raises it, and a running build that sees another
 * number stops. The update marks the tab of _destination or of the nearest division. Tab i belongs
 * to child i of _contentRoot, so both must be added and cleared together.
 */
using System.Collections;
using System.Numerics;
using MonsterFive.Engine;
using static MonsterFive.ListStatusFace;

namespace MonsterFive;

/// <summary>The shop's page: the server's tree of goods as divisions side by side, each with a tab that slides there.</summary>
public sealed partial class UIShopScreen_new : UICanvasBehaviour
{
    private const string OffersDivision = "OffersTabLabel";
    private const float SlideSpeed = 2000;

    /// <summary>In seconds.</summary>
    private const float TabSlideTime = 0.2f;

    /// <summary>Seconds after which a shop that has not arrived counts as failed.</summary>
    private const float FetchTimeout = 10;

    private readonly List<UIShopTabButton> _tabs = [];
    private UITabbedMenu _mainTabs;
    private UIObject _contentRoot;
    private UIObject _tabsRoot;
    private ListStatusFace _loadingCover;
    private UIObject _blockingCover;
    private ShopController? _shopController;
    private float _secondsWaited;

    /// <summary>The division that was asked for, until somebody scrolls on by hand.</summary>
    private int? _destination;

    /// <summary>Incremented with each build; a build that finds a newer number stops.</summary>
    private int _buildNumber;

    public GameEvent OnShopScreenOpened { get; } = new();

    public ScrollView ScrollRect => field ??= _contentRoot.Parent!.Get<ScrollView>()!;

    private static UserData User => GameManager.Instance.UserData;

    public static void SetLayoutActive(SceneObject currenTransform, bool active)
    {
        foreach (var layout in currenTransform.GetAllInChildren<LayoutGroup>(includeInactive: true))
            layout.Enabled = active;
    }

    public static IEnumerator MoveTransform(UIObject item, Vector2 start, Vector2 end, float duration)
    {
        // The curve starts and ends at rest: a quarter of the time covers about a tenth of the
        // way, half the time exactly half. With a duration of zero the loop is skipped, so nothing
        // is divided by it and the item goes straight to its end.
        for (var time = 0f; time < duration; time += Clock.FrameTime)
        {
            var t = time / duration;
            item.AnchoredPosition = Vector2.Lerp(start, end, t * t * t * (10 + t * (6 * t - 15)));
            yield return null;
        }

        item.AnchoredPosition = end;
    }

    public void OnShopRetrieved(Shop? shopDescription)
    {
        if (shopDescription == null || !User.IsTutorialFinished)
            return;
        Log.Info("[UIShopScreen_new] - shop description received");
        Initialize(shopDescription).Forget();
    }

    /// <summary>Builds the page, one element a frame.</summary>
    public async Task Initialize(Shop shopDescription)
    {
        if (!User.IsTutorialFinished)
            return;
        StartLoading();
        // Read after StartLoading, which has just raised the number and so ended any earlier
        // build.
        var build = _buildNumber;
        var goods = User.isAnonymousLogin ? WithRegistrationOffer(shopDescription.Children) : shopDescription.Children;
        var divisions = KnownGoods.FindIn(goods);
        foreach (var element in divisions)
        {
            var countBefore = _contentRoot.Children.Count;
            await ProcessElement(element, _contentRoot);
            if (IsSuperseded(build))
                return;
            // An element that left no view gets no tab, or the tab indices would no longer match
            // the children of _contentRoot.
            if (_contentRoot.Children.Count == countBefore)
                continue;
            Append((UIObject)_contentRoot.Children[^1]);
            var tab = (UIObject)TabsTemplate.Instantiate(_tabsRoot);
            // Three tabs get the full 248, as 832 / 3 - 12 is more than that; four get 832 / 4 -
            // 12 = 196; five or more get 220 and scroll.
            tab.Width = GetTabWidth(divisions.Count);
            _tabs.Add(tab.Get<UIShopTabButton>()!);
            _tabs[^1].Initialize(element.Name, this);
        }

        Log.Info("[UIShopScreen_new] - Initialized");
        _contentRoot.Active = true;
        _loadingCover.Shown = _tabs.Count == 0 ? Status.Empty : Status.Filled;
    }

    public async Task ProcessElement(Element element, SceneObject parent)
    {
        var build = _buildNumber;
        var childParent = CreateView(element, parent);
        await Task.Yield();
        foreach (var child in element.Children ?? [])
        {
            if (IsSuperseded(build))
                return;
            await ProcessElement(child, childParent);
        }

        // Arranged last, when the container's children are all there. The children's parent is its
        // content, hence the search upwards.
        if (element is Container && !IsSuperseded(build))
            childParent.GetInParents<UIContainer>()!.Arrange();
    }

    /// <summary>Also stops a build that is under way.</summary>
    public void ClearContents()
    {
        _buildNumber++;
        // The index refers to the tabs that are about to go.
        _destination = null;
        _tabs.Clear();
        // Copied with ToList first, because destroying items may change the lists that are being
        // walked.
        foreach (var item in _contentRoot.Children.Concat(_tabsRoot.Children).ToList())
            item.Destroy();
        _contentRoot.Active = false;
        // Append reads this width; zero makes the next division start at the page's margin.
        _contentRoot.SizeDelta = _contentRoot.SizeDelta with { X = 0 };
    }

    public void GoToMainDivision(int index)
    {
        // Also catches the -1 that GoToResourcesMainDivision passes while there are no tabs.
        if (index < 0 || index >= _tabs.Count)
            return;
        _destination = index;
        var start = _contentRoot.AnchoredPosition;
        // Scrolling to the right moves the content to the left, hence the minus sign.
        var end = start with { X = -GetScrollOffset(index) };
        // The time grows with the distance: 3000 units take 1.5 seconds.
        ScrollRect.Slide(MoveTransform(_contentRoot, start, end, Math.Abs(end.X - start.X) / SlideSpeed));
    }

    public void GoToResourcesMainDivision() => GoToMainDivision(_tabs.Count - 1);

    public void EnableUserInput() => _blockingCover.Active = false;

    public void DisableUserInput() => _blockingCover.Active = true;

    public void OnBackButtonClick() => _mainTabs.ChangeToPreviousTab();

    public void OnHomeButtonClick()
    {
        var home = Scenes.Find<UIClientOffline>()!;
        // The count taken at the start limits the rounds, so a popup that stays on the stack or
        // opens another cannot keep this going forever. The second test ends it early if closing
        // one popup takes others along.
        for (var open = home.PopupStack.Count; open > 0 && home.PopupStack.Count > 0; open--)
            home.PopupStack.Top.Get<UIWindowBase>()!.Close();
        _mainTabs.ChangeToTab(UIClientOffline.HomeTab);
    }

    public static void OnToastMessageProduced(string message) => UISystem.ShowToast(message);

    /// <summary>
    /// Only empties the page and waits. Without a new shop from ShopReceivedEvent, the cover turns
    /// to Failed after ten seconds of updates.
    /// </summary>
    public void OnElementExpiredEvent() => StartLoading();

    public override void OnCanvasEnabled() => OnShopScreenOpened.Raise();

    public override void OnUpdateWithParentCanvasEnabled()
    {
        MarkTab();
        if (_loadingCover.Shown != Status.Loading)
            return;
        _secondsWaited += Clock.FrameTime;
        if (_secondsWaited > FetchTimeout)
            _loadingCover.Shown = Status.Failed;
    }

    protected override void OnWake()
    {
        _loadingCover.Shown = Status.Loading;
        Listen(ShopEvents.ElementExpiredEvent, OnElementExpiredEvent);
    }

    protected override void OnStart()
    {
        // Can be null when the scene has no controller, so its uses are conditional.
        _shopController = Scenes.Find<ShopController>();
        Listen(_shopController?.ShopReceivedEvent, OnShopRetrieved);
        Listen(_shopController?.ToastEvent, OnToastMessageProduced);
    }

    /// <summary>The received tree stays as it is: others listen to it too.</summary>
    private static List<Element> WithRegistrationOffer(List<Element> divisions)
    {
        var offers = divisions.Find(element => element.Name == OffersDivision);
        // A new element takes the place of the old one: [A, offers[x]] becomes [A,
        // offers[registration, x]]. Without an offers division, a new one goes first:
        // [offers[registration], A].
        var extended = new Element { Name = OffersDivision, Children = [new RegistrationOffer(), .. offers?.Children ?? []] };
        return offers == null ? [extended, .. divisions] : divisions.ConvertAll(division => division == offers ? extended : division);
    }

    /// <returns>The parent for the element's children.</returns>
    private static SceneObject CreateView(Element element, SceneObject parent)
    {
        switch (element)
        {
            case RegistrationOffer:
                return RegistrationOfferTemplate.Instantiate(parent);
            case Offer offer:
                var card = Instantiate(OfferTemplate);
                card.Get<UIOffer>()!.Initialize(offer);
                return card;
            case Container description:
                var container = Instantiate(ContainerTemplate).Get<UIContainer>()!;
                container.Initialize(description);
                return container.content;
            case SmallItem item:
                // Inside a container the small card takes the height that the container gives,
                // elsewhere its own.
                var height = parent.GetInParents<UIContainer>()?.CardHeight ?? UIItem.SmallSize.Y;
                UIItem.Create(item, ItemPanelType.SmallItem, UIItem.SmallSize with { Y = height }, parent);
                return parent;
            case BigItem item:
                UIItem.Create(item, ItemPanelType.BigItem, UIItem.BigSize, parent);
                return parent;
            // Reached only by an Item that is neither small nor big. It draws nothing, and any
            // children go to the same parent.
            case Item:
                return parent;
            default:
                return Instantiate(MainDivisionTemplate);
        }

        SceneObject Instantiate(Template template)
        {
            var view = template.Instantiate(parent);
            view.Name = $"{element.Name}";
            return view;
        }
    }

    private bool IsSuperseded(int build) => IsDestroyed || build != _buildNumber;

    /// <summary>Empties the page until the next shop is built.</summary>
    private void StartLoading()
    {
        _secondsWaited = 0;
        _loadingCover.Shown = Status.Loading;
        ClearContents();
    }

    private void Retry()
    {
        StartLoading();
        _shopController?.FetchShopFromSocial().SendAndForget();
    }

    /// <summary>How far the page is scrolled when a division stands at its left edge, or as near as it can.</summary>
    private float GetScrollOffset(int index) =>
        LimitScroll(((UIObject)_contentRoot.Children[index]).AnchoredPosition.X - PageMargin);

    /// <summary>
    /// Content 3000 wide in a view of 1700 scrolls from 0 to 1300 at most. Content narrower than
    /// the view gives an upper limit of 0, which keeps Clamp's bounds in order.
    /// </summary>
    private float LimitScroll(float offset) =>
        Math.Clamp(offset, 0, Math.Max(0, _contentRoot.SizeDelta.X - ScrollRect.Object.LocalRect.Size.X));

    /// <summary>How far the page has to be scrolled to a division. Beyond its ends it counts as there.</summary>
    private float GetDistance(int index) => Math.Abs(GetScrollOffset(index) - LimitScroll(-_contentRoot.AnchoredPosition.X));

    /// <summary>Lights the tab of the division that was asked for or, after scrolling by hand, of the nearest one.</summary>
    private void MarkTab()
    {
        if (_tabs.Count == 0)
            return;
        // Once the slide has ended, the page should stand at its destination. More than one unit
        // off means that it was moved by other means, and the nearest division counts again.
        if (_destination is { } index && !ScrollRect.IsSliding && GetDistance(index) > 1)
            _destination = null;
        var chosen = _destination ?? FindNearestDivision();
        // Without this return, ShowTab would start a new slide of the strip in each frame.
        if (_tabs[chosen].IsChosen)
            return;
        for (var i = 0; i < _tabs.Count; i++)
            _tabs[i].IsChosen = i == chosen;
        ShowTab(chosen);
    }

    private int FindNearestDivision()
    {
        var nearest = 0;
        for (var i = 1; i < _tabs.Count; i++)
        {
            // On a tie the division further left wins. Several at the end can share one offset, as
            // LimitScroll cuts them to the same maximum; only _destination can then light the
            // later tab.
            if (GetDistance(i) < GetDistance(nearest))
                nearest = i;
        }

        return nearest;
    }

    /// <summary>Scrolls the tabs so that one is in view: the first stands at the left, the last at the right.</summary>
    private void ShowTab(int index)
    {
        // Tabs that were added in this frame count too.
        Layout.RebuildNow(_tabsRoot);
        var strip = _tabsRoot.GetInParents<ScrollView>()!;
        if (!strip.CanScroll)
            return;
        var start = _tabsRoot.AnchoredPosition;
        var hidden = _tabsRoot.Width - strip.Object.LocalRect.Size.X;
        // With 328 units hidden and five tabs, the third (index 2) moves the strip to -328 * 2 / 4
        // = -164. Dividing by Count - 1 relies on the CanScroll test above: a lone tab is at most
        // 248 wide in a strip of 820.
        strip.Slide(MoveTransform(_tabsRoot, start, start with { X = -hidden * index / (_tabs.Count - 1) }, TabSlideTime));
    }
}
