using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>What a main tab shows: an icon, a label and sometimes a note, for which the other two make room.</summary>
public sealed class MainTabFace : UIComponent
{
    private UIObject _icon;
    private UIObject _heading;
    private RichText _note;

    /// <summary>A second, smaller line; empty for none.</summary>
    public string Note
    {
        get => _note.Text;
        set
        {
            _note.Text = value;
            var hasNote = value.Length > 0;
            _icon.Put(hasNote ? Place.At(38, 3, 70, 70) : Place.At(30, 8, 84, 84));
            _heading.Put(Place.At(0, hasNote ? 70 : 96, 147, 30));
        }
    }

    internal static UIObject Build(string icon, Caption caption, out MainTabFace face, out RichText label, out RichText note)
    {
        face = new MainTabFace();
        var item = new UIObject("Content", Place.Fill)
        {
            Components = [face],
            Children =
            [
                face._icon = Widgets.Icon(icon, Place.Fill),
                face._heading = Widgets.Heading(caption, Place.Fill, out label, 28, align: Alignment.Middle),
                Widgets.Text(Caption.None, Place.At(0, 102, 147, 26), out note, 24, align: Alignment.Middle),
            ],
        };
        face._note = note;
        face.Note = "";
        return item;
    }
}
