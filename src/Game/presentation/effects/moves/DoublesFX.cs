using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Shows faint doubles of a monster that is too fast for the eye: a step behind it, and farther as soon as it moves.</summary>
public sealed class DoublesFX : BaseFX
{
    private const int Count = 2;

    /// <summary>Of the first double; the next has half of it.</summary>
    private const float Opacity = 0.6f;

    /// <summary>Keeps their lines from confusing a half transparent face.</summary>
    private const float Whiteness = 0.3f;

    /// <summary>The share of the drawing's width between two of them while the monster stands.</summary>
    private const float StepShare = 0.32f;

    /// <summary>Seconds by which the first one is late, and each next one later.</summary>
    private const float Delay = 0.1f;

    /// <summary>Seconds in which they fade after their monster is knocked out.</summary>
    private const float FadeTime = 0.15f;

    private readonly Vector3[] _places = new Vector3[Count];
    private CopyMonsterSprite _copies;

    internal override bool LastsThroughFall => true;

    protected override void OnWake()
    {
        for (var i = 1; i <= Count; i++)
        {
            var drawing = new SpriteRenderer { Material = new("Monster"), Order = -i, Whiteness = Whiteness };
            new SceneObject("Double") { Components = [drawing, new CameraFacingBillboard()] }.SetParent(Object, keepPlace: false);
        }
        _copies = Object.Add(new CopyMonsterSprite { Enabled = false, spritesToReplace = [.. Object.Children] });
    }

    protected override void CustomStart() => Hide();

    protected override void CustomLateUpdate(float dt)
    {
        var monster = mCasterMonsterController!;
        var opacity = monster.CurrentStateTag switch
        {
            StateTags.IDLE or StateTags.CAST or StateTags.MOVE or StateTags.ATTACK => Opacity,
            StateTags.DEAD => Opacity * (1 - monster.TimeInCurrentState / FadeTime),
            _ => 0,
        };
        if (opacity > 0 && mBattleView!.FindShownHalf(monster) is { } half)
            Follow(half, dt, opacity);
        else
            Hide();
    }

    /// <summary>Takes them off the view too, which may be destroyed while they are hidden.</summary>
    private void Hide()
    {
        Object.SetParent(mFxController!.Object, keepPlace: false);
        foreach (var item in _copies.spritesToReplace!)
            item.Active = false;
    }

    /// <param name="opacity">Of the first.</param>
    private void Follow(MonsterView2D half, float dt, float opacity)
    {
        Object.SetParent(half.Object, keepPlace: false);
        Object.LocalScale = Vector3.One;
        _copies.Copy();
        var monster = half.GetSpriteTransform();
        var step = -StepShare * half.GetBounds().X * half.Object.Right;
        for (var i = 0; i < Count; i++)
        {
            var item = _copies.spritesToReplace![i];
            var start = item.Active ? _places[i] : monster.Position;
            _places[i] = Vector3.Lerp(start, monster.Position + (i + 1) * step, 1 - MathF.Exp(-dt / (Delay * (i + 1))));
            item.Active = true;
            item.Position = _places[i];
            item.LocalScale = monster.LocalScale;
            var drawing = item.Get<SpriteRenderer>()!;
            drawing.Material.Set("_Flip", half.Material.GetVector("_Flip"));
            drawing.Color = half.Tint.WithAlpha(opacity / (i + 1) * Arena.GetPresence(_places[i]));
        }
    }
}
