/*
 * Checks text editing through simulated keys, typed letters and pointer input. The constructor
 * places two fields in a scene, and the handlers of the first write its changes and the end of
 * editing into Calls. Most tests tap the field to give it the focus, send input and compare
 * Describe, which shows text and selection in one string. Window.Clipboard is static, so the
 * constructor empties it for each test.
 */
using System.Numerics;
using MonsterFive.TestKit;

namespace MonsterFive.Engine.Tests;

public class InputFieldTests : SceneTest
{
    private static readonly Font Font = Assets.Get<Font>("Fonts/Baloo2")!;

    private readonly Driver _driver = new();
    private readonly InputField _field;

    public InputFieldTests()
    {
        // Counted from the top, 100 puts the field between y = 920 and 980 and x = 100 and 400;
        // the pointer tests aim at its middle, 950.
        _field = Make("Field", 100);
        _field.ValueChanged.Add(text => Calls.Add(text));
        _field.EndEdit.Add(text => Calls.Add("end:" + text));
        Scenes.Add(new UIObject("root", Place.Fill)
        {
            Components = [new Canvas()],
            Children = [_field.Object, Make("Next", 300).Object],
        });
        Window.Clipboard = "";
    }

    /// <summary>
    /// In the key names + stands for Shift and ^ for Control. In "+^Left ^X Home ^V" the word "two"
    /// is selected and cut, and pasted before "one ", which leaves the caret after it. Pasting from
    /// an empty clipboard leaves even the selection alone. The last case has an emoji of several
    /// chars, which one Backspace removes as a whole.
    /// </summary>
    [Theory]
    [InlineData("one two", "Left Left", "one t|wo")]
    [InlineData("one two", "^Left Backspace", "one|two")]
    [InlineData("one two", "Home Delete", "|ne two")]
    [InlineData("one two", "+Left +Left", "one t[wo]")]
    [InlineData("one two", "+^Left Left", "one |two")]
    [InlineData("one two", "^Left ^Backspace", "|two")]
    [InlineData("one two", "+^Left ^X Home ^V", "two|one ")]
    [InlineData("one two", "^A ^C End ^V", "one twoone two|")]
    [InlineData("one two", "^A ^V", "[one two]")]
    [InlineData("añ👍🏽", "Backspace", "añ|")]
    public void KeysMoveSelectAndEdit(string text, string keys, string expected)
    {
        _driver.Tap("Field");
        _driver.Type(text);
        foreach (var name in keys.Split(' '))
        {
            var held = new List<Key>();
            if (name.Contains('+'))
                held.Add(Key.LeftShift);
            if (name.Contains('^'))
                held.Add(Key.LeftControl);
            _driver.PressKey(Enum.Parse<Key>(name.Trim('+', '^')), [.. held]);
        }
        Assert.Equal(expected, Describe(_field));
    }

    /// <summary>A slow frame holds several keys, and their letters come apart from them.</summary>
    [Theory]
    [InlineData("Backspace LeftShift Z O", "Zo", "aZo|")]
    [InlineData("Home LeftShift Z", "Z", "Z|ab")]
    [InlineData("LeftControl A Z", "z", "z|")]
    [InlineData("X LeftControl V", "x", "abx!|")]
    [InlineData("X LeftControl V", "ñ", "abñ!|")]
    [InlineData("LeftControl A LeftControl C End LeftControl V D", "d", "ababd|")]
    [InlineData("X Backspace Digit6 E Backspace Y", "xêy", "aby|")]
    [InlineData("A Backspace", "aaa", "abaa|")]
    [InlineData("Backspace", "c", "ab|")]
    [InlineData("C Tab D", "cd", "abc|")]
    public void KeysOfOneFrameCountInTheirOrder(string keys, string letters, string expected)
    {
        // A paste shows up as this one character, which no case types.
        Window.Clipboard = "!";
        _driver.Tap("Field");
        _driver.Type("ab");
        foreach (var key in keys.Split(' ').Select(Enum.Parse<Key>))
        {
            // Keys and letters reach the field in two separate lists, so it must work out which
            // letter belongs between which keys. For "X LeftControl V" with "x" the letter comes
            // before the paste: "abx!". In "C Tab D" the d is typed after the focus has moved on,
            // so this field ends with "abc".
            _driver.Input.Pressed.Add(new(key));
            _driver.Input.Held.Add(key);
        }
        _driver.Input.Typed.AddRange(letters.Select(letter => (int)letter));
        _driver.RunFrame();
        Assert.Equal(expected, Describe(_field));
    }

