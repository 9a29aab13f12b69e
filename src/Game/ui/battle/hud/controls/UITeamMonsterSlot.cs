/*
 * Shows the benched monster of one position and lets it be dragged while the player may change to
 * it. Initialize must come first, since it supplies the player and the position; until then OnStep
 * does nothing. UpdateMonsterIcon draws the monster's portrait, health, energy and style. OnStep
 * follows the player's answer on whether a change is possible, and sets the look and the dragging
 * to match.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>One place on the bench.</summary>
public sealed class UITeamMonsterSlot : UIComponent, IReceiveDrop
{
    private BenchFace _face;
    private Player? _player;

    /// <summary>The position in the team, from 1: the monster on the field is 0.</summary>
    private int _slotIndex;
    /// <summary>
    /// The answer that the face shows now. Null differs from each real answer, so setting it makes
    /// the next step apply the state afresh.
    /// </summary>
    private ChangeAvailability? _prevChangeAvailability;

    public UIDragAndDrop DragAndDropComponent { get; } = new();

    public static UIObject Build(Place place, out UITeamMonsterSlot slot)
    {
        slot = new UITeamMonsterSlot();
        return BenchFace.Build(place, out slot._face).With(slot.DragAndDropComponent, slot);
    }

    public void Initialize(Player player)
    {
        _player = player;
        _prevChangeAvailability = null;
        // The position comes from the order of the slots under their parent: the first child,
        // index 0, stands for team position 1. An object placed before the slots would shift them
        // all.
        _slotIndex = Object.SiblingIndex + 1;
    }

    /// <summary>The living monsters come first in the team, so each is shown at its own position. The fallen ones follow.</summary>
    public MonsterDataInBattle? GetMonsterFromSiblingIndex()
    {
        // Skips the monster on the field; OfType also drops empty entries.
        var waiting = _player?.MonsterTeam?.Monsters.Skip(1).OfType<MonsterDataInBattle>();
        // False sorts before true, and the sort keeps the order of equals. A bench of A (fallen),
        // B and C becomes B, C, A, so slot 1 shows B and slot 3 shows A. A position past the end
        // gives null.
        return waiting?.OrderBy(monster => monster.curHP <= 0).ElementAtOrDefault(_slotIndex - 1);
    }

    public void UpdateMonsterIcon()
    {
        var monster = GetMonsterFromSiblingIndex();
        _face.IsEmpty = monster == null;
        _prevChangeAvailability = null;
        if (monster == null)
        {
            DisableInteraction();
            return;
        }
        // The portrait is not awaited, so the bars and style below are set without waiting for it.
        UpdateSprite(monster).Forget();
        var race = GameDataManager.Instance.MonsterDefs.GetValueOrDefault(monster.monsterRaceID);
        _face.Head.Attribute = (MonsterDef.Attribute)(race?.mainAttribute1 ?? 0);
        _face.Health.Value = (float)monster.curHP / monster.maxHP;
        _face.Energy.Value = monster.curMP / monster.maxMP;
        _face.Style.ShowStyleOf(monster);
    }

    public Task UpdateSprite(MonsterDataInBattle monsterData) =>
        _face.Head.ShowPortrait(monsterData.MonsterSkinDataActive, hasClosedEyes: monsterData.curHP <= 0);

    public void EnableInteraction()
    {
        DragAndDropComponent.Enabled = true;
        DragAndDropComponent.SetDisabled(false);
    }

    public void DisableInteraction()
    {
        // Ends a drag in progress before the component is switched off.
        DragAndDropComponent.CancelDrag();
        DragAndDropComponent.Enabled = false;
        DragAndDropComponent.SetDisabled(true);
    }

    /// <summary><see cref="UITeamPopup"/> swaps the monsters; the slot only takes the drop so that it does not sound refused.</summary>
    public void OnReceiveDrop(SceneObject dragged) { }

    protected override void OnStep()
    {
        if (_player == null)
            return;
        var availability = _player.CanChangeMonster(_slotIndex);
        // The answer is asked for in each step, but face and dragging are touched only when it
        // differs from the last one.
        if (availability == _prevChangeAvailability)
            return;
        _prevChangeAvailability = availability;
        switch (availability)
        {
            // Only the look changes here; dragging stays as an earlier case or call left it.
            case ChangeAvailability.PREVENTED_BY_BUFF or ChangeAvailability.PREVENTED_BY_SKILL:
                _face.ShowBlocked();
                break;
            case ChangeAvailability.NULL_MONSTER or ChangeAvailability.DEAD:
                _face.ShowFallen();
                DisableInteraction();
                break;
            default:
                _face.ShowReady();
                EnableInteraction();
                break;
        }
    }
}
