/*
 * Lays out the shop's page and puts its goods in place. Build makes the fixed parts once: buttons,
 * tab strip, sideways scroller and two covers. Append then takes one finished division at a time,
 * packs its panels through Arrange and widens the scroller's content. That width is also the only
 * record of where the next division goes.
 */
using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

public partial class UIShopScreen_new
{
    private const float PageLeft = 184;
    private const float PageHeight = 920;
    private const float PageMargin = 12;
    private const float Gap = 20;

    private const float TabsWidth = 820;
    private const float TabGap = 12;

    /// <summary>Behind the last division. With it, that one too can be scrolled to the page's left edge.</summary>
    private const float EndMargin = 36;

    private static readonly Template MainDivisionTemplate = new(() => new UIObject("Division", Place.At(0, 0, 1, PageHeight)));
    private static readonly Template OfferTemplate = new(UIOffer.Build);
    private static readonly Template RegistrationOfferTemplate = new(UIRegistrationOffer.Build);
    private static readonly Template ContainerTemplate = new(UIContainer.Build);
    private static readonly Template TabsTemplate = new(UIShopTabButton.Build);

    public static UIObject Build(UITabbedMenu mainTabs, out UIShopScreen_new screen)
    {
        // Created before the tree, because the buttons and the retry bind to its methods and the
        // out arguments fill its fields.
        screen = new UIShopScreen_new { _mainTabs = mainTabs };
        // Starts at 184 - 12 = 172, so that a division, which Append sets 12 further in, stands at
        // 184.
        var page = Place.Inset(PageLeft - PageMargin, 124, 0, 0);
        return new(nameof(UIShopScreen_new), Place.Fill)
        {
            Components = [screen],
            Children =
            [
                Widgets.IconButton("back", Place.At(24, 20, 88, 84), screen.OnBackButtonClick).Named("ShopBack"),
                Widgets.IconButton("home", Place.At(124, 20, 88, 84), screen.OnHomeButtonClick, size: 48).Named("ShopHome"),
                Widgets.Strip(Place.At(248, 20, TabsWidth, 84), out screen._tabsRoot, TabGap).Named("Divisions"),
                Widgets.Scroller(page, out screen._contentRoot, isSideways: true).Named("Goods"),
                new UIObject("LoadingCover", page)
                {
                    Children = [ListStatusFace.Build("shop", "UIShopScreen_empty", out screen._loadingCover, screen.Retry, Theme.Soft)],
                },
                screen._blockingCover = new UIObject("BlockingCover", Place.Fill).With(new HitArea()).Inactive(),
            ],
        };
    }

    /// <summary>Stacks a division's panels in columns as high as the page.</summary>
    private static void Arrange(UIObject division)
    {
        var corner = Vector2.Zero;
        var width = 0f;
        foreach (var panel in division.Children.Cast<UIObject>())
        {
            // With three panels 440 high, the second ends at 460 + 440 = 900 and fits into 920;
            // the third would not and opens a column 20 beyond the widest so far. A panel at the
            // top of a column stays there even if it is too high.
            if (corner.Y > 0 && corner.Y + panel.SizeDelta.Y > PageHeight)
                corner = new(width + Gap, 0);
            MoveTo(panel, corner);
            width = Math.Max(width, corner.X + panel.SizeDelta.X);
            corner.Y += panel.SizeDelta.Y + Gap;
        }

        division.SizeDelta = new(width, PageHeight);
    }

    private static void MoveTo(UIObject panel, Vector2 upperLeft)
    {
        // The pivot is the upper left corner. Y is negated because positions count upwards here,
        // while the layout counts down.
        panel.Pivot = Vector2.UnitY;
        panel.AnchoredPosition = new(upperLeft.X, -upperLeft.Y);
    }

    /// <summary>Up to four fit beside the counters. More scroll, and half a tab at the edge shows it.</summary>
    private static float GetTabWidth(int count) =>
        count > 4 ? 220 : Math.Min(UIShopTabButton.FullWidth, (TabsWidth + TabGap) / count - TabGap);

    /// <summary>Puts a finished division to the right of the others.</summary>
    private void Append(UIObject division)
    {
        Arrange(division);
        // On an empty page this is 12. A first division 400 wide makes the content 12 + 400 + 36 =
        // 448, so the second starts at 448 - 36 + 20 = 432.
        var left = Math.Max(PageMargin, _contentRoot.SizeDelta.X - EndMargin + Gap);
        MoveTo(division, new(left, PageMargin));
        _contentRoot.SizeDelta = _contentRoot.SizeDelta with { X = left + division.SizeDelta.X + EndMargin };
    }
}