    /// <summary>Control is let go in the frame in which the key is pressed. An input method sends a letter some frames later.</summary>
    [Theory]
    [InlineData(Key.A, "", "[ab]")]
    [InlineData(Key.A, "ac", "abac|")]
    [InlineData(Key.V, "", "ab!|")]
    [InlineData(Key.V, "v", "abv|")]
    public void ALateLetterTellsThatControlWasLetGoBeforeItsKey(Key key, string letters, string expected)
    {
        Window.Clipboard = "!";
        _driver.Tap("Field");
        _driver.Type("ab");
        // Control counts as held and as released in the same frame, which leaves open whether it
        // still applied to the key.
        _driver.Input.Released.Add(Key.LeftControl);
        _driver.PressKey(key, Key.LeftControl);
        _driver.Input.Released.Clear();
        // With no letter the shortcut stands: all is selected or "!" is pasted. If letters do
        // come, its effect has to be gone and they are appended, as "abv" shows.
        _driver.Type(letters);
        Assert.Equal(expected, Describe(_field));
    }

    [Fact]
    public void EditingEndsWithEnterElsewhereOrEscape()
    {
        _driver.Tap("Field");
        _driver.Type("ab");
        Assert.False(Keyboard.WasPressed(Key.Escape));
        _driver.PressKey(Key.Enter);
        Assert.Equal("a ab end:ab", TakeCalls());

        // Enter has ended the editing, so this must leave no trace in the calls checked below.
        _driver.Type("unheard");
        _driver.Tap("Field");
        _driver.Type("c");
        _driver.Tap(new Vector2(1800, 100));
        Assert.Equal("abc end:abc", TakeCalls());

        _driver.Tap("Field");
        _driver.Type("d");
        // Escape ends the editing but does not bring back the earlier text.
        _driver.PressKey(Key.Escape);
        Assert.Equal("abcd end:abcd", TakeCalls());
        _driver.Tap("Field");
        // A field whose canvas is switched off loses the focus and reports its end, and what is
        // typed then is lost.
        _field.Object.Add(new Canvas { Enabled = false });
        _driver.Type("unseen");
        _field.Object.Get<Canvas>()!.Destroy();
        Assert.Equal("end:abcd", TakeCalls());

        _driver.Tap("Field");
        _driver.PressKey(Key.Tab);
        _driver.Type("x");
        Assert.Equal("x", Driver.Find("Next")!.Get<InputField>()!.Text);
    }

    [Fact]
    public void ACoveredFieldKeepsTheFocusAndGetsNoKeys()
    {
        _driver.Tap("Field");
        _driver.Type("a");
        // Lies over the whole page and takes the hits, which is enough to keep the keys from the
        // field below.
        var cover = Scenes.Add(new UIObject("Alert", Place.Fill) { Components = [new Canvas { Order = 1 }, new HitArea()] });
        _driver.Type("b");
        _driver.PressKey(Key.Backspace);
        _driver.PressKey(Key.Enter);
        _driver.PressKey(Key.Tab);
        Assert.Equal(("a", true), (_field.Text, _field.IsFocused));

        // The cover is still there but lets the pointer through, so the field hears keys again
        // without another tap.
        cover.Get<Canvas>()!.TakesHits = false;
        _driver.Type("c");
        Assert.Equal("a ac", TakeCalls());
    }

    [Theory]
    [InlineData(false, "a", 1)]
    [InlineData(true, "a\n\n\n", 0)]
    public void AHeldEnterSendsATextOnceAndGoesOnAddingLines(bool isMultiline, string text, int submissions)
    {
        var sent = 0;
        _field.IsMultiline = _field.Label.Wraps = isMultiline;
        // As a form does whose text was refused.
        _field.Submitted.Add(_ =>
        {
            sent++;
            // Taking the focus back at once is what could let the repeats of the same Enter submit
            // again.
            _field.Focus();
        });
        _driver.Tap("Field");
        _driver.Type("a");
        _driver.PressKey(Key.Enter);
        // With the first press that makes three Enters: three line breaks in several lines, but a
        // single submission in one line.
        for (var i = 0; i < 2; i++)
        {
            _driver.Input.Pressed.Add(new(Key.Enter, IsRepeat: true));
            _driver.RunFrame();
        }
        Assert.Equal((text, submissions), (_field.Text, sent));
    }

