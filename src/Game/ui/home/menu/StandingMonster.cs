using System.Diagnostics.CodeAnalysis;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A living monster in its own colours on a page, with its feet on the lower edge of its place.</summary>
public sealed class StandingMonster : UIComponent
{
    /// <summary>The height of a monster's drawing, in world units.</summary>
    private const float DrawingHeight = 2.56f;

    private MonsterView2D? _view;
    private UIObject _feet;

    /// <summary>The skin that was last asked for.</summary>
    private MonsterSkinData? _skin;

    /// <summary>The address of the view. Skins may share one and differ in colours only.</summary>
    private string? _shownDrawing;

    public static UIObject Build(Place place, out StandingMonster monster)
    {
        var feet = new UIObject("Feet", Place.Bottom(0, 0)) { LocalScale = new(place.GetFixedSize().Height / DrawingHeight) };
        monster = new StandingMonster { _feet = feet };
        return new UIObject("Monster", place)
        {
            Components = [monster],
            Children = [StandingMonsterFace.BuildShadow(place), feet],
        }.Inactive();
    }

    /// <summary>The former monster stays until the new one has come.</summary>
    /// <param name="skin">Null hides it.</param>
    public async Task Show(MonsterSkinData? skin)
    {
        var wanted = _skin = skin == null ? null : new(skin);
        if (wanted == null)
        {
            RemoveView();
            return;
        }
        var drawing = GameDataUtils.FindSkin(wanted)?.GetTemplate(GameDataUtils.SpriteOrientation.FRONT).Address;
        if (_view == null || drawing != _shownDrawing)
        {
            var view = await MonsterAssets.LoadView(wanted, GameDataUtils.SpriteOrientation.FRONT) ?? MonsterAssets.BuildPlaceholder();
            if (wanted != _skin || IsDestroyed)
                return;
            RemoveView();
            Adopt(view);
        }
        _view.UpdateCustomization(wanted);
        _shownDrawing = drawing;
        // Its pictures may have been unloaded while another page was shown.
        _view.MainDrawing.Preload().Forget();
    }

    private void RemoveView()
    {
        _view?.Object.Destroy();
        _view = null;
        Object.Active = false;
    }

    [MemberNotNull(nameof(_view))]
    private void Adopt(MonsterView2D view)
    {
        _view = view;
        Object.Active = true;
        view.MakeFlat();
        view.Object.SetParent(_feet, keepPlace: false);
        // So that neighbours do not breathe in step.
        view.Object.Get<Animator>()!.Advance(Random.Shared.NextSingle());
    }
}
