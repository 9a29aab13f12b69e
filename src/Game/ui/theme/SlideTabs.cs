using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Lets each page of the <see cref="UITabbedMenu"/> on its object slide in from its tab's side.</summary>
public sealed class SlideTabs : UIComponent
{
    private UITabbedMenu _menu;

    protected override void OnWake()
    {
        _menu = Object.Get<UITabbedMenu>()!;
        Listen(_menu.OnTabChanged, Slide);
    }

    private void Slide(int previous, int current)
    {
        if (previous == current || _menu.Tabs.ElementAtOrDefault(current) is not { } page)
            return;
        page.GetOrAdd<GroupFader>();
        page.CustomPlayAnimation(current > previous ? Motions.FromRight : Motions.FromLeft, ClipEnd.Stop);
    }
}