    [Fact]
    public void APasswordIsNeitherShownNorCopied()
    {
        _field.IsPassword = true;
        _driver.Tap("Field");
        _driver.Type("abc");
        _driver.PressKey(Key.A, Key.LeftControl);
        _driver.PressKey(Key.C, Key.LeftControl);
        // The bullets are only in the label; Text keeps the real password, and copying leaves the
        // clipboard as it was.
        Assert.Equal(("abc", "•••", ""), (_field.Text, _field.Label.Text, Window.Clipboard));
    }

    [Fact]
    public void WhoClicksAPasswordTypesItAnew()
    {
        _field.IsPassword = true;
        _field.Text = "wrong";
        // The first round clicks a field without focus, the second one that is still being edited;
        // both must replace the whole text.
        foreach (var password in (string[])["right", "newer"])
        {
            _driver.Tap("Field");
            _driver.Type(password);
            Assert.Equal(password, _field.Text);
        }

        // A hand that moves a little while it clicks.
        _driver.Drag(new(150, 950), new Vector2(120, 950));
        _driver.Type("third");
        Assert.Equal("third", _field.Text);
    }

    [Fact]
    public void ThePointerSetsTheCaretAndSelects()
    {
        _field.Text = "some words here";
        // The text begins at 110, the field's left edge plus the inset of its view.
        var end = 110 + Font.Measure("some wo", 30);
        _driver.Tap(new Vector2(end, 950));
        Assert.Equal("some wo|rds here", Describe(_field));
        // Two clicks in quick succession select a word, as the end of this test shows, so time has
        // to pass between unrelated ones.
        _driver.Wait(1);
        _driver.Drag(new(end, 950), new Vector2(110, 950));
        Assert.Equal("[some wo]rds here", Describe(_field));
        _driver.Wait(1);
        _driver.Tap(new Vector2(end, 950));
        _driver.Tap(new Vector2(end, 950));
        Assert.Equal("some [words] here", Describe(_field));
    }

    [Fact]
    public void TheCaretStaysInViewAndNoRoomStaysEmpty()
    {
        _driver.Tap("Field");
        _driver.Type(new string('m', 40));
        var label = _field.Label.Object;
        // The view is 300 - 2 * 10 = 280 wide, and the text is shifted left until it ends 2 units
        // before the right edge.
        Assert.Equal(280 - 2 - Font.Measure(new string('m', 40), 30), label.OffsetMin.X, 1f);
        _driver.PressKey(Key.Home);
        Assert.Equal(0, label.OffsetMin.X, 2f);
        _driver.PressKey(Key.End);
        _driver.PressKey(Key.A, Key.LeftControl);
        _driver.Type("m");
        // One letter replaces all forty, so the shift must go back to 0 and not leave the letter
        // out of view.
        Assert.Equal(0, label.OffsetMin.X);
    }

    [Fact]
    public void SeveralLinesTakeEnterAndTheKeysBetweenThem()
    {
        _field.IsMultiline = _field.Label.Wraps = true;
        _driver.Tap("Field");
        _driver.Type("one");
        _driver.PressKey(Key.Enter);
        _driver.Type("two");
        // From the end of the second line the caret goes to the end of the first, where the next
        // letter lands.
        _driver.PressKey(Key.Up);
        _driver.Type("!");
        Assert.Equal("one!|\ntwo", Describe(_field));
    }

    public override void Dispose()
    {
        _driver.Dispose();
        base.Dispose();
    }

    /// <summary>
    /// The label sits in a masked view inside the field, so long text can be shifted without
    /// showing outside it.
    /// </summary>
    private static InputField Make(string name, float y)
    {
        var label = new RichText { Font = Font, FontSize = 30 };
        var field = new InputField { Label = label };
        _ = new UIObject(name, Place.At(100, y, 300, 60))
        {
            Components = [new Image(), field],
            Children = [new UIObject("View", Place.Inset(10, 0, 10, 0))
            {
                Components = [new Mask()],
                Children = [new UIObject("Text", Place.Fill) { Components = [label] }],
            }],
        };
        return field;
    }

    /// <summary>
    /// A caret is shown as |, a selection in brackets: 5 to 7 in "one two" gives "one t[wo]". The
    /// closing bracket goes in first, as the opening one would move the end by a place.
    /// </summary>
    private static string Describe(InputField field) => field.Selection is var (start, end) && start == end
        ? field.Text.Insert(start, "|")
        : field.Text.Insert(end, "]").Insert(start, "[");
}
