using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The rows that the popups with input fields share. Each lies in the middle of its paper.</summary>
internal static class Forms
{
    private const float Width = 760;

    public static UIObject Email(float y, out InputField field) =>
        Widgets.Input("Forms_email", Place.Top(0, y, Width, 80), out field).Named("Email");

    public static UIObject Password(float y, out InputField field)
    {
        var input = Widgets.Input("Forms_password", Place.Top(0, y, Width, 80), out field).Named("Password");
        field.IsPassword = true;
        return input;
    }

    public static UIObject Error(float y, out RichText label) =>
        Widgets.Text(Caption.None, Place.Top(0, y, Width, 72), out label, 28, Theme.BadNewsOnPaper, Alignment.Middle, wraps: true)
            .Named("Error");

    public static UIObject Note(Caption caption, float y) =>
        Widgets.Text(caption, Place.Top(0, y, Width, 90), 30, align: Alignment.Middle, wraps: true);

    /// <param name="fields">Enter in one of them sends the form too.</param>
    public static UIObject Submit(Caption caption, float y, out Button button, Action click, params InputField[] fields)
    {
        var item = Widgets.Button(caption, Place.Top(0, y, 480, 104), out var submit, size: 44, click: click).Named("Submit");
        button = submit;
        foreach (var field in fields)
            field.Submitted.Add(_ => Send());
        return item;

        void Send()
        {
            if (submit.IsUsable)
                click();
        }
    }

    /// <summary>The way back to the page before.</summary>
    public static UIObject Back(Action click) => Widgets.IconButton("back", Place.At(44, 32, 88, 80), click).Named("Back");

    /// <summary>One of several pages on the same paper. It starts inactive.</summary>
    public static UIObject Page(string name, Caption title, SceneObject[] rows) =>
        new UIObject(name, Place.Fill) { Children = [Widgets.Title(title), .. rows] }.Inactive();
}
