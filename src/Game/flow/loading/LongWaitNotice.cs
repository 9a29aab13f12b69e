using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Tells the player that the game is still trying. A server that never answers takes over a minute to cause an alert.</summary>
public sealed class LongWaitNotice : UICanvasBehaviour
{
    /// <summary>Seconds of loading before it shows: well above a normal start.</summary>
    internal const float Delay = 6;

    private RichText _label = null!;
    private float _waited;

    public static UIObject Build(Place place)
    {
        var notice = new LongWaitNotice();
        var label = Widgets.Text(Caption.None, Place.Fill, out notice._label, 30, Theme.Soft, Alignment.Middle);
        var fade = new ClipPlayer(Motions.FadeIn) { PlaysOnActivation = true };
        return new(nameof(LongWaitNotice), place) { Components = [notice], Children = [label.With(new GroupFader(), fade).Inactive()] };
    }

    public override void OnCanvasDisabled() => Reset();

    public override void OnUpdateWithParentCanvasEnabled()
    {
        // An alert ends the wait, and its button begins a new one.
        if (Alert.Current != null)
        {
            Reset();
            return;
        }
        _waited += Clock.FrameTime;
        if (_waited < Delay || _label.Object.Active)
            return;
        // Looked up only now: the screen is built before the texts are loaded.
        _label.Text = LocalizationManager.GetLocalizedValue("LongWaitNotice_text");
        _label.Object.Active = true;
    }

    private void Reset()
    {
        _waited = 0;
        _label.Object.Active = false;
    }
}
