using MonsterFive.Engine;

namespace MonsterFive.Gallery;

internal static class PopupPages
{
    [Entry("Popups", "Question")]
    public static SceneObject Question()
    {
        var motion = new PopupMotion();
        return new UIObject("Page", Place.Fill)
        {
            Components = [new Canvas()],
            Children =
            [
                Widgets.Ground(), Widgets.Shade(),
                new UIObject("ExitAppPopup", Place.Centre(820, 340))
                {
                    Components = [motion],
                    Children =
                    [
                        Widgets.Panel(),
                        Widgets.Title("ExitAppTitle"),
                        Widgets.Button("No", Place.Bottom(-180, 60), Close, ButtonStyle.Calm),
                        Widgets.Button("UIExitAppPopup_leave", Place.Bottom(180, 60), Close, ButtonStyle.Danger),
                        Widgets.CloseButton(Close),
                    ],
                },
            ],
        };

        void Close() => motion.Close(Browser.ShowMenu);
    }

    [Entry("Popups", "Alert")]
    public static SceneObject Alert()
    {
        var page = Widgets.Ground();
        page.Add(new Canvas());
        page.Add(new Repeater(float.MaxValue, () => new Alert("No connection", "The server cannot be reached. Check your connection and try again.", "Try again")
        {
            OnDismissed = Browser.ShowMenu,
        }.Show()));
        return page;
    }
}
